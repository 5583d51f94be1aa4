/*
 * Fills the analytics events of a level session and describes their schemas. The base constructor
 * copies what the events share from the session and its LevelInfo; the completed and failed events
 * then add results from the attempt's data, if there is any. Each Describe starts from the base's
 * description and adds the event's name and its own parameters. The events copy their values, so
 * they don't need the session afterwards.
 */
#include "level/session/LevelEvents.h"

#include "analytics/events/EventSchema.h"
#include "engine/text/Text.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/LevelEventsSystem.h"

namespace Client::Quarlow {

using ::KorvaneAnalytics::EventSchema;

namespace {

// The subtraction runs in 64 bits and only its result is narrowed. With 180 seconds in total and
// 45 left, it gives 135.
int32_t SecondsPlayed(const MainLevelsAttemptCustomSessionData& attempt)
{
    return static_cast<int32_t>(int64_t{attempt.TotalTimeInSeconds} - attempt.TimeLeftInSeconds);
}

} // namespace

LevelEventBase::LevelEventBase(const Session& session)
    : LevelSessionId(session.SessionId())
    , LevelType(session.Context().LevelType())
    , Difficulty(session.Context().Difficulty())
    , FlowContext(session.Context().FlowContext())
{
    // Read below without a check, so LevelInfo must be attached to the session, under exactly this
    // type, before an event is made from it.
    const Ref<LevelInfo> level = session.GetCustomData<LevelInfo>();
    // This is the number the level has for people, not its position in the database, which counts
    // from 0.
    LevelNumber = level->HumanLevelNumber;
    LevelFilename = level->LevelFilename;
    IsLooping = level->IsLooping;
    LevelDatabaseRevision = level->DatabaseRevision;
}

void LevelEventBase::Describe(TypeDescription<LevelEventBase>& type)
{
    using Self = LevelEventBase;
    // The base gets a category and parameters but no name, as it isn't sent under one; the
    // concrete events name themselves. Parameter names are strings apart from the C++ members, so
    // renaming a member leaves the reported name as it was.
    EventSchema(type)
        .Category("LevelPlaying")
        .Parameter<&Self::LevelSessionId>("LevelSessionId", "The level session id wrapped around a full level attempt")
        .Parameter<&Self::LevelType>("LevelType", "The type of level")
        .Parameter<&Self::Difficulty>("Difficulty", "Difficulty of the level")
        .Parameter<&Self::FlowContext>("FlowContext", "The context of which the level was played in")
        .Parameter<&Self::LevelNumber>("LevelNumber", "The level number in a given level database")
        .Parameter<&Self::LevelFilename>("LevelFilename", "The file name of the level asset")
        .Parameter<&Self::IsLooping>("IsLooping", "The level is palyed in and end of content loop")
        .Parameter<&Self::LevelDatabaseRevision>("LevelDatabaseRevision", "The revision of the level database bundle")
        .Parameter<&Self::LevelSecondsPlayed>(
            "LevelSecondsPlayed", "Active time spent in the level in seconds, not counting pauses");
}

void LevelStartedEvent::Describe(TypeDescription<LevelStartedEvent>& type)
{
    // Is links the event to its base, which is where the shared parameters are described; the same
    // holds for the events below.
    EventSchema(type.Is<LevelEventBase>())
        .Named("levelStarted")
        .Description("The level has been started from the play or retry button");
}

void LevelContinuedEvent::Describe(TypeDescription<LevelContinuedEvent>& type)
{
    // Has no parameters of its own: the shared session id is what ties a continuation to its start
    // and its end.
    EventSchema(type.Is<LevelEventBase>())
        .Named("levelContinued")
        .Description("The player continued the level after initial failure");
}

LevelCompletedEvent::LevelCompletedEvent(const Session& session)
    : LevelEventBase(session)
{
    const auto attempt = session.GetCustomData<MainLevelsAttemptCustomSessionData>();
    // Without attempt data the event still carries the shared part, and the fields below keep
    // their initial values.
    if (!attempt)
        return;
    TotalTimeInSeconds = attempt->TotalTimeInSeconds;
    TimeLeftInSeconds = attempt->TimeLeftInSeconds;
    HoleSizeReached = attempt->HoleSizeReached;
    AmountOfElementsAtLevelStart = attempt->AmountOfElementsAtLevelStart;
    AmountOfElementsCollected = attempt->AmountOfElementsCollected;
    // Taken over as the attempt reports it; nothing is computed or limited to 0-100 here.
    CompletionPercentage = attempt->CompletionPercentage;
    // The field belongs to the base, yet it is set here because the times come from the attempt's
    // data, which the base constructor doesn't read.
    LevelSecondsPlayed = SecondsPlayed(*attempt);
}

void LevelCompletedEvent::Describe(TypeDescription<LevelCompletedEvent>& type)
{
    using Self = LevelCompletedEvent;
    // Total time and time left are reported beside the seconds played, which is the difference of
    // the two.
    EventSchema(type.Is<LevelEventBase>())
        .Named("levelCompleted")
        .Description("The level has been successfully completed")
        .Parameter<&Self::TotalTimeInSeconds>("TotalTimeInSeconds", "Total time available in seconds")
        .Parameter<&Self::TimeLeftInSeconds>("TimeLeftInSeconds", "Time left in seconds when the level was completed")
        .Parameter<&Self::HoleSizeReached>("HoleSizeReached", "The size of the hole when the level was completed")
        .Parameter<&Self::AmountOfElementsAtLevelStart>(
            "AmountOfElementsAtLevelStart", "The number of elements at the start of the level")
        .Parameter<&Self::AmountOfElementsCollected>(
            "AmountOfElementsCollected", "The number of elements collected/eaten during the level")
        .Parameter<&Self::CompletionPercentage>("CompletionPercentage",
            "How many valid elements were collected as a percentage (0-100) of total valid elements in the level");
}

LevelFailedEvent::LevelFailedEvent(const Session& session)
    : LevelEventBase(session)
{
    const auto attempt = session.GetCustomData<MainLevelsAttemptCustomSessionData>();
    // As for a completed level, missing attempt data leaves just the shared part filled.
    if (!attempt)
        return;
    std::vector<std::string> goals;
    int32_t total = 0;
    // Goals are listed and summed in one pass: 3 left of "a" and 2 of "b" give "a:3,b:2" and a
    // total of 5. With no goals left, the list is empty and the total 0.
    for (const auto& [id, amount] : attempt->GoalsLeft) {
        goals.push_back(id + ":" + std::to_string(amount));
        total += amount;
    }
    FailedReason = attempt->FailedReason;
    GoalsLeft = Engine::Text::Join(goals, ",");
    TotalGoalAmountLeft = total;
    LevelSecondsPlayed = SecondsPlayed(*attempt);
}

void LevelFailedEvent::Describe(TypeDescription<LevelFailedEvent>& type)
{
    using Self = LevelFailedEvent;
    // Other than a completed level, a failed one reports no separate total time and time left,
    // only the seconds played from the base.
    EventSchema(type.Is<LevelEventBase>())
        .Named("levelFailed")
        .Description("The level attempt failed")
        .Parameter<&Self::FailedReason>("FailedReason", "The reason the player failed the level")
        .Parameter<&Self::GoalsLeft>("GoalsLeft", "Comma separated list of goals that were not completed")
        .Parameter<&Self::TotalGoalAmountLeft>("TotalGoalAmountLeft", "The total amount of goals left to complete");
}

void LevelAbandonedEvent::Describe(TypeDescription<LevelAbandonedEvent>& type)
{
    // Describes no result, since the player left before there was one; the shared parameters still
    // tell which level and session it was.
    EventSchema(type.Is<LevelEventBase>())
        .Named("levelAbandoned")
        .Description("The level was abandoned by the player before a final state was concluded.");
}

} // namespace Client::Quarlow
