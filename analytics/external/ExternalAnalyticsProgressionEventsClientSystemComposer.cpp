#include "analytics/external/ExternalAnalyticsProgressionEventsClientSystemComposer.h"

#include "engine/types/TypeDescription.h"
#include "level/session/ILevelProxy.h"

namespace Client::ExternalProgressionEventsClient {

using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

namespace {

bool IsMainLevel(const KorvaneModules::LevelAbstractions::ILevelSessionData& session)
{
    return session.Context().IsFlowContextAFullMatch(LevelFlowContext::NORMAL) && !session.Level()->IsLooping();
}

class ExternalAnalyticsProgressionEventsClient final
    : public KorvaneModules::ExternalAnalyticsProgressionEvents::IClientProgressionEvents {
public:
    ExternalAnalyticsProgressionEventsClient(
        ILevelSessionEvents& sessions, const Ref<ILevelProgressionGetter>& progression)
        : finalResult(sessions.FinalResult().Subscribe([this, progression](const auto& session) {
            if (session->CompletedLevel())
                levelCompleted.Raise(
                    IsMainLevel(*session) ? session->Level()->HumanNumber() : progression->Get()->MainLevelNumber());
        }))
    {
    }

    Event<int32_t>& LevelCompleted() override { return levelCompleted; }
    Event<int32_t>& ChapterCompleted() override { return chapterCompleted; }

private:
    Event<int32_t> levelCompleted;
    Event<int32_t> chapterCompleted;
    Subscription finalResult;
};

} // namespace

ExternalAnalyticsProgressionEventsClientSystemComposer::ExternalAnalyticsProgressionEventsClientSystemComposer(
    const Ref<ILevelSessionEvents>& levelSessionEvents, const Ref<ILevelProgressionGetter>& levelProgressionGetter)
    : clientProgressionEvents(
          MakeRef<ExternalAnalyticsProgressionEventsClient>(*levelSessionEvents, levelProgressionGetter))
{
}

void ExternalAnalyticsProgressionEventsClientSystemComposer::Describe(
    TypeDescription<ExternalAnalyticsProgressionEventsClientSystemComposer>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelSessionEvents, ILevelProgressionGetter>("levelSessionEvents", "levelProgressionGetter")
        .Gives<&ExternalAnalyticsProgressionEventsClientSystemComposer::clientProgressionEvents>(
            "clientProgressionEvents");
}

} // namespace Client::ExternalProgressionEventsClient
