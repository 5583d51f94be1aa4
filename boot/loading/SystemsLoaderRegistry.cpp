/*
 * Works through the registered loaders in order and moves the tracker on by one step after each.
 */
#include "boot/loading/SystemsLoaderRegistry.h"

#include <utility>

namespace BootStrapping {

Fibers::Routine SystemsLoaderRegistry::LoadSystems(KorvaneModules::DI::IDIResolver* resolver)
{
    // Taken out before the first wait, so a loader registered meanwhile is kept for the next call
    // and can't disturb this loop.
    const std::vector<Engine::Ref<ISystemsLoader>> loaders = std::exchange(systemsToLoad, {});
    // Before the progress, which is limited by it.
    progressTracker->SetMaxProgress(static_cast<int>(loaders.size()));
    progressTracker->SetProgress(0);
    for (const Engine::Ref<ISystemsLoader>& loader : loaders) {
        co_yield loader->Resolve(resolver);
        progressTracker->SetProgress(progressTracker->Progress() + 1);
    }
}

} // namespace BootStrapping
