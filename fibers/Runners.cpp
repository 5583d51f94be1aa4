/*
 * Turns an engine operation into a routine that yields one frame at a time until the operation is
 * done.
 */
#include "fibers/Runners.h"

namespace KorvaneModules::FibersModule::Runners {

namespace {

Fibers::Routine WaitForOperation(Engine::Ref<Engine::Awaitable> operation)
{
    // Checked before the first wait, so an operation that is already done ends the routine in its
    // first step.
    while (!operation->IsDone())
        co_yield Fibers::NextFrame;
}

} // namespace

Fibers::Routine AsyncOperationRunner::Loop() const
{
    // The `Ref` goes over as a parameter by value, so the routine's own frame holds it and doesn't
    // need the runner any more.
    return WaitForOperation(async);
}

} // namespace KorvaneModules::FibersModule::Runners
