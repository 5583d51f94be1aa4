/*
 * Keeps the tasks and the one fiber that drives them, with a control that can pause them all.
 */
#pragma once

#include "assets/loading/IBackgroundTaskRunner.h"
#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

#include <memory>
#include <vector>

namespace KorvaneModules::SystemContentLoader {

class BackgroundTaskRunner final : public IBackgroundTaskRunner {
public:
    explicit BackgroundTaskRunner(Ref<IBackgroundTaskControl> control);

    void AddTask(std::string id, Fibers::Routine enumerator) override;

private:
    struct BackgroundTask {
        std::string id;
        // Manual, so that it moves on only when `RunTasks` steps it.
        Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
    };

    Fibers::Routine RunTasks();

    const Ref<IBackgroundTaskControl> control;
    // Held by pointer, so a task stays in place when its own step adds another and the vector
    // grows.
    std::vector<std::unique_ptr<BackgroundTask>> tasks;
    Fibers::Fiber backgroundFiber;
};

} // namespace KorvaneModules::SystemContentLoader
