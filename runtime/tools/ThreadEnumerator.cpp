#include "runtime/tools/ThreadEnumerator.h"

#include "engine/core/Workers.h"

namespace KorvaneModules::RuntimeTools {

namespace {

// Functions, not methods: they go on when the enumerator is gone.

Fibers::Routine RunOnWorker(std::function<void()> action)
{
    // The error is the result, not the task's own: that would be reported as a crash when nobody waits any more.
    const auto task = Engine::Workers::Compute([action = std::move(action)]() -> std::exception_ptr {
        try {
            action();
            return nullptr;
        } catch (...) {
            return std::current_exception();
        }
    });
    while (!task->IsDone())
        co_yield Fibers::NextFrame;
    if (const std::exception_ptr error = task->Get())
        std::rethrow_exception(error);
}

Fibers::Routine RunHere(std::function<void()> action)
{
    action();
    co_return;
}

} // namespace

Fibers::Routine ThreadEnumerator::Run(std::function<void()> action)
{
    return RunOnWorker(std::move(action));
}

Fibers::Routine ThreadEnumeratorMainThread::Run(std::function<void()> action)
{
    return RunHere(std::move(action));
}

Engine::Ref<IThreadEnumerator> ThreadEnumeratorFactory::CreateThreadEnumerator()
{
    return Engine::MakeRef<ThreadEnumerator>();
}

} // namespace KorvaneModules::RuntimeTools
