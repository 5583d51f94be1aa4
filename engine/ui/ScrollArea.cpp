/*
 * Moves a content rectangle within a window by writing its anchored position: straight from a
 * finger during a drag, by gliding and springing afterwards. RangeOn works out an axis's two end
 * positions afresh at every use, so that dragging, gliding and normalized positions agree on them.
 * A drag belongs to the one finger that BeginDrag stored in the grip. While it lasts, LateUpdate
 * only measures the velocity, which Glide takes over once EndDrag has let go.
 */
#include "engine/ui/ScrollArea.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Engine {

namespace {

constexpr std::array BothAxes = {UiAxis::Horizontal, UiAxis::Vertical};

// The share of a glide's speed that is left: 1000 units a second become 135 after one second, at
// whatever frame rate.
constexpr float SpeedLeftAfterASecond = 0.135f;
constexpr float SpringRate = 16.0f; // 1 / seconds
constexpr float SpeedFollowingRate = 25.0f; // 1 / seconds: the last few frames of a drag make the throw
// Canvas units a second.
constexpr float RestingSpeed = 10.0f;
constexpr float CaughtSpeed = 300.0f;

/// The part of a pull beyond its end that the content follows at first.
constexpr float Give = 0.55f;

/// How far it follows: ever less, and never a whole window.
float Stretched(float pull, float window)
{
    // With a window of 100, a pull of 100 gives 100 - 100 / 1.55, about 35.5.
    return window > 0.0f ? std::copysign(window - window / (std::abs(pull) * Give / window + 1.0f), pull) : 0.0f;
}

/// The pull that stretches it that far.
float PullFor(float stretch, float window)
{
    // Stretched solved for the pull: 35.5 in a window of 100 leads back to about 100. A stretch as
    // long as the window has no finite pull, so it is returned as it is.
    const float room = window - std::abs(stretch);
    return room > 0.0f ? stretch * window / (room * Give) : stretch;
}

} // namespace

const UiRect& ScrollArea::Window() const
{
    return viewport ? *viewport : GetUiRect();
}

ScrollArea::Range ScrollArea::RangeOn(UiAxis axis) const
{
    const Rect window = Window().GetRect();
    const Rect own = content->GetRect();
    const Vector3 place = content->LocalPosition();
    // The content's lower edge on this axis, in the space of its parent. With it at -50, an
    // anchored position of 20 and a window from 0 to 100, the edges meet at 70. Content 300 long
    // has a surplus of 200, so its range is -130 to 70.
    const float start = Along(own.Min() + Vector2{place.x, place.y}, axis);
    const float atStart = Along(content->anchoredPosition, axis) + Along(window.Min(), axis) - start;
    const float surplus = Along(own.Size(), axis) - Along(window.Size(), axis);
    if (surplus > 0.0f)
        return {atStart - surplus, atStart};
    // Content that is too short rests on the side of its pivot.
    const float rest = atStart - surplus * Along(content->pivot, axis);
    // Equal ends make every clamp lead to this one place. Content 40 shorter than the window, with
    // its pivot at 0.5, rests 20 from the window's lower edge.
    return {rest, rest};
}

Vector2 ScrollArea::NormalizedPosition() const
{
    // An axis without room to scroll keeps these values, which stand for the left and the top.
    Vector2 position = {0.0f, 1.0f};
    if (!content)
        return position;
    for (const UiAxis axis : BothAxes) {
        if (const Range range = RangeOn(axis); range.max > range.min)
            Along(position, axis) = (range.max - Along(content->anchoredPosition, axis)) / (range.max - range.min);
    }
    return position;
}

void ScrollArea::SetNormalizedPosition(Vector2 position)
{
    if (!content)
        return;
    Layout::RebuildNow(content->GetSceneObject()); // Rows may have come in this very frame.
    for (const UiAxis axis : BothAxes) {
        const Range range = RangeOn(axis);
        // From here on `position` holds anchored positions. In a range of -130 to 70, 0.25 becomes
        // 20, the reverse of NormalizedPosition.
        Along(position, axis) = LerpFree(range.max, range.min, Along(position, axis));
    }
    SetContentPosition(position);
    velocity = {};
}

void ScrollArea::SetContentPosition(Vector2 position)
{
    for (const UiAxis axis : BothAxes) {
        if (content && Scrolls(axis))
            Along(content->anchoredPosition, axis) = Along(position, axis);
    }
}

bool ScrollArea::Catch(const PointerEvent&)
{
    // The exchange halts the content in any case; only the speed it had decides whether the finger
    // still presses something.
    return std::exchange(velocity, {}).Length() > CaughtSpeed;
}

void ScrollArea::BeginDrag(PointerEvent& event)
{
    // A second finger can't take over: the grip stays with the first until that one ends its drag.
    if (!content || grip || event.button != PointerButton::Primary)
        return;
    grip = Grip{event.finger, Window().ScreenToLocal(event.position), content->anchoredPosition};
    for (const UiAxis axis : BothAxes) { // Caught while it springs back, it must not jump.
        const Range range = RangeOn(axis);
        float& start = Along(grip->contentStart, axis);
        const float held = std::clamp(start, range.min, range.max);
        // Drag will stretch this start again, so it has to be the pull behind the present place.
        // Otherwise content held 35.5 beyond its end would shrink back at the first touch.
        start = held + (isElastic ? PullFor(start - held, Along(Window().Size(), axis)) : 0.0f);
    }
    // Keeps movement from before the drag out of the first speed that LateUpdate measures.
    lastPosition = content->anchoredPosition;
}

void ScrollArea::Drag(PointerEvent& event)
{
    if (!content || !grip || grip->finger != event.finger)
        return;
    // Counted from the start of the drag, not from the last event: the stretch is not linear, and
    // this way a finger that returns brings the content back with it.
    Vector2 position = grip->contentStart + Window().ScreenToLocal(event.position) - grip->fingerStart;
    for (const UiAxis axis : BothAxes) {
        const Range range = RangeOn(axis);
        const float held = std::clamp(Along(position, axis), range.min, range.max);
        const float beyond = Along(position, axis) - held;
        Along(position, axis) = held + (isElastic ? Stretched(beyond, Along(Window().Size(), axis)) : 0.0f);
    }
    SetContentPosition(position);
}

void ScrollArea::EndDrag(PointerEvent& event)
{
    if (!grip || grip->finger != event.finger)
        return;
    grip.reset();
    // Only the throw is dropped. Elastic content beyond its end still springs back, starting from
    // rest.
    if (!hasInertia || event.cancelled)
        velocity = {};
}

void ScrollArea::LateUpdate()
{
    const float seconds = Clock::FrameTime();
    if (!content || seconds <= 0.0f)
        return;
    if (grip) {
        const Vector2 way = content->anchoredPosition - std::exchange(lastPosition, content->anchoredPosition);
        // At 0.02 seconds a frame, half of the newest speed goes in, so a finger that pauses
        // before it lifts throws little.
        velocity = Lerp(velocity, way / seconds, seconds * SpeedFollowingRate);
        return;
    }
    for (const UiAxis axis : BothAxes) {
        if (Scrolls(axis))
            Glide(axis, seconds);
    }
}

void ScrollArea::Glide(UiAxis axis, float seconds)
{
    constexpr float UnseenWay = 0.5f; // canvas units
    const Range range = RangeOn(axis);
    float& position = Along(content->anchoredPosition, axis);
    float& speed = Along(velocity, axis);
    const float end = std::clamp(position, range.min, range.max);
    const float beyond = position - end;

    if (isElastic && std::abs(beyond) > UnseenWay) {
        // A spring that is damped just enough not to swing, solved exactly: a long frame can't upset it.
        const float decay = std::exp(-SpringRate * seconds);
        // The closed form for critical damping. At 100 beyond the end, at rest, after 1/16 second:
        // push is 100, decay about 0.368, so 73.6 remain and the speed is about -589.
        const float push = (speed + SpringRate * beyond) * seconds;
        position = end + (beyond + push) * decay;
        speed = (speed - SpringRate * push) * decay;
        // The curve only creeps towards its end; this finishes it once the rest can't be seen.
        if (std::abs(position - end) <= UnseenWay) {
            position = end;
            speed = 0.0f;
        }
        return;
    }
    speed = std::abs(speed) > RestingSpeed ? speed * std::pow(SpeedLeftAfterASecond, seconds) : 0.0f;
    // Starting from `end` drops an overshoot too small for the spring. An elastic glide may run
    // past the end here; the next frame's spring then takes up its speed.
    position = end + speed * seconds;
    if (!isElastic && (position < range.min || position > range.max)) {
        position = std::clamp(position, range.min, range.max);
        speed = 0.0f;
    }
}

void ScrollArea::Disabled()
{
    LayoutController::Disabled();
    // A grip left behind would make BeginDrag refuse every later drag.
    grip.reset();
    velocity = {};
}

size_t ScrollArea::Fingerprint() const
{
    size_t fingerprint = LayoutController::Fingerprint();
    if (content)
        Layout::AddToFingerprint(fingerprint, *content);
    return fingerprint;
}

void ScrollArea::Describe(TypeDescription<ScrollArea>& type)
{
    type.Is<LayoutController, IDragHandler>()
        .Stored<&ScrollArea::viewport>("viewport", Optional)
        .Stored<&ScrollArea::content>("content", Optional)
        .Stored<&ScrollArea::horizontal>("horizontal")
        .Stored<&ScrollArea::vertical>("vertical")
        .Stored<&ScrollArea::hasInertia>("hasInertia")
        .Stored<&ScrollArea::isElastic>("isElastic");
}

} // namespace Engine
