/*
 * Keeps a cut-out in the dark surface in line with an element of the step's view. `SetupSurface`
 * enters this object in the surface's list, and `LateUpdate` refreshes the position and size that
 * it reports as an `ICutout`. Both the surface and the step's view are needed before the values
 * follow anything.
 */
#include "presentation/tutorials/content/internal/TutorialElementHighlight.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

#include <utility>

namespace Client {

void TutorialElementHighlight::SetupSurface(Ref<CutoutSurfaces::ICutoutSurface> surface)
{
    cutoutSurface = std::move(surface);
    cutoutSurface->Cutouts().emplace_back(*this);
}

void TutorialElementHighlight::LateUpdate()
{
    const Handle<SceneObject> element = elementPathToHighlight.FindIn(stepView);
    const Handle<Engine::UiRect> rect = element ? element->Find<Engine::UiRect>() : nullptr;
    if (!cutoutSurface || !rect)
        return;
    // The offset is added in world units, so neither the element's scale nor `sizeMultipliers`
    // affects it.
    position = rect->Position() + Vector3{offset.x, offset.y, 0.0f};
    const Vector2 half = rect->Size() * sizeMultipliers * 0.5f;
    // The difference of two opposite corners drops the position and keeps the scale. A rect of 200
    // by 100 with multipliers {1.5, 1} gives a half of {150, 50}; at a world scale of 0.01 the
    // diagonal is {3, 1}.
    const Vector3 diagonal = rect->ToWorld({half.x, half.y, 0.0f}) - rect->ToWorld({-half.x, -half.y, 0.0f});
    // Holds half the width and height, {1.5, 0.5} in that example.
    size = Vector2{diagonal.x, diagonal.y} * 0.5f;
}

void TutorialElementHighlight::Describe(TypeDescription<TutorialElementHighlight>& type)
{
    type.Is<Component, ITutorialSetupElement, ITutorialElementViewPath, ITutorialElementCutout,
            ITutorialTeardownElement, ICutout>()
        .Stored<&TutorialElementHighlight::elementPathToHighlight>("elementPathToHighlight")
        .Stored<&TutorialElementHighlight::offset>("offset")
        .Stored<&TutorialElementHighlight::sizeMultipliers>("sizeMultipliers")
        .Stored<&TutorialElementHighlight::oval>("oval");
}

} // namespace Client
