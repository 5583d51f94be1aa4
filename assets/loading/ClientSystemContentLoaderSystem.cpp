/*
 * Decides when background tasks must stand still, from two flags that life cycle and level events
 * switch. The composer builds this control from the two event sources and gives it out as its only
 * product.
 */
#include "assets/loading/ClientSystemContentLoaderSystem.h"

#include "engine/types/TypeDescription.h"

namespace Client {

using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;

namespace {

class ClientBackgroundTaskControl final : public KorvaneModules::SystemContentLoader::IBackgroundTaskControl {
public:
    ClientBackgroundTaskControl(IApplicationLifeCycleEvents& lifeCycle, ILevelSessionEvents& sessions)
        : attemptStarted(sessions.AttemptStarted().Subscribe([this](const auto&) { isInLevel = true; }))
        , sessionEnded(sessions.SessionEnded().Subscribe([this](const auto&) { isInLevel = false; }))
        , bootCompleted(lifeCycle.BootCompleted().Subscribe([this] { bootComplete = true; }))
    {
    }

    // After the boot, an attempt's start pauses the tasks. A further attempt in that session
    // changes nothing, and only the session's end lets them go on.
    bool IsPaused() const override { return !bootComplete || isInLevel; }

private:
    // The flags stand before the subscriptions, so their starting values are set before a handler
    // can change them.
    bool bootComplete = false;
    bool isInLevel = false;
    Subscription attemptStarted;
    Subscription sessionEnded;
    Subscription bootCompleted;
};

} // namespace

// Both sources are dereferenced here, so neither may be null.
ClientSystemContentLoaderSystem::ClientSystemContentLoaderSystem(
    const Ref<IApplicationLifeCycleEvents>& applicationLifeCycleEvents,
    const Ref<ILevelSessionEvents>& levelSessionEvents)
    : backgroundTaskControl(MakeRef<ClientBackgroundTaskControl>(*applicationLifeCycleEvents, *levelSessionEvents))
{
}

void ClientSystemContentLoaderSystem::Describe(TypeDescription<ClientSystemContentLoaderSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<IApplicationLifeCycleEvents, ILevelSessionEvents>("applicationLifeCycleEvents", "levelSessionEvents")
        .Gives<&ClientSystemContentLoaderSystem::backgroundTaskControl>("backgroundTaskControl");
}

} // namespace Client
