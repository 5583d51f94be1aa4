#include "level/session/LevelEventsSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/session/ILevelSessionRunner.h"
#include "meta/levelflow/EndOfContentLoop.h"

namespace Client::Quarlow {

using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::LevelSessionRunner::ILevelSessionDataAccess;

LevelAnalyticsLogger::LevelAnalyticsLogger(ILevelSessionEvents& levelSessionEvents,
    Ref<INextLevelProxyGetter> nextLevelProxyGetter, Ref<EOC::EndOfContentLoop> endOfContentLoop)
    : nextLevelProxyGetter(std::move(nextLevelProxyGetter))
    , endOfContentLoop(std::move(endOfContentLoop))
    , sessionStarted(levelSessionEvents.SessionStarted().Subscribe(
          [this](const Ref<ILevelSessionData>& session) { OnSessionStarted(session); }))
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

LevelEventsSystem::LevelEventsSystem(const Ref<ILevelSessionEvents>& levelSessionEvents,
    const Ref<INextLevelProxyGetter>& nextLevelProxyGetter, const Ref<EOC::EndOfContentLoop>& endOfContentLoop)
    : logger(*levelSessionEvents, nextLevelProxyGetter, endOfContentLoop)
{
}

void LevelEventsSystem::Describe(TypeDescription<LevelEventsSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelSessionEvents, INextLevelProxyGetter, EOC::EndOfContentLoop>(
            "levelSessionEvents", "nextLevelProxyGetter", "endOfContentLoop");
}

} // namespace Client::Quarlow
