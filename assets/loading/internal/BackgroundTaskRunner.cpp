/*
 * Steps background tasks once per frame from a single fiber. Adding a task starts that fiber if it
 * has ended, and it ends again when no task is left.
 */
#include "assets/loading/internal/BackgroundTaskRunner.h"

namespace KorvaneModules::SystemContentLoader {

BackgroundTaskRunner::BackgroundTaskRunner(Ref<IBackgroundTaskControl> control)
    : control(std::move(control))
{
}

void BackgroundTaskRunner::AddTask(std::string id, Fibers::Routine enumerator)
{
    tasks.push_back(std::make_unique<BackgroundTask>(std::move(id)));
    tasks.back()->fiber.Start(std::move(enumerator));
    if (backgroundFiber.IsTerminated())
        backgroundFiber.Start(RunTasks());
}

Fibers::Routine BackgroundTaskRunner::RunTasks()
{
    while (!tasks.empty()) {
        // A pause holds back whole cycles; the tasks stay where they are.
        while (control->IsPaused())
            co_yield Fibers::NextFrame;
        // Those that a task adds wait for the next cycle.
        for (size_t i = 0, count = tasks.size(); i < count; ++i)
            tasks[i]->fiber.Step();
        // Done after the loop, as removing a task inside it would shift the indexes and outdate
        // `count`.
        std::erase_if(tasks, [](const auto& task) { return task->fiber.IsTerminated(); });
        co_yield Fibers::NextFrame;
    }
}

} // namespace KorvaneModules::SystemContentLoader
