#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"

#include <string>

namespace Client {
namespace EOC {
class EndOfContentLoop;
}
} // namespace Client

namespace KorvaneModules::Analytics::Interfaces {
class IAnalytics;
}

namespace Client::Quarlow {

class INextLevelProxyGetter;

/// What a session's listeners may know of its level. Every session has it from its start on, as custom data.
struct LevelInfo : KorvaneModules::LevelAbstractions::ICustomLevelSessionData {
    int HumanLevelNumber = 0;
    std::string LevelFilename;
    std::string FlowContext;
    /// Played by the loop after the last level: a win takes it off the loop and is no progress.
    bool IsLooping = false;
    int DatabaseRevision = 0;
};

/// Describes the level of every session that starts, and tells analytics how the session goes.
class LevelAnalyticsLogger {
public:
    LevelAnalyticsLogger(KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<INextLevelProxyGetter> nextLevelProxyGetter,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics, Ref<EOC::EndOfContentLoop> endOfContentLoop);

private:
    void OnSessionStarted(const Ref<KorvaneModules::LevelAbstractions::ILevelSessionData>& session);
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session) const;

    const Ref<INextLevelProxyGetter> nextLevelProxyGetter;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<EOC::EndOfContentLoop> endOfContentLoop;
    Subscription sessionStarted;
    Subscription finalResult;
    Subscription attemptStarted;
    Subscription continued;
};

class LevelEventsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    LevelEventsSystem(const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<INextLevelProxyGetter>& nextLevelProxyGetter,
        const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics,
        const Ref<EOC::EndOfContentLoop>& endOfContentLoop);

    static void Describe(TypeDescription<LevelEventsSystem>& type);

private:
    LevelAnalyticsLogger logger;
};

} // namespace Client::Quarlow
