/*
 * Payloads for the analytics events of a level session. A shared base is built from the session
 * and holds the common fields, and each derived event is logged at its own point: when an attempt
 * starts, when it is continued, or when its final result is known. The completed and failed events
 * add fields of their own, while the others carry just the base.
 */
#pragma once

#include "analytics/events/EventParameters.h"
#include "level/session/ILevelSessionEvents.h"

namespace Client::Quarlow {

/// What every analytics event of a level says of its session, which must have its `LevelInfo`.
struct LevelEventBase {
    template <class T> using Required = ::KorvaneAnalytics::RequiredParam<T>;
    using Session = KorvaneModules::LevelAbstractions::ILevelSessionData;

    // `LevelAnalyticsLogger` attaches the `LevelInfo` at session start, so build events only after
    // that.
    explicit LevelEventBase(const Session& session);

    Required<std::string> LevelSessionId;
    Required<std::string> LevelType;
    Required<std::string> Difficulty;
    Required<std::string> FlowContext;
    Required<int32_t> LevelNumber;
    Required<std::string> LevelFilename;
    Required<bool> IsLooping;
    Required<int32_t> LevelDatabaseRevision;
    /// The level's time less what was left: too small once time was added, as the dashboards know.
    Required<int32_t> LevelSecondsPlayed = 0;

    static void Describe(TypeDescription<LevelEventBase>& type);
};

// Logged on `AttemptStarted`, not on `SessionStarted`: a player who leaves before the attempt
// produces none.
struct LevelStartedEvent : LevelEventBase {
    using LevelEventBase::LevelEventBase;

    static void Describe(TypeDescription<LevelStartedEvent>& type);
};

// Nothing limits this to one per session: each `Continue` that is raised logs another.
struct LevelContinuedEvent : LevelEventBase {
    using LevelEventBase::LevelEventBase;

    static void Describe(TypeDescription<LevelContinuedEvent>& type);
};

struct LevelCompletedEvent : LevelEventBase {
    explicit LevelCompletedEvent(const Session& session);

    Required<int32_t> TotalTimeInSeconds = 0;
    Required<int32_t> TimeLeftInSeconds = 0;
    Required<int32_t> HoleSizeReached = 0;
    Required<int32_t> AmountOfElementsAtLevelStart = 0;
    Required<int32_t> AmountOfElementsCollected = 0;
    Required<int32_t> CompletionPercentage = 0;

    static void Describe(TypeDescription<LevelCompletedEvent>& type);
};

// Also the fallback: logged for an uncompleted session whose attempt data is absent.
struct LevelFailedEvent : LevelEventBase {
    explicit LevelFailedEvent(const Session& session);

    Required<std::string> FailedReason;
    /// "Apple:3,Pear:1"
    Required<std::string> GoalsLeft = "";
    Required<int32_t> TotalGoalAmountLeft = 0;

    static void Describe(TypeDescription<LevelFailedEvent>& type);
};

// Covers leaving within the attempt; leaving before it logs nothing.
struct LevelAbandonedEvent : LevelEventBase {
    using LevelEventBase::LevelEventBase;

    static void Describe(TypeDescription<LevelAbandonedEvent>& type);
};

} // namespace Client::Quarlow
