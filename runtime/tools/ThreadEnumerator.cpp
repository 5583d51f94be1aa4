#include "runtime/tools/ThreadEnumerator.h"

#include "engine/core/Workers.h"

namespace KorvaneModules::RuntimeTools {

namespace {

// Functions, not methods: they go on when the enumerator is gone.

Fibers::Routine RunOnWorker(std::function<void()> action)
{
    const Engine::Ref<Engine::Task> task = Engine::Workers::Run(std::move(action));
    while (!task->IsDone())
        co_yield Fibers::NextFrame;
    if (const std::exception_ptr error = task->Error())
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
