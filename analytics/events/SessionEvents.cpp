#include "analytics/events/SessionEvents.h"

#include "analytics/events/EventSchema.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::Analytics::Events {

using ::KorvaneAnalytics::EventSchema;

namespace {

constexpr const char* OwnCategory = "KorvaneAnalytics";
constexpr const char* StoreDescription = "The store that the app came from";

} // namespace

GameStartedEvent::GameStartedEvent(bool isFirstSession, bool coldBooted)
    : PackageName(SystemInfoHelper::BundleIdentifier())
    , IsFirstSession(isFirstSession)
    , ColdBooted(coldBooted)
    , Store(SystemInfoHelper::GetStore())
{
}

void GameStartedEvent::Describe(TypeDescription<GameStartedEvent>& type)
{
    EventSchema(type)
        .Named("gameStarted")
        .Category(OwnCategory)
        .Description("A session began: at a start, or after a long time in the background.")
        .Parameter<&GameStartedEvent::PackageName>("PackageName")
        .Parameter<&GameStartedEvent::IsFirstSession>("IsFirstSession", "The first of this installation and device id")
        .Parameter<&GameStartedEvent::ColdBooted>("ColdBooted", "False after a return from the background")
        .Parameter<&GameStartedEvent::Store>("Store", StoreDescription);
}

void GameEndedEvent::Describe(TypeDescription<GameEndedEvent>& type)
{
    EventSchema(type).Named("gameEnded").Category(OwnCategory).Description("The previous session ended.");
}

NewPlayerEvent::NewPlayerEvent()
    : Store(SystemInfoHelper::GetStore())
{
}

void NewPlayerEvent::Describe(TypeDescription<NewPlayerEvent>& type)
{
    EventSchema(type)
        .Named("newPlayer")
        .Category(OwnCategory)
        .Description("The device has no earlier session on record.")
        .Parameter<&NewPlayerEvent::Store>("Store", StoreDescription);
}

void UserIdChangedEvent::Describe(TypeDescription<UserIdChangedEvent>& type)
{
    EventSchema(type)
        .Named("userIdChanged")
        .Category(OwnCategory)
        .Description("The device has another id than in the previous run.")
        .Parameter<&UserIdChangedEvent::LastUserId>("LastUserId");
}

void GameStartedUnregisteredDevice::Describe(TypeDescription<GameStartedUnregisteredDevice>& type)
{
    using Self = GameStartedUnregisteredDevice;
    EventSchema(type)
        .Named("gameStartedUnregisteredDevice")
        .UnregisteredDevice()
        .Description("A session began while the device had no install id.")
        .Parameter<&Self::DeviceId>("DeviceId")
        .Parameter<&Self::LastSessionId>("LastSessionId", "Of the previous session without an install id")
        .Parameter<&Self::LastSessionDuration>("LastSessionDuration", "Seconds from its start to its last event")
        .Parameter<&Self::LastSessionTotalEvents>("LastSessionTotalEvents", "How many events it had");
}

void GameCrashedLastSessionEvent::Describe(TypeDescription<GameCrashedLastSessionEvent>& type)
{
    EventSchema(type)
        .Named("gameCrashedLastSession")
        .Category(OwnCategory)
        .Description("The previous session ended in a crash.")
        .Parameter<&GameCrashedLastSessionEvent::CrashedSessionId>("CrashedSessionId");
}

void RequiredParamMissing::Describe(TypeDescription<RequiredParamMissing>& type)
{
    EventSchema(type)
        .Named("requiredParamMissing")
        .Category(OwnCategory)
        .Description("An event was logged without a value for a required parameter.")
        .Parameter<&RequiredParamMissing::MissingEventName>("MissingEventName")
        .Parameter<&RequiredParamMissing::MissingParamName>("MissingParamName")
        .Parameter<&RequiredParamMissing::MissingEventType>("MissingEventType", "The name of the event's class");
}

} // namespace KorvaneModules::Analytics::Events
