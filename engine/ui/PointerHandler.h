#pragma once

#include "engine/math/Vector2.h"
#include "engine/types/TypeInfo.h"

namespace Engine {

/// One finger on the interface.
struct PointerEvent {
    int finger = 0;
    Vector2 position; // pixels of the screen from the bottom left
    bool cancelled = false; // the touch was taken away; nothing is clicked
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

} // namespace Engine
