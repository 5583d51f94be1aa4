#pragma once

#include <functional>

namespace Engine {

/// For what has to see the scene to its very end, and so can't be a part of it. Main thread only.
class EndHooks {
public:
    /// Runs once, when the scene of the present application has gone; the preferences are still there.
    static void AfterScene(std::function<void()> action);

    /// Called by the application.
    static void Run();
};

} // namespace Engine
