#pragma once

#include "assets/loading/IBackgroundTaskRunner.h"
#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace Client {

/// Background tasks stand still until the boot is over, and from the start of an attempt to the end of its session.
class ClientSystemContentLoaderSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ClientSystemContentLoaderSystem(
        const Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents);

    Ref<KorvaneModules::SystemContentLoader::IBackgroundTaskControl> backgroundTaskControl;

    static void Describe(TypeDescription<ClientSystemContentLoaderSystem>& type);
};

} // namespace Client
