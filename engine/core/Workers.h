#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Guard.h"
#include "engine/core/Ref.h"

#include <atomic>
#include <exception>
#include <functional>
#include <optional>
#include <stop_token>
#include <utility>

namespace Engine {

/// Work on another thread. The result may be read once `IsDone` has been seen. An error that nobody has asked for when
/// the task is let go is logged, like one that leaves a callback.
class Task : public Awaitable {
public:
    ~Task() override;

    bool IsDone() const final { return done.load(std::memory_order_acquire); }
    /// The very exception that the work threw, or none.
    std::exception_ptr Error() const;

private:
    friend class Workers;
    /// Runs the work on the calling thread and keeps what it throws.
    void Perform(const std::function<void()>& work);

    std::exception_ptr error;
    std::optional<ExceptionReport> report;
    mutable std::atomic<bool> errorWasSeen = false;
    std::atomic<bool> done = false;
};

template <class Result> class ResultTask final : public Task {
public:
    /// Rethrows what the work threw. Only after `IsDone`.
    const Result& Get() const
    {
        if (const std::exception_ptr thrown = Error())
            std::rethrow_exception(thrown);
        return result.value();
    }

private:
    friend class Workers;
    std::optional<Result> result;
};

/// The pool of worker threads. May be used from any thread.
class Workers {
public:
    /// The work owns everything it touches: whoever asked for it may be gone before it ends.
    static Ref<Task> Run(std::function<void()> work);
    /// Work that waits for others, who may never answer, leaves the pool as many threads as it had for the rest.
    template <class Work>
    static auto Compute(Work work, bool waitsForOthers = false) -> Ref<ResultTask<decltype(work())>>
    {
        auto task = MakeRef<ResultTask<decltype(work())>>();
        // The task is held by whoever performs it until the work is over.
        Start(
            task, [&result = task->result, work = std::move(work)]() mutable { result.emplace(work()); },
            waitsForOthers);
        return task;
    }

    /// A thread of its own for work that goes on until it is cancelled; joined at quit.
    static Ref<Task> RunLoop(std::function<void(std::stop_token)> work);

    /// For loops: false as soon as the loop is cancelled, true when the seconds of the machine's time are over.
    static bool Wait(const std::stop_token& stop, double seconds);

    /// Waits until everything handed in so far is done; tests do it before each frame so that runs repeat exactly.
    static void Finish();
    /// Cancels the loops, drops what has not begun and joins every thread. Threads start again when next needed.
    static void Shutdown();

private:
    static void Start(Ref<Task> task, std::function<void()> work, bool waitsForOthers);
};

} // namespace Engine
