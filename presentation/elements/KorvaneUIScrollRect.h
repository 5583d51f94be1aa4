#pragma once

#include "engine/ui/ScrollArea.h"
#include "foundation/EngineNames.h"

#include <optional>

namespace Code::Modules::Client::UILayouts {

/// On or above a `KorvaneUIScrollRect`: takes its sideways drags, as a pager round a list does. The notices come just
/// before `ScrollRect` hears of the drag, and their event is always null.
class IHorizontalScrollOverride {
public:
    virtual ~IHorizontalScrollOverride() = default;
    virtual Handle<Engine::ScrollArea> ScrollRect() = 0;
    virtual void OnDragStart(const Engine::PointerEvent* event) = 0;
    virtual void OnDragUpdated(const Engine::PointerEvent* event) = 0;
    virtual void OnDragEnd(const Engine::PointerEvent* event) = 0;
};

/// A scroll area that holds each drag to the direction in which it began. While one finger drags, others do nothing.
class KorvaneUIScrollRect : public Engine::ScrollArea {
public:
    enum class PrimaryDirection { Undecided = 0, Vertical = 1, Horizontal = 2 };

    /// Raised with null after each rebuild of its layout.
    Event<const Engine::PointerEvent*>& OnLayoutComplete() { return onLayoutComplete; }
    /// The content's anchored position.
    void SetScrollPosition(Vector2 position) { SetContentPosition(position); }

    void LayoutRebuilt() override;
    void BeginDrag(Engine::PointerEvent& event) override;
    void Drag(Engine::PointerEvent& event) override;
    void EndDrag(Engine::PointerEvent& event) override;
    void Disabled() override;

    static void Describe(TypeDescription<KorvaneUIScrollRect>& type);

private:
    using Notice = void (IHorizontalScrollOverride::*)(const Engine::PointerEvent*);
    using DragStep = void (ScrollArea::*)(Engine::PointerEvent&);

    /// Tells the override that has this drag, if one has, and then its scroll area.
    void HandOn(Notice notice, DragStep step, Engine::PointerEvent& event);

    Event<const Engine::PointerEvent*> onLayoutComplete;
    Handle<IHorizontalScrollOverride> overrideHorizontalScroll; // the nearest, as of the last layout

    // Of the present drag.
    std::optional<int> finger;
    Vector2 startDragPosition;
    PrimaryDirection primaryDirection = PrimaryDirection::Undecided;
    Handle<IHorizontalScrollOverride> handedTo;
};

} // namespace Code::Modules::Client::UILayouts
