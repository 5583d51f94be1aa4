/*
 * Puts two independent services together in one composer: one that loads content and one that runs
 * background tasks.
 */
#pragma once

#include "assets/loading/IBackgroundTaskRunner.h"
#include "assets/loading/ISystemContentLoader.h"
#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::SystemContentLoader {

class SystemContentLoaderSystemComposer final : public SystemComposition::ISystemComposer {
public:
    SystemContentLoaderSystemComposer(
        const Ref<ISystemContentLoaderConfiguration>& configuration, const Ref<IBackgroundTaskControl>& control);

    // Set by the constructor and typed as an interface, so users need no header from `internal`.
    Ref<ISystemContentLoader> systemContentLoader;
    Ref<IBackgroundTaskRunner> backgroundTaskRunner;

    static void Describe(TypeDescription<SystemContentLoaderSystemComposer>& type);
};

} // namespace KorvaneModules::SystemContentLoader
