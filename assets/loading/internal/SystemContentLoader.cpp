/*
 * Runs the registered initializers, either one by one or side by side, and measures each of them
 * and the whole. `Run` picks the way from the configuration, waits for it and then logs a report.
 * Initializers may register more tasks while the run goes on, and both ways pick these up before
 * they finish.
 */
#include "assets/loading/internal/SystemContentLoader.h"

#include "analytics/profiling/LiveProfilerHooks.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "fibers/FiberRunner.h"

#include <algorithm>

namespace KorvaneModules::SystemContentLoader {

using Fibers::NextFrame;
using Fibers::Routine;
using LiveProfiling::LiveProfilerHooks;

namespace {

constexpr const char* SampleOfWholeRun = "SystemContentLoader";

int64_t Milliseconds(const Engine::Stopwatch& stopwatch)
{
    // Cuts off fractions: 0.0125 seconds give 12.
    return static_cast<int64_t>(stopwatch.Seconds() * 1000.0);
}

} // namespace

Routine ContentLoadingTask::Run()
{
    if (!task) // An earlier run has had it.
        co_return;
    LiveProfilerHooks::BeginSample(LiveProfilerId, id, id, id);
    const Engine::Stopwatch stopwatch;
    // Moving the routine out leaves `task` empty, which is how a later run knows to skip it. The
    // lines below run once the routine has ended.
    co_yield std::move(task);
    durationMS = Milliseconds(stopwatch);
    isDone = true;
    LiveProfilerHooks::EndSample(LiveProfilerId, id);
}

SystemContentLoader::SystemContentLoader(Ref<ISystemContentLoaderConfiguration> configuration)
    : configuration(std::move(configuration))
{
}

void SystemContentLoader::RegisterInitializer(std::string id, Routine enumerator)
{
    tasks.push_back({std::move(id), std::move(enumerator)});
}

Routine SystemContentLoader::Run()
{
    LiveProfilerHooks::BeginSample(SampleOfWholeRun);
    const Engine::Stopwatch stopwatch;
    // The configuration is asked once per run, so a change during the run has no effect on it.
    co_yield configuration->RunTasksInParallel() ? RunTogether() : RunOneAfterAnother();
    durationMS = Milliseconds(stopwatch);
    LiveProfilerHooks::EndSample(SampleOfWholeRun);
    WriteReport();
}

Routine SystemContentLoader::RunOneAfterAnother()
{
    // How many tasks there were at the last look. With 2 at the start and a third added by one of
    // them, index 2 equals `known`: it becomes 3, and a frame passes before the third runs.
    size_t known = tasks.size();
    // The size is read anew each round, since a task may have registered others.
    for (size_t i = 0; i < tasks.size(); ++i) {
        if (i == known) { // It came during the run.
            known = tasks.size();
            co_yield NextFrame;
        }
        co_yield tasks[i].Run();
    }
}

Routine SystemContentLoader::RunTogether()
{
    // Moves only by the `Step` below, so all tasks advance together, once a frame.
    FiberRunner running(Fibers::FiberBucket::Manual);
    size_t started = 0;
    // Both parts are needed: the first catches tasks registered in the last step, the second waits
    // for those still running.
    while (started < tasks.size() || !running.IsDone()) {
        while (started < tasks.size())
            running.Run(tasks[started++].Run());
        running.Step();
        co_yield NextFrame;
    }
}

int32_t SystemContentLoader::CompleteTasks() const
{
    // Counts finished tasks only; one that is still running doesn't count.
    return static_cast<int32_t>(std::ranges::count(tasks, true, &ContentLoadingTask::isDone));
}

void SystemContentLoader::WriteReport() const
{
    std::string report = fmt::format("-- System Content Loader Report --\nTotal duration: {}ms", durationMS);
    // Side by side, the tasks' times overlap, so their sum can exceed the total. After a second
    // run, tasks from the first still show their first time.
    for (const ContentLoadingTask& task : tasks)
        report += fmt::format("\n{} Took {}ms", task.id, task.durationMS);
    Engine::Log::Write(Engine::LogKind::Plain, std::move(report));
}

} // namespace KorvaneModules::SystemContentLoader
