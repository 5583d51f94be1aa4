#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UserInterface.h"
#include "engine/ui/internal/Font.h"

#include <vector>

namespace Engine {

class Canvas;
class EventSystem;
class Graphic;

struct UserInterface::State {
    /// A finger on something that reacts; it stays with it until the release.
    struct Press {
        int finger;
        Handle<SceneObject> receiver;
    };

    std::vector<Canvas*> canvases; // enabled ones
    std::vector<Graphic*> graphics; // enabled ones
    std::vector<EventSystem*> eventSystems; // enabled ones; the last one counts
    std::vector<Press> presses;
    Font font;
};

} // namespace Engine
