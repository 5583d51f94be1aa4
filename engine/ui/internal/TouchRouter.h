#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandler.h"

#include <vector>

namespace Engine {

struct FingerNotice;

/// Turns what fingers do into presses, clicks and drags.
class TouchRouter {
public:
    void Route(const FingerNotice& notice);

private:
    /// A finger on something that reacts; it stays with it until the release.
    struct Press {
        int finger;
        Vector2 start;
        Vector2 last;
        Handle<SceneObject> pressed;
        Handle<SceneObject> dragged;
        bool isDragging = false;
        bool canClick = true;
    };

    void Begin(const PointerEvent& event);
    static void Move(Press& press, PointerEvent event);
    /// Of the fingers that are down together, one clicks: it may have opened what the others don't know of.
    void End(const Press& press, PointerEvent event);

    std::vector<Press> presses;
};

} // namespace Engine
