/*
 * Listens to level session events and turns them into analytics events. At session start it
 * attaches a `LevelInfo` to the session; the events logged later rely on it, so that handler has
 * to run before theirs. The start of an attempt and each continue are logged directly, while the
 * final result is sorted into completed, abandoned or failed. `LevelEventsSystem` owns the logger
 * and with it the subscriptions.
 */
#include "level/session/LevelEventsSystem.h"

#include "analytics/events/IAnalytics.h"
#include "engine/types/TypeDescription.h"
#include "level/databases/QuarlowLevel.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/LevelEvents.h"

namespace Client::Quarlow {

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess;

// A context of "any" never matches, so a level whose reason is unknown is not a main level. For
// example "Normal" without looping gives true, while "completionist" or "any" gives false.
bool LevelInfo::IsMainLevel() const
{
    return !IsLooping
        && KorvaneModules::LevelAbstractions::LevelPlayingContext::IsMatch(FlowContext, LevelFlowContext::NORMAL);
}

// Three of the handlers capture `this`, so the logger must stay at its address while subscribed.
LevelAnalyticsLogger::LevelAnalyticsLogger(ILevelSessionEvents& levelSessionEvents, Ref<IAnalytics> analytics)
    : analytics(std::move(analytics))
    , sessionStarted(levelSessionEvents.SessionStarted().Subscribe(&DescribeLevel))
    , finalResult(levelSessionEvents.FinalResult().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnFinalResult(*session); }))
    , attemptStarted(levelSessionEvents.AttemptStarted().Subscribe([this](const Ref<ILevelSessionData>& session) {
        this->analytics->LogEvent(MakeRef<LevelStartedEvent>(*session));
    }))
    , continued(levelSessionEvents.Continue().Subscribe([this](const Ref<ILevelSessionData>& session) {
        this->analytics->LogEvent(MakeRef<LevelContinuedEvent>(*session));
    }))
{
}

void LevelAnalyticsLogger::DescribeLevel(const Ref<ILevelSessionData>& session)
{
    const KorvaneModules::LevelAbstractions::ILevelProxy& level = *session->Level();
    const auto info = MakeRef<LevelInfo>();
    info->HumanLevelNumber = level.HumanNumber();
    info->LevelFilename = level.GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>()->Name();
    info->FlowContext = session->Context().FlowContext();
    info->IsLooping = level.IsLooping();
    info->DatabaseRevision = level.LocationData()->Revision();
    // The session arrives through its reading interface, hence the cast to the one that adds data.
    // It takes one entry per type, so this must run once per session.
    Engine::Cast<ILevelSessionDataAccess>(session)->AddCustomData(info);
}

void LevelAnalyticsLogger::OnFinalResult(const ILevelSessionData& session) const
{
    using KorvaneModules::LevelSessionRunner::LevelSessionResult;
    // May be absent; an uncompleted session then counts as failed.
    const auto attempt = session.GetCustomData<MainLevelsAttemptCustomSessionData>();
    if (session.CompletedLevel())
        analytics->LogEvent(MakeRef<LevelCompletedEvent>(session));
    else if (attempt && attempt->Result == LevelSessionResult::AbandonedInAttempt)
        analytics->LogEvent(MakeRef<LevelAbandonedEvent>(session));
    else
        analytics->LogEvent(MakeRef<LevelFailedEvent>(session));
}

LevelEventsSystem::LevelEventsSystem(
    const Ref<ILevelSessionEvents>& levelSessionEvents, const Ref<IAnalytics>& analytics)
    : logger(*levelSessionEvents, analytics)
{
}

void LevelEventsSystem::Describe(TypeDescription<LevelEventsSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>().Built<ILevelSessionEvents, IAnalytics>(
        "levelSessionEvents", "analytics");
}

} // namespace Client::Quarlow
