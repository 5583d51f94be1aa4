/*
 * Brings the scroll area to rest on a whole page after each drag, with a fiber that moves the
 * content.
 */
#include "samples/panels/Pager.h"

#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "fibers/FiberAnimation.h"

#include <algorithm>

namespace PanelsSample {

namespace {

// Seconds.
constexpr float ThrowTime = 0.3f; // a flick counts as if the finger had gone on that long
constexpr float SettlingTime = 0.3f;

} // namespace

void Pager::BeginDrag(Engine::PointerEvent& event)
{
    // A finger that comes down while a page still settles takes over; otherwise the fiber would
    // pull against it.
    settling.Terminate();
    ScrollArea::BeginDrag(event);
}

void Pager::EndDrag(Engine::PointerEvent& event)
{
    ScrollArea::EndDrag(event);
    const float width = GetUiRect().Size().x;
    const float from = content->AnchoredPosition().x;
    // Content moves left as pages go up, hence the minus. With a width of 1000, from -1000 and a
    // velocity of -2000, it is 1600 / 1000, so page 2.
    const int aimedAt = Engine::RoundToInt(-(from + Velocity().x * ThrowTime) / width);
    const int lastPage = static_cast<int>(content->GetSceneObject().Children().size()) - 1;
    // However hard the flick, it goes one page at most, and not past either end.
    page = std::clamp(aimedAt, std::max(page - 1, 0), std::min(page + 1, lastPage));

    const float to = -width * static_cast<float>(page);
    settling.Start(FiberAnimation::Animate(SettlingTime, [this, from, to](float time) {
        SetContentPosition({Engine::Lerp(from, to, time * (2.0f - time)), 0.0f});
        // Cleared at each step, so that the area's own momentum adds nothing to the movement.
        SetVelocity({});
    }));
}

} // namespace PanelsSample
