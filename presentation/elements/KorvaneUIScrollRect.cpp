/*
 * Locks each drag to one axis and can pass a sideways one on to an override as well. `BeginDrag`
 * claims a finger, the first `Drag` picks the axis and the receiver, and `EndDrag` lets go of
 * both. The base class is told of the claimed drag in any case, after the override and its area.
 */
#include "presentation/elements/KorvaneUIScrollRect.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

namespace Code::Modules::Client::UILayouts {

using Engine::PointerEvent;

void KorvaneUIScrollRect::LayoutRebuilt()
{
    onLayoutComplete.Raise(nullptr);
    overrideHorizontalScroll = GetSceneObject().FindAbove<IHorizontalScrollOverride>();
}

void KorvaneUIScrollRect::BeginDrag(PointerEvent& event)
{
    if (finger)
        return;
    ScrollArea::BeginDrag(event);
    if (event.button != Engine::PointerButton::Primary || !IsActiveAndEnabled())
        return;
    finger = event.finger;
    startDragPosition = event.position;
    primaryDirection = PrimaryDirection::Undecided;
}

void KorvaneUIScrollRect::Drag(PointerEvent& event)
{
    // An empty `finger` equals no id, so movements that arrive after `Disabled` has ended the drag
    // are dropped too.
    if (finger != event.finger)
        return;
    if (primaryDirection == PrimaryDirection::Undecided) {
        // Decided once, by the first movement: (-6, 2) is sideways, (3, -5) is vertical, and a tie
        // such as (4, 4) counts as vertical.
        const bool isSideways = std::abs(event.delta.x) > std::abs(event.delta.y);
        primaryDirection = isSideways ? PrimaryDirection::Horizontal : PrimaryDirection::Vertical;
        handedTo = isSideways ? overrideHorizontalScroll : nullptr;
        // The override's area has heard nothing of this drag so far, so it gets its beginning
        // here, ahead of the first update below.
        HandOn(&IHorizontalScrollOverride::OnDragStart, &ScrollArea::BeginDrag, event);
    }
    // Changes the event itself before anyone reads it, so neither the override's area nor the base
    // sees a position off the chosen axis.
    if (primaryDirection == PrimaryDirection::Vertical)
        event.position.x = startDragPosition.x;
    else
        event.position.y = startDragPosition.y;
    HandOn(&IHorizontalScrollOverride::OnDragUpdated, &ScrollArea::Drag, event);
    ScrollArea::Drag(event);
}

void KorvaneUIScrollRect::EndDrag(PointerEvent& event)
{
    if (finger != event.finger)
        return;
    // Comes first, so that a receiver which disables this object in its notice finds no finger in
    // `Disabled` and the drag isn't ended twice. `handedTo` has to last until the notice is out.
    finger.reset();
    HandOn(&IHorizontalScrollOverride::OnDragEnd, &ScrollArea::EndDrag, event);
    handedTo = nullptr;
    ScrollArea::EndDrag(event);
}

void KorvaneUIScrollRect::Disabled()
{
    ScrollArea::Disabled();
    if (!finger)
        return;
    // It won't hear of the release, and the pager would hold on to the finger for ever.
    PointerEvent takenAway = {.finger = *finger, .position = startDragPosition, .cancelled = true};
    EndDrag(takenAway);
}

void KorvaneUIScrollRect::HandOn(Notice notice, DragStep step, PointerEvent& event)
{
    // A copy, because the notice may lead back into `EndDrag`, which clears `handedTo`.
    const Handle<IHorizontalScrollOverride> receiver = handedTo;
    if (!receiver)
        return;
    (*receiver.*notice)(nullptr);
    // An override on this very object may name this area.
    if (const Handle<ScrollArea> area = receiver->ScrollRect(); area && area.Get() != this)
        (*area.*step)(event);
}

void KorvaneUIScrollRect::Describe(TypeDescription<KorvaneUIScrollRect>& type)
{
    type.Is<ScrollArea>();
}

} // namespace Code::Modules::Client::UILayouts
