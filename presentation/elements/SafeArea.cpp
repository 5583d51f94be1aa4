/*
 * Moves, sizes and scales a rectangle to match the screen's safe area. The scale is the smaller
 * ratio of given to needed room, and the size is divided by it, so that on the screen the whole
 * area is covered again.
 */
#include "presentation/elements/SafeArea.h"

#include "engine/device/Screen.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"

#include <algorithm>

namespace Client::UI {

void SafeArea::Fit()
{
    auto& rect = dynamic_cast<Engine::UiRect&>(GetTransform());
    const Handle<Engine::Canvas> canvas = rect.GetCanvas();
    const Engine::Rect pixels = Engine::Screen::SafeArea();
    // The last layout stays in these cases. An empty area would also make the scale 0, by which
    // the size is divided.
    if (!canvas || pixels.width <= 0.0f || pixels.height <= 0.0f)
        return;

    const Vector2 size = pixels.Size() / canvas->PixelsPerUnit();
    // An area of 642 x 1380 units with the default `smallestSize` gives min(0.5, 0.6) = 0.5, and a
    // size of 1284 x 2760.
    const float scale = std::min(size.x / smallestSize.x, size.y / smallestSize.y);
    rect.SetAnchoredPosition(pixels.Center() / canvas->PixelsPerUnit() - canvas->Size() * 0.5f);
    rect.SetSizeDelta(size / scale);
    if (rect.LocalScale().x != scale) // Setting it moves all that lies below.
        rect.SetLocalScale(Vector3::One * scale);
}

void SafeArea::Describe(TypeDescription<SafeArea>& type)
{
    type.Is<Component>().Requires<Engine::UiRect>().Stored<&SafeArea::smallestSize>("smallestSize");
}

} // namespace Client::UI
