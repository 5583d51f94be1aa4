#pragma once

#include "fibers/Fiber.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"

#include <cstdint>
#include <set>
#include <vector>

namespace Engine {
class Button;
class Graphic;
} // namespace Engine

namespace Client {

/// Keeps touches from a view, and from all that lies below it, for a while: also from what comes into the view only
/// then, when it is given its services or a list gets its rows.
class ViewInteractablesDisabler {
public:
    void DisableView(const ViewFramework::IView& view);
    /// Switches on what it has switched off.
    void Restore();

private:
    Fibers::Routine DisableWhatComes(Handle<SceneObject> view);
    /// Once each: a step may switch a button on again.
    void DisableNewOnes(const SceneObject& view);

    std::vector<Handle<Engine::Button>> disabledButtons;
    std::vector<Handle<Engine::Graphic>> disabledGraphics;
    std::set<uint32_t> known; // buttons and graphics, by their unique ids
    Handle<SceneObject> touchCatcher;
    Fibers::Fiber watch;
};

} // namespace Client
