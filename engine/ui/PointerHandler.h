#pragma once

#include "engine/math/Vector2.h"
#include "engine/types/TypeInfo.h"

namespace Engine {

/// A finger counts as the primary button.
enum class PointerButton { Primary, Secondary, Middle };

/// A finger that has moved less than this part of the screen's height is still tapping.
constexpr float DragThreshold = 0.009f;

/// One finger on the interface.
struct PointerEvent {
    int finger = 0;
    Vector2 position; // pixels of the screen from the bottom left
    bool cancelled = false; // the touch was taken away; nothing is clicked
    Vector2 delta; // pixels since the last notice of this finger
    PointerButton button = PointerButton::Primary;
};

/// Implemented by components that are pressed. The first touch target under the finger gives the press to its nearest
/// ancestor with a handler; it stays there until the release.
class IPointerHandler {
public:
    virtual ~IPointerHandler() = default;
    virtual void PointerDown(const PointerEvent& event) = 0;
    virtual void PointerUp(const PointerEvent& event) = 0;
    /// Pressed and released on it.
    virtual void PointerClick(const PointerEvent& event) = 0;

    static void Describe(TypeDescription<IPointerHandler>&) { }
};

/// Implemented by components that are dragged; found as those that are pressed are. Once a drag has begun, a press on
/// another object is over and clicks nothing. A handler may change the event, and hand it on to another one.
class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    /// A finger has come down. True when that has stopped a movement: then it presses nothing.
    virtual bool Catch(const PointerEvent& event) { return false; }
    virtual void BeginDrag(PointerEvent& event) = 0;
    virtual void Drag(PointerEvent& event) = 0;
    virtual void EndDrag(PointerEvent& event) = 0;

    static void Describe(TypeDescription<IDragHandler>&) { }
};

} // namespace Engine
