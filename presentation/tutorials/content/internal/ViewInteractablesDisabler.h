#pragma once

#include "presentation/tutorials/content/internal/ViewTutorialNames.h"

#include <vector>

namespace Engine {
class Button;
class Graphic;
} // namespace Engine

namespace Client {

/// Keeps touches from a view, and from all that lies below it, for a while.
class ViewInteractablesDisabler {
public:
    void DisableView(const ViewFramework::IView& view);
    /// Switches on what it has switched off.
    void Restore();

private:
    std::vector<Handle<Engine::Button>> disabledButtons;
    std::vector<Handle<Engine::Graphic>> disabledGraphics;
    Handle<SceneObject> touchCatcher;
};

} // namespace Client
