#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Ref.h"

#include <atomic>
#include <exception>
#include <functional>
#include <optional>
#include <stop_token>
#include <utility>

namespace Engine {

/// Work on another thread. The result may be read once `IsDone` has been seen.
class Task : public Awaitable {
public:
    bool IsDone() const final { return done.load(std::memory_order_acquire); }
    /// The very exception that the work threw, or none.
    std::exception_ptr Error() const { return IsDone() ? error : nullptr; }

protected:
    friend class Workers;
    std::exception_ptr error;
    std::atomic<bool> done = false;
};

template <class Result> class ResultTask final : public Task {
public:
    /// Rethrows what the work threw. Only after `IsDone`.
    const Result& Get() const
    {
        if (error)
            std::rethrow_exception(error);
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
    template <class Work> static auto Compute(Work work) -> Ref<ResultTask<decltype(work())>>
    {
        auto task = MakeRef<ResultTask<decltype(work())>>();
        Start(task, [task, work = std::move(work)]() mutable { task->result.emplace(work()); });
        return task;
    }

    /// A thread of its own for work that goes on until it is cancelled; joined at quit.
    static Ref<Task> RunLoop(std::function<void(std::stop_token)> work);

    /// Waits until everything handed in so far is done; tests do it before each frame so that runs repeat exactly.
    static void Finish();
    /// Cancels the loops, drops what has not begun and joins every thread. Threads start again when next needed.
    static void Shutdown();

private:
    static void Start(Ref<Task> task, std::function<void()> work);
};

} // namespace Engine
