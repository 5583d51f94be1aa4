/*
 * Follows each finger from touch to release and tells the handlers in the scene about it. A touch
 * looks for two receivers from the touched object upwards, one for presses and one for drags, and
 * `presses` remembers them for that finger. Later notices go to these receivers, wherever the
 * finger is by then. A drag can take the press away from another object, and a click needs a
 * release over the object that was pressed.
 */
#include "engine/ui/internal/TouchRouter.h"

#include "engine/core/Guard.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HastyPressGuard.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>

namespace Engine {

namespace {

/// The object of the frontmost touch target, or null.
SceneObject* TouchedAt(Vector2 position)
{
    if (!EventSystem::Current())
        return nullptr;
    const std::vector<Handle<Graphic>> hits = HitTester::UnderPoint(position);
    return hits.empty() ? nullptr : &hits.front()->GetSceneObject();
}

/// The nearest object with such a handler, from the touched one up.
template <class Handler> Handle<SceneObject> ReceiverOf(SceneObject* touched)
{
    for (SceneObject* object = touched; object; object = object->Parent()) {
        if (Working<Handler>(*object))
            return *object;
    }
    return nullptr;
}

template <class Handler, class Notice> void Tell(const Handle<SceneObject>& receiver, const Notice& notice)
{
    if (!receiver)
        return;
    // A handler may disable or destroy the next one, so each is checked just before its turn.
    // Handlers must also be components, or the cast throws.
    for (const Handle<Handler>& handler : receiver->FindAll<Handler>()) {
        if (handler && dynamic_cast<const Component&>(*handler).IsActiveAndEnabled())
            Guard::Run([&] { notice(*handler); });
    }
}

} // namespace

void TouchRouter::Route(const FingerNotice& notice)
{
    PointerEvent event = {notice.finger.id, notice.finger.position, notice.finger.cancelled};
    if (notice.change == FingerChange::Down) {
        Begin(event);
        return;
    }
    const auto press = std::ranges::find(presses, event.finger, &Press::finger);
    // Nothing reacted when this finger came down, so the rest of its way is ignored.
    if (press == presses.end())
        return;
    event.delta = event.position - std::exchange(press->last, event.position);
    if (notice.change == FingerChange::Moved) {
        Move(*press, event);
        return;
    }
    // Taken off the list before handlers run, so that End finds only the other fingers in
    // `presses`.
    const Press ended = *press;
    presses.erase(press);
    End(ended, event);
}

void TouchRouter::Begin(const PointerEvent& event)
{
    SceneObject* const touched = TouchedAt(event.position);
    const bool isMeant = touched && HastyPressGuard::LetsPress(*touched);
    Press press = {event.finger, event.position, event.position,
        isMeant ? ReceiverOf<IPointerHandler>(touched) : nullptr, ReceiverOf<IDragHandler>(touched)};
    // Asked before PointerDown: a drag handler that catches the touch leaves the pressed object
    // without any notice, and so without a click.
    Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) {
        if (handler.Catch(event))
            press.pressed = nullptr;
    });
    if (press.pressed || press.dragged)
        presses.push_back(press);
    Tell<IPointerHandler>(press.pressed, [&](IPointerHandler& handler) { handler.PointerDown(event); });
}

void TouchRouter::Move(Press& press, PointerEvent event)
{
    if (!press.dragged)
        return;
    if (!press.isDragging) {
        // The threshold is a share of the screen's height: 0.02 on 1000 pixels would let a finger
        // stray by 20. Once passed, the drag lasts until the release, even if the finger comes
        // back.
        if (Distance(press.start, event.position) < DragThreshold * static_cast<float>(Screen::Height()))
            return;
        press.isDragging = true;
        event.delta = event.position - press.start; // The last frame alone says little of where a slow finger goes.
        // An object that takes both presses and drags keeps its press. Another one gets a
        // cancelled PointerUp, and the exchange to null spares it a second one from End.
        if (press.pressed != press.dragged) {
            PointerEvent takenAway = event;
            takenAway.cancelled = true;
            Tell<IPointerHandler>(
                std::exchange(press.pressed, nullptr), [&](IPointerHandler& handler) { handler.PointerUp(takenAway); });
        }
        Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) { handler.BeginDrag(event); });
    }
    Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) { handler.Drag(event); });
}

void TouchRouter::End(const Press& press, PointerEvent event)
{
    // Decided before PointerUp, whose handlers may change what lies under the finger. Without the
    // test of `press.pressed`, a release over nothing would match a press that has no receiver.
    const bool isClick = press.canClick && !event.cancelled && press.pressed
        && ReceiverOf<IPointerHandler>(TouchedAt(event.position)) == press.pressed;
    Tell<IPointerHandler>(press.pressed, [&](IPointerHandler& handler) { handler.PointerUp(event); });
    if (isClick) {
        for (Press& other : presses)
            other.canClick = false;
        Tell<IPointerHandler>(press.pressed, [&](IPointerHandler& handler) { handler.PointerClick(event); });
    }
    if (press.isDragging)
        Tell<IDragHandler>(press.dragged, [&](IDragHandler& handler) { handler.EndDrag(event); });
}

} // namespace Engine
