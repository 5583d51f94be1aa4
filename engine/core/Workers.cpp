#include "engine/core/Workers.h"

#include "engine/core/FatalSignals.h"
#include "engine/core/Guard.h"
#include "engine/core/Mutex.h"
#include "engine/core/WorkCancelled.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <thread>
#include <vector>

namespace Engine {

namespace {

constexpr unsigned MostWorkers = 4;

struct Pool {
    Mutex mutex;
    std::condition_variable_any workArrived;
    std::condition_variable_any allDone;
    std::deque<std::function<void()>> waiting QUARLOW_GUARDED_BY(mutex);
    size_t unfinished QUARLOW_GUARDED_BY(mutex) = 0;
    std::vector<std::jthread> threads QUARLOW_GUARDED_BY(mutex);
    std::vector<std::jthread> loops QUARLOW_GUARDED_BY(mutex);
};

thread_local std::stop_token stopOfThisThread;

Pool& ThePool()
{
    static Pool* const pool = new Pool; // `Shutdown` joins the threads; a process that skips it just ends.
    return *pool;
}

/// None when the worker is to end.
std::function<void()> WaitForWork(Pool& pool, const std::stop_token& stop)
{
    const Lock lock(pool.mutex);
    const auto hasWork = [&pool]() QUARLOW_REQUIRES(pool.mutex) { return !pool.waiting.empty(); };
    if (!pool.workArrived.wait(pool.mutex, stop, hasWork))
        return nullptr;
    std::function<void()> work = std::move(pool.waiting.front());
    pool.waiting.pop_front();
    return work;
}

void Work(const std::stop_token& stop)
{
    FatalSignals::PrepareThread();
    stopOfThisThread = stop;
    Pool& pool = ThePool();
    while (std::function<void()> work = WaitForWork(pool, stop)) {
        work();
        work = nullptr; // What it owns goes on this thread, before it counts as finished.
        const Lock lock(pool.mutex);
        if (--pool.unfinished == 0)
            pool.allDone.notify_all();
    }
}

} // namespace

bool WorkCancelled::IsAskedFor()
{
    return stopOfThisThread.stop_requested();
}

Task::~Task()
{
    if (report && !errorWasSeen)
        Guard::Report(*report);
}

std::exception_ptr Task::Error() const
{
    if (!IsDone())
        return nullptr;
    errorWasSeen = true;
    return error;
}

void Task::Perform(const std::function<void()>& work)
{
    try {
        work();
    } catch (const WorkCancelled&) {
        error = std::current_exception();
    } catch (...) {
        error = std::current_exception();
        report = Guard::Describe(error);
    }
}

void Workers::Start(Ref<Task> task, std::function<void()> work)
{
    Pool& pool = ThePool();
    const Lock lock(pool.mutex);
    ++pool.unfinished;
    pool.waiting.push_back([task = std::move(task), work = std::move(work)]() mutable {
        task->Perform(work);
        work = nullptr; // What it owns is gone when the task counts as done.
        task->done.store(true, std::memory_order_release);
    });
    if (pool.threads.size() < std::min(pool.unfinished, size_t(MostWorkers)))
        pool.threads.emplace_back(Work);
    pool.workArrived.notify_one();
}

Ref<Task> Workers::Run(std::function<void()> work)
{
    auto task = MakeRef<Task>();
    Start(task, std::move(work));
    return task;
}

Ref<Task> Workers::RunLoop(std::function<void(std::stop_token)> work)
{
    auto task = MakeRef<Task>();
    Pool& pool = ThePool();
    const Lock lock(pool.mutex);
    pool.loops.emplace_back([task, work = std::move(work)](const std::stop_token& stop) {
        FatalSignals::PrepareThread();
        stopOfThisThread = stop;
        task->Perform([&] { work(stop); });
        if (task->report && !task->errorWasSeen.exchange(true))
            Guard::Report(*task->report); // Nobody waits for a loop's end.
        task->done.store(true, std::memory_order_release);
    });
    return task;
}

bool Workers::Wait(const std::stop_token& stop, double seconds)
{
    Mutex mutex;
    std::condition_variable_any never;
    const Lock lock(mutex);
    never.wait_for(mutex, stop, std::chrono::duration<double>(seconds), [] { return false; });
    return !stop.stop_requested();
}

void Workers::Finish()
{
    Pool& pool = ThePool();
    const Lock lock(pool.mutex);
    while (pool.unfinished != 0)
        pool.allDone.wait(pool.mutex);
}

void Workers::Shutdown()
{
    Pool& pool = ThePool();
    std::vector<std::jthread> ending;
    std::deque<std::function<void()>> dropped;
    {
        const Lock lock(pool.mutex);
        pool.unfinished -= pool.waiting.size();
        dropped.swap(pool.waiting);
        ending.swap(pool.threads);
        std::move(pool.loops.begin(), pool.loops.end(), std::back_inserter(ending));
        pool.loops.clear();
    }
    for (std::jthread& thread : ending)
        thread.request_stop();
}

} // namespace Engine
