#pragma once

#include <stdexcept>

namespace Engine {

/// Ends work that waits for others, who may never answer, when the program quits. It is the error of its task, but is
/// never logged.
class WorkCancelled final : public std::runtime_error {
public:
    WorkCancelled()
        : std::runtime_error("The work was cancelled")
    {
    }

    /// Whether `Workers::Shutdown` waits for the calling thread. Never on one that `Workers` hasn't started.
    static bool IsAskedFor();
};

} // namespace Engine
