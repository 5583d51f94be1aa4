/*
 * Adds the types of the hole to the engine's type module in one call. `JoystickVisuals` and
 * `SizeBasedHoleSizeIncreaserComponent` are not among them.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/hole/GroundFloorColliderSystem.h"
#include "level/hole/HiddenHoleMarker.h"
#include "level/hole/HoleBigSizePulling.h"
#include "level/hole/HoleCircularBoxColliders.h"
#include "level/hole/HoleController.h"
#include "level/hole/HoleGroundCollidersSystem.h"
#include "level/hole/HoleMoveCollider.h"
#include "level/hole/HolePlaneRenderer.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/HoleSpeedSettings.h"
#include "level/hole/HoleTrigger.h"
#include "level/hole/MeshWithHole.h"
#include "level/hole/QuadHolePlaneCollider.h"
#include "level/hole/RingMesh.h"
#include "level/hole/TubeMeshGenerator.h"

namespace KorvaneModules::Quarlow {

void RegisterHoleTypes(Engine::TypeModule& module)
{
    // The leading `::` starts the search for `Client` at the outermost namespace, so a `Client`
    // nested inside `KorvaneModules` could not be taken instead.
    module.Add<::Client::Quarlow::HoleSizesSetup>();
    // Unqualified names are found in this function's own namespace.
    module.Add<HoleCircularBoxColliders, HoleGroundCollidersSystem, HolePlaneRenderer, RingMesh, TubeMeshGenerator>();
    module.Add<GroundFloorColliderSystem, QuadHolePlaneCollider, MeshWithHole>();
    module.Add<::Client::HoleSpeedSettings, ::Client::Quarlow::HoleMoveCollider, ::Client::Quarlow::HoleBigSizePulling,
        ::Client::Quarlow::HoleTrigger, ::Client::Quarlow::HoleController, ::Client::Quarlow::HiddenHoleMarker>();
}

} // namespace KorvaneModules::Quarlow
