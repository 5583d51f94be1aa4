/*
 * Runs short work on a few shared threads that start on demand, and each endless loop on a thread
 * of its own. `Start` queues an assignment under the pool's mutex; a worker takes it, lets the
 * `Task` catch what it throws, marks the task done and only then counts it off. `Finish` waits for
 * that count to reach zero, while `Shutdown` empties the pool under the lock and joins its threads
 * outside it.
 */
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

constexpr size_t MostWorkers = 4; // besides those who wait for others

struct Assignment {
    std::function<void()> work; // none: the worker is to end
    bool waitsForOthers = false;
};

// `unfinished` counts assignments from `Start` until a worker is through with them, both queued
// and running. Loops aren't counted, or `Finish` would wait for them forever.
struct Pool {
    Mutex mutex;
    std::condition_variable_any workArrived;
    std::condition_variable_any allDone;
    std::deque<Assignment> waiting QUARLOW_GUARDED_BY(mutex);
    size_t unfinished QUARLOW_GUARDED_BY(mutex) = 0;
    size_t waitingForOthers QUARLOW_GUARDED_BY(mutex) = 0; // among the unfinished
    std::vector<std::jthread> threads QUARLOW_GUARDED_BY(mutex);
    std::vector<std::jthread> loops QUARLOW_GUARDED_BY(mutex);
};

// Set at the start of each thread of the pool. Elsewhere it stays a token without a source, for
// which `stop_requested` is false.
thread_local std::stop_token stopOfThisThread;

Pool& ThePool()
{
    static Pool* const pool = new Pool; // `Shutdown` joins the threads; a process that skips it just ends.
    return *pool;
}

Assignment WaitForWork(Pool& pool, const std::stop_token& stop)
{
    const Lock lock(pool.mutex);
    const auto hasWork = [&pool]() QUARLOW_REQUIRES(pool.mutex) { return !pool.waiting.empty(); };
    // The wait returns whether there is work, not whether a stop was asked for. A stopped worker
    // therefore still takes what is queued and ends only when it finds nothing.
    if (!pool.workArrived.wait(pool.mutex, stop, hasWork))
        return {};
    Assignment next = std::move(pool.waiting.front());
    pool.waiting.pop_front();
    return next;
}

void Work(const std::stop_token& stop)
{
    FatalSignals::PrepareThread();
    stopOfThisThread = stop;
    Pool& pool = ThePool();
    for (Assignment next; (next = WaitForWork(pool, stop)).work;) {
        next.work();
        next.work = nullptr; // What it owns goes on this thread, before it counts as finished.
        const Lock lock(pool.mutex);
        pool.waitingForOthers -= next.waitsForOthers;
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
    // Asking too early returns above and doesn't count, so an error that comes later is still
    // logged.
    errorWasSeen = true;
    return error;
}

void Task::Perform(const std::function<void()>& work)
{
    try {
        work();
    } catch (const WorkCancelled&) {
        // No report is made here, and without one the destructor logs nothing.
        error = std::current_exception();
    } catch (...) {
        error = std::current_exception();
        report = Guard::Describe(error);
    }
}

void Workers::Start(Ref<Task> task, std::function<void()> work, bool waitsForOthers)
{
    auto perform = [task = std::move(task), work = std::move(work)]() mutable {
        task->Perform(work);
        work = nullptr; // What it owns is gone when the task counts as done.
        // Pairs with the acquire in `IsDone`: whoever sees true also sees the error and the result
        // written before it.
        task->done.store(true, std::memory_order_release);
    };
    Pool& pool = ThePool();
    const Lock lock(pool.mutex);
    ++pool.unfinished;
    pool.waitingForOthers += waitsForOthers;
    pool.waiting.push_back({std::move(perform), waitsForOthers});
    // Running work counts too, so a thread is added only when there are fewer threads than
    // unfinished assignments. With 6 unfinished, one of which waits for others, the limit is
    // min(6, 4 + 1) = 5 threads.
    if (pool.threads.size() < std::min(pool.unfinished, MostWorkers + pool.waitingForOthers))
        pool.threads.emplace_back(Work);
    pool.workArrived.notify_one();
}

Ref<Task> Workers::Run(std::function<void()> work)
{
    auto task = MakeRef<Task>();
    Start(task, std::move(work), false);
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
        // The exchange marks the error as seen, so that the destructor doesn't log it a second
        // time.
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
    // Nothing notifies and the condition is never met, so only a stop or the time ends this wait.
    never.wait_for(mutex, stop, std::chrono::duration<double>(seconds), [] { return false; });
    return !stop.stop_requested();
}

// Must not be called from work in the pool: its own assignment stays unfinished until it returns.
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
    // Both outlive the lock below. Ending workers need the mutex to count off their work, so
    // joining them while holding it would never end.
    std::vector<std::jthread> ending;
    std::deque<Assignment> dropped;
    {
        const Lock lock(pool.mutex);
        // Only running work is left in the count, which its workers take down themselves. Tasks of
        // dropped work never become done.
        pool.unfinished -= pool.waiting.size();
        pool.waitingForOthers -=
            static_cast<size_t>(std::ranges::count(pool.waiting, true, &Assignment::waitsForOthers));
        dropped.swap(pool.waiting);
        ending.swap(pool.threads);
        std::move(pool.loops.begin(), pool.loops.end(), std::back_inserter(ending));
        pool.loops.clear();
    }
    // All are asked before the vector's destructor joins the first, so they wind down side by
    // side.
    for (std::jthread& thread : ending)
        thread.request_stop();
}

} // namespace Engine
