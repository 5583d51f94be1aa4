#include "level/session/LevelEventsSystem.h"

#include "analytics/events/IAnalytics.h"
#include "engine/types/TypeDescription.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/session/LevelEvents.h"
#include "meta/levelflow/EndOfContentLoop.h"

namespace Client::Quarlow {

using KorvaneModules::Analytics::Interfaces::IAnalytics;
using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess;

LevelAnalyticsLogger::LevelAnalyticsLogger(ILevelSessionEvents& levelSessionEvents,
    Ref<INextLevelProxyGetter> nextLevelProxyGetter, Ref<IAnalytics> analytics,
    Ref<EOC::EndOfContentLoop> endOfContentLoop)
    : nextLevelProxyGetter(std::move(nextLevelProxyGetter))
    , analytics(std::move(analytics))
    , endOfContentLoop(std::move(endOfContentLoop))
    , sessionStarted(levelSessionEvents.SessionStarted().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnSessionStarted(session); }))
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

void LevelAnalyticsLogger::OnSessionStarted(const Ref<ILevelSessionData>& session)
{
    const Ref<QuarlowLevelProxy> level = nextLevelProxyGetter->Get();
    const auto info = MakeRef<LevelInfo>();
    info->HumanLevelNumber = level->HumanNumber();
    info->LevelFilename = level->GetLevelAsset<KorvaneModules::Quarlow::QuarlowLevel>()->Name();
    info->FlowContext = session->Context().FlowContext();
    // Replays of beaten levels are no part of the loop.
    info->IsLooping =
        session->Context().IsFlowContextAFullMatch(LevelFlowContext::NORMAL) && endOfContentLoop->IsEndOfContent();
    info->DatabaseRevision = level->LocationData()->Revision();
    Engine::Cast<ILevelSessionDataAccess>(session)->AddCustomData(info);
}

void LevelAnalyticsLogger::OnFinalResult(const ILevelSessionData& session) const
{
    using KorvaneModules::LevelSessionRunner::LevelSessionResult;
    const auto attempt = session.GetCustomData<MainLevelsAttemptCustomSessionData>();
    if (session.CompletedLevel())
        analytics->LogEvent(MakeRef<LevelCompletedEvent>(session));
    else if (attempt && attempt->Result == LevelSessionResult::AbandonedInAttempt)
        analytics->LogEvent(MakeRef<LevelAbandonedEvent>(session));
    else
        analytics->LogEvent(MakeRef<LevelFailedEvent>(session));
}

LevelEventsSystem::LevelEventsSystem(const Ref<ILevelSessionEvents>& levelSessionEvents,
    const Ref<INextLevelProxyGetter>& nextLevelProxyGetter, const Ref<IAnalytics>& analytics,
    const Ref<EOC::EndOfContentLoop>& endOfContentLoop)
    : logger(*levelSessionEvents, nextLevelProxyGetter, analytics, endOfContentLoop)
{
}

void LevelEventsSystem::Describe(TypeDescription<LevelEventsSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelSessionEvents, INextLevelProxyGetter, IAnalytics, EOC::EndOfContentLoop>(
            "levelSessionEvents", "nextLevelProxyGetter", "analytics", "endOfContentLoop");
}

} // namespace Client::Quarlow
