#pragma once

#include "fibers/Routine.h"

#include <string>

namespace KorvaneModules::SystemContentLoader {

/// Collects what loads content at the start. The game's boot doesn't run it.
class ISystemContentLoader {
public:
    virtual ~ISystemContentLoader() = default;

    /// One that comes during a run is first stepped in a later frame.
    virtual void RegisterInitializer(std::string id, Fibers::Routine enumerator) = 0;
    /// Runs all that aren't done, and logs how long each took.
    virtual Fibers::Routine Run() = 0;
    virtual int32_t NumTasks() const = 0;
    virtual int32_t CompleteTasks() const = 0;
};

class ISystemContentLoaderConfiguration {
public:
    virtual ~ISystemContentLoaderConfiguration() = default;
    virtual bool RunTasksInParallel() const = 0;
    virtual void SetRunTasksInParallel(bool inParallel) = 0;
};

class SystemContentLoaderConfiguration final : public ISystemContentLoaderConfiguration {
public:
    bool RunTasksInParallel() const override { return runTasksInParallel; }
    void SetRunTasksInParallel(bool inParallel) override { runTasksInParallel = inParallel; }

private:
    bool runTasksInParallel = false;
};

} // namespace KorvaneModules::SystemContentLoader
