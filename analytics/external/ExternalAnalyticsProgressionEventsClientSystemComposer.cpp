/*
 * Turns the final result of a level session into a completed-level number for external progression
 * analytics. The composer creates one client object and publishes it as clientProgressionEvents.
 * That object subscribes to the sessions in its constructor, and raises levelCompleted when a
 * session was won; a lost one raises nothing.
 */
#include "analytics/external/ExternalAnalyticsProgressionEventsClientSystemComposer.h"

#include "engine/types/TypeDescription.h"
#include "level/session/LevelEventsSystem.h"

namespace Client::ExternalProgressionEventsClient {

using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

namespace {

class ExternalAnalyticsProgressionEventsClient final
    : public KorvaneModules::ExternalAnalyticsProgressionEvents::IClientProgressionEvents {
public:
    // The sessions are used only here, to subscribe, while the callback keeps its own reference to
    // the progression.
    ExternalAnalyticsProgressionEventsClient(
        ILevelSessionEvents& sessions, const Ref<ILevelProgressionGetter>& progression)
        : finalResult(sessions.FinalResult().Subscribe([this, progression](const Ref<ILevelSessionData>& session) {
            const auto level = session->GetCustomData<Quarlow::LevelInfo>();
            // A won main level with HumanLevelNumber 12 raises 12. Another won level raises the
            // player's main number, asked for at that moment: 40 when MainLevelNumber() gives 40.
            if (session->CompletedLevel())
                levelCompleted.Raise(
                    level->IsMainLevel() ? level->HumanLevelNumber : progression->Get()->MainLevelNumber());
        }))
    {
    }

    Event<int32_t>& LevelCompleted() override { return levelCompleted; }
    Event<int32_t>& ChapterCompleted() override { return chapterCompleted; }

private:
    Event<int32_t> levelCompleted;
    // Not raised in this class; it is there because the interface asks for it.
    Event<int32_t> chapterCompleted;
    // Declared after the events, which are thus constructed before the callback can run, and
    // destroyed after the subscription.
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
