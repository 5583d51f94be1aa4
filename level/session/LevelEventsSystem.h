#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"

#include <string>

namespace KorvaneModules::Analytics::Interfaces {
class IAnalytics;
}

namespace Client::Quarlow {

/// What a session's listeners may know of its level. Every session has it from its start on, as custom data.
struct LevelInfo : KorvaneModules::LevelAbstractions::ICustomLevelSessionData {
    int HumanLevelNumber = 0;
    std::string LevelFilename;
    std::string FlowContext;
    /// Played by the loop after the last level: a win takes it off the loop and is no progress.
    bool IsLooping = false;
    int DatabaseRevision = 0;

    /// One on the player's way through the game, and neither a replay nor of that loop.
    bool IsMainLevel() const;
};

/// Describes the level of every session that starts, and tells analytics how the session goes.
class LevelAnalyticsLogger {
public:
    LevelAnalyticsLogger(KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

private:
    static void DescribeLevel(const Ref<KorvaneModules::LevelAbstractions::ILevelSessionData>& session);
    void OnFinalResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session) const;

    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    Subscription sessionStarted;
    Subscription finalResult;
    Subscription attemptStarted;
    Subscription continued;
};

class LevelEventsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    LevelEventsSystem(const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics);

    static void Describe(TypeDescription<LevelEventsSystem>& type);

private:
    LevelAnalyticsLogger logger;
};

} // namespace Client::Quarlow
