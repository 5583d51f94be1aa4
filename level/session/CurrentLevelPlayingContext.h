#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/LevelPlayingContext.h"

namespace KorvaneModules::ApplicationLifeCycle {
class IApplicationLifeCycleEvents;
}
namespace KorvaneModules::LevelAbstractions {
class ILevelSessionEvents;
}

namespace Client {

class ICurrentLevelPlayingContextRetriver;

/// Type and difficulty of the level that comes next, for menus that look like it. It never has a flow context.
class ICurrentLevelPlayingContext {
public:
    using LevelPlayingContext = KorvaneModules::LevelAbstractions::LevelPlayingContext;

    virtual ~ICurrentLevelPlayingContext() = default;

    /// "any.any.any" until the boot is completed.
    virtual const LevelPlayingContext& Current() const = 0;
    /// Only when the type or the difficulty is another one.
    virtual Event<const LevelPlayingContext&>& OnChanged() = 0;
    /// By itself it looks at the next level only at the end of the boot and of each session.
    virtual void ForceUpdate() = 0;
};

class CurrentLevelPlayingContext final : public ICurrentLevelPlayingContext {
public:
    CurrentLevelPlayingContext(KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<ICurrentLevelPlayingContextRetriver> retriever,
        KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents);

    const LevelPlayingContext& Current() const override { return current; }
    Event<const LevelPlayingContext&>& OnChanged() override { return changed; }
    void ForceUpdate() override;

private:
    const Ref<ICurrentLevelPlayingContextRetriver> retriever;
    LevelPlayingContext current{"", "", ""};
    Event<const LevelPlayingContext&> changed;
    Subscription bootCompleted;
    Subscription sessionEnded;
};

/// Where components, which the container doesn't build, find the context.
class LevelPlayingContextService {
public:
    /// None before the systems are built, and after they are gone.
    static Ref<ICurrentLevelPlayingContext> CurrentContext();
    /// The caller keeps it.
    static void SetCurrentContext(const Ref<ICurrentLevelPlayingContext>& context);
};

class CurrentLevelPlayingContextSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    CurrentLevelPlayingContextSystem(
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        Ref<ICurrentLevelPlayingContextRetriver> retriever,
        const Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>& lifeCycleEvents);

    Ref<ICurrentLevelPlayingContext> currentLevelPlayingContext;

    static void Describe(TypeDescription<CurrentLevelPlayingContextSystem>& type);
};

} // namespace Client
