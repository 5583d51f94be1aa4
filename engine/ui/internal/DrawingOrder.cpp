/*
 * Makes the list of graphics that a camera draws, from back to front. Each canvas's tree is walked
 * parents first, handing down canvas, rank, alpha and masks by value, so no branch affects its
 * siblings. The list is then sorted by rank.
 */
#include "engine/ui/internal/DrawingOrder.h"

#include "engine/math/Numbers.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>

namespace Engine {

DrawingOrder::DrawingOrder(const Camera& camera)
{
    for (const Canvas* const canvas : Canvas::DrawnThrough(camera)) {
        if (canvas->IsSeen()) {
            Collect(canvas->GetSceneObject(),
                {.canvas = canvas, .rank = canvas->Rank(), .pixelSize = 1.0f / canvas->PixelsPerUnit()});
        }
    }
    // Must be stable: graphics of equal rank keep the order of the walk.
    if (!std::ranges::is_sorted(entries, {}, &Entry::rank))
        std::ranges::stable_sort(entries, {}, &Entry::rank);
}

void DrawingOrder::Collect(const SceneObject& object, Entry inherited)
{
    for (const auto& component : object.Components()) {
        const auto* const canvas = dynamic_cast<const Canvas*>(component.get());
        if (!canvas || !canvas->IsAlive())
            continue;
        // A disabled canvas hides its own object and everything below it.
        if (!canvas->IsEnabled())
            return;
        inherited.canvas = canvas;
        // A canvas with its own sorting also leaves the masks above it, but keeps the alpha.
        if (canvas->overridesSorting) {
            inherited.rank = canvas->Rank();
            inherited.masks = nullptr;
        }
    }
    // Fades multiply: 0.5 within 0.5 gives 0.25.
    if (const auto* const fade = Working<Fade>(object))
        inherited.alpha *= Clamp01(fade->alpha);

    const auto* const mask = Working<Mask>(object);
    for (const auto& component : object.Components()) {
        if (auto* const graphic = dynamic_cast<Graphic*>(component.get()); graphic && graphic->IsActiveAndEnabled()) {
            Entry& entry = entries.emplace_back(inherited);
            entry.graphic = graphic;
            // The mask's own graphic stays in the list, only invisible.
            if (mask && !mask->showsGraphic)
                entry.alpha = 0.0f;
        }
    }
    // Set after the object's own graphics are added, so the mask applies to children only. Entries
    // point into `masks`, so its elements must not move as it grows.
    if (mask)
        inherited.masks = &masks.emplace_back(Masks{mask, inherited.masks});

    for (const auto& child : object.Children()) {
        if (child->IsActiveInScene() && child->IsAlive())
            Collect(*child, inherited);
    }
}

} // namespace Engine
