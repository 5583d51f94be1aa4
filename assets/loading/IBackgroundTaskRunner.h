#pragma once

#include "fibers/Routine.h"

#include <string>

namespace KorvaneModules::SystemContentLoader {

/// Steps long routines once a frame, but only when they can't disturb: after the boot, and outside of levels.
class IBackgroundTaskRunner {
public:
    virtual ~IBackgroundTaskRunner() = default;
    /// The id is a label; two tasks may share one. When nothing runs and nothing is paused, the first step is made
    /// inside the call.
    virtual void AddTask(std::string id, Fibers::Routine enumerator) = 0;
};

class IBackgroundTaskControl {
public:
    virtual ~IBackgroundTaskControl() = default;
    virtual bool IsPaused() const = 0;
};

} // namespace KorvaneModules::SystemContentLoader
