#pragma once

#include "fibers/Routine.h"

/// What a fiber runs for a routine that yields something of the engine that takes a while.
namespace KorvaneModules::FibersModule::Runners {

class IRunner {
public:
    virtual ~IRunner() = default;

    /// Ends with the first step in which the work is done. It may outlive the runner.
    virtual Fibers::Routine Loop() const = 0;
};

class AsyncOperationRunner final : public IRunner {
public:
    explicit AsyncOperationRunner(Engine::Ref<Engine::Awaitable> async)
        : async(std::move(async))
    {
    }

    Fibers::Routine Loop() const override;

private:
    Engine::Ref<Engine::Awaitable> async;
};

/// A request is waited for like anything else.
using WebRequestRunner = AsyncOperationRunner;

} // namespace KorvaneModules::FibersModule::Runners
