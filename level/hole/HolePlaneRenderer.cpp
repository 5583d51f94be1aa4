/*
 * Gives the shaders the hole's place and radius, and animates the material's progress once a
 * progression is set. The shown value runs after the earned one, and completes the range before it
 * starts again from 0.
 */
#include "level/hole/HolePlaneRenderer.h"

#include "engine/core/Clock.h"
#include "engine/render/MeshDrawer.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/hole/QuarlowShaderConstants.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

void HolePlaneRenderer::UpdateGlobalHoleShaderParameters(Vector3 holePosition, float holeSize)
{
    ::Code::Client::Quarlow::Shaders::QuarlowShaderConstants::SetHoleCenterAndRadius(holePosition, holeSize * 0.5f);
}

Engine::Box HolePlaneRenderer::GetWorldBounds() const
{
    return meshRenderer->WorldBox();
}

void HolePlaneRenderer::Update()
{
    if (!holeSizeProgression)
        return;
    const float earned = holeSizeProgression->NormalizedProgressionTowardsNextLevel();
    // AddProgression resets the share when a level is gained, so a drop counts as a gain too: with
    // 0.9 shown and 0.1 earned, the value first runs up to 1.
    if (earned >= 1.0f || earned < progress)
        shouldFinishProgressionRange = true;

    if (!shouldFinishProgressionRange) {
        // The limit matters: a value that overtook the earned one would look like a gained level
        // in the next frame.
        progress = std::min(earned, progress + Engine::Clock::FrameTime() * PROGRESS_SPEED);
    } else {
        progress += Engine::Clock::FrameTime() * PROGRESS_SPEED_FAST;
        if (progress >= 1.0f) {
            progress = 0.0f;
            shouldFinishProgressionRange = false;
        }
    }
    static const int property = Engine::Material::PropertyId("_Progress");
    meshRenderer->OwnMaterial().SetFloat(property, progress);
}

void HolePlaneRenderer::Describe(TypeDescription<HolePlaneRenderer>& type)
{
    type.Is<Component>()
        .Stored<&HolePlaneRenderer::meshRenderer>("meshRenderer")
        .Stored<&HolePlaneRenderer::useBox>("useBox");
}

} // namespace KorvaneModules::Quarlow
