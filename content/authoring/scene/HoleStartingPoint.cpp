/*
 * Keeps an authoring marker on the ground plane and, outside play, passes its position and radius
 * to the ground shader as the overlay is drawn. Created loads the size table that DrawOverlay
 * reads, so it has to run first.
 */
#include "content/authoring/scene/HoleStartingPoint.h"

#include "content/authoring/utilities/CustomGizmos.h"
#include "engine/render/Material.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/QuarlowShaderConstants.h"

namespace LevelEditing {

void HoleStartingPoint::Created()
{
    if (const Ref<Engine::Material> material = bridge->GroundMaterial())
        groundMeshMaterial = material->Copy();
    setup = Engine::Resources::Load<::Client::Quarlow::HoleSizesSetup>("HoleSizesSetup");
}

void HoleStartingPoint::Update()
{
    const Vector3 position = GetTransform().Position();
    // Only a sideways move lasts: a marker dragged to (3, 2, 5) returns to (3, 0, 5) at the next
    // update.
    GetTransform().SetPosition({position.x, 0.0f, position.z});
}

void HoleStartingPoint::DrawOverlay()
{
    const Vector3 position = GetTransform().Position();
    if (showBoosterSpawnZone) {
        Engine::Overlay::SetColor({1.0f, 0.0f, 0.0f, 1.0f});
        // The band runs from 1.7 to 2.2 round the marker.
        CustomGizmos::DrawFilledRing(position, 1.95f, 0.5f);
    }
    if (!bridge->IsPlaying()) {
        // Levels count from 1 and the table from 0, so level 1 reads entry 0. The entry is a
        // diameter, hence the half below.
        const float size = setup->levelSize.at(static_cast<size_t>(holeLevel - 1));
        ::Code::Client::Quarlow::Shaders::QuarlowShaderConstants::SetHoleCenterAndRadius(position, size * 0.5f);
    }
}

void HoleStartingPoint::Describe(TypeDescription<HoleStartingPoint>& type)
{
    type.Is<Component, INonSelectable>()
        .Stored<&HoleStartingPoint::holeLevel>("holeLevel")
        .Stored<&HoleStartingPoint::showBoosterSpawnZone>("showBoosterSpawnZone");
}

} // namespace LevelEditing
