#pragma once

#include "boot/loading/SimpleLoadingProgressTracker.h"
#include "fibers/Routine.h"

#include <vector>

namespace KorvaneModules::DI {
class IDIResolver;
}

namespace BootStrapping {

/// Loads one system that needs more than a frame, while the boot view shows.
class ISystemsLoader {
public:
    virtual ~ISystemsLoader() = default;
    virtual Fibers::Routine Resolve(KorvaneModules::DI::IDIResolver* resolver) = 0;
};

class ISystemsLoaderRegistry {
public:
    virtual ~ISystemsLoaderRegistry() = default;

    /// Counts the loaders that are done.
    virtual Engine::Ref<Code::LoadingProgress::ILoadingProgressTracker> ProgressTracker() const = 0;
    virtual void RegisterSystem(Engine::Ref<ISystemsLoader> loader) = 0;
    /// Runs the loaders one after another and forgets them.
    virtual Fibers::Routine LoadSystems(KorvaneModules::DI::IDIResolver* resolver) = 0;
};

/// Belongs to the boot object.
class SystemsLoaderRegistry final : public ISystemsLoaderRegistry {
public:
    Engine::Ref<Code::LoadingProgress::ILoadingProgressTracker> ProgressTracker() const override
    {
        return progressTracker;
    }
    void RegisterSystem(Engine::Ref<ISystemsLoader> loader) override { systemsToLoad.push_back(std::move(loader)); }
    Fibers::Routine LoadSystems(KorvaneModules::DI::IDIResolver* resolver) override;

private:
    std::vector<Engine::Ref<ISystemsLoader>> systemsToLoad;
    const Engine::Ref<SimpleLoadingProgressTracker> progressTracker = Engine::MakeRef<SimpleLoadingProgressTracker>();
};

} // namespace BootStrapping
