/*
 * Lists the types of the level's world that the type registry has to know and adds them to the
 * module that the caller passes in. A type added here also needs a header above that declares it.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "level/world/ElementComponent.h"
#include "level/world/ElementId.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/HoleAwareComponent.h"
#include "level/world/HoleObjectRotationForGoalIcon.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ICollectableForHole.h"
#include "level/world/MainWorld.h"
#include "level/world/PhysicalElement.h"
#include "level/world/QuarlowLevelPlayingSystem.h"

namespace KorvaneModules::Quarlow {

void RegisterWorldTypes(Engine::TypeModule& module)
{
    module.Add<SphericalBounds, Element, ::Code::Client::Quarlow::ElementComponent, ElementId>();
    // The leading :: starts the lookup at the global namespace, so that a Client nested in
    // KorvaneModules can't be taken for it.
    module.Add<HoleAwareComponent, BaseWorld, MainWorld, HoleObjectsDatabase, HoleObjectRotationForGoalIcon,
        ::Client::Quarlow::ElementsDatabaseLoader>();
    module.Add<PhysicalElement, ::Code::Client::Quarlow::ICollectableForHole>();
    module.Add<QuarlowLevelPlayingSystem>();
}

} // namespace KorvaneModules::Quarlow
