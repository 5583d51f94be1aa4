/*
 * Works out a rectangle's size and position from the space in its container, each axis for itself.
 * `ApplySizing` reads the present values, replaces those of the scaled axes and writes all of them
 * back. The space comes from `CalculateAvailableSpace`, which takes off what the excluded
 * rectangles measure along the same axis.
 */
#include "presentation/elements/RectSizer.h"

#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

#include <cmath>

namespace Client::Views {

using Engine::Log;

void RectSizer::ApplySizing()
{
    // `targetRect` has to be set, and `containerRect` too as soon as an axis is scaled.
    Vector2 size = targetRect->SizeDelta();
    Vector2 position = targetRect->AnchoredPosition();
    if (scaleHeight) {
        // The margins come off after the scaling, so the percentage doesn't shrink them. A
        // container 1000 high with 200 excluded, a percentage of 0.5 and a margin of 10 gives 800
        // * 0.5 - 20 = 380.
        size.y = CalculateAvailableSpace(containerRect->Size().y, true) * scalePercentage - 2.0f * pixelMarginY;
        position.y = -pixelMarginY;
    }
    if (scaleWidth) {
        size.x = CalculateAvailableSpace(containerRect->Size().x, false) * scalePercentage - 2.0f * pixelMarginX;
        position.x = pixelMarginX;
    }
    targetRect->SetSizeDelta(size);
    targetRect->SetAnchoredPosition(position);
}

float RectSizer::CalculateAvailableSpace(float totalSpace, bool alongHeight) const
{
    Log::Plain("Total space: {}", totalSpace);
    float used = 0.0f;
    for (const Handle<Engine::UiRect>& excluded : excludedRects) {
        if (!excluded)
            continue;
        // Without the absolute value a rectangle of negative size would add room instead of taking
        // it.
        const float space = std::abs(alongHeight ? excluded->Size().y : excluded->Size().x);
        Log::Plain("Excluding space: {}", space);
        // Overlaps aren't considered: two rectangles of 100 that cover each other still take off
        // 200.
        used += space;
    }
    Log::Plain("Total space - used space: {}", totalSpace - used);
    return totalSpace - used;
}

void RectSizer::Describe(TypeDescription<RectSizer>& type)
{
    type.Is<Component>()
        .Stored<&RectSizer::targetRect>("targetRect")
        .Stored<&RectSizer::containerRect>("containerRect")
        .Stored<&RectSizer::excludedRects>("excludedRects", Engine::Optional)
        .Stored<&RectSizer::scaleWidth>("scaleWidth")
        .Stored<&RectSizer::scaleHeight>("scaleHeight")
        .Stored<&RectSizer::scalePercentage>("scalePercentage")
        .Stored<&RectSizer::pixelMarginX>("pixelMarginX")
        .Stored<&RectSizer::pixelMarginY>("pixelMarginY")
        .Operation<&RectSizer::ApplySizing>("ApplySizing");
}

} // namespace Client::Views
