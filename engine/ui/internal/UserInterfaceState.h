#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UserInterface.h"
#include "engine/ui/internal/Font.h"
#include "engine/ui/internal/TouchRouter.h"

#include <vector>

namespace Engine {

class Canvas;
class EventSystem;
class Graphic;
class LayoutController;

struct UserInterface::State {
    std::vector<Canvas*> canvases; // enabled ones
    std::vector<Graphic*> graphics; // enabled ones
    std::vector<EventSystem*> eventSystems; // enabled ones; the last one counts
    std::vector<LayoutController*> layoutControllers; // enabled ones
    TouchRouter touches;
    Font font;
};

} // namespace Engine
