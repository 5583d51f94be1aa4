/*
 * Takes events from any thread, brings them to the main thread and hands them to the parts that
 * log and upload them. The constructor sets up those parts and a session but logs no event;
 * `LogDefaultEvents` then logs the start events and starts an upload. A scene component reports
 * pauses, and a return to the foreground may log the start events again. `parts` doubles as the
 * switch: while it is null, events are dropped. The user id and the first-session flag are kept in
 * the player preferences.
 */
#include "analytics/events/KorvaneAnalytics.h"

#include "analytics/events/SessionEvents.h"
#include "analytics/events/internal/AnalyticsComposition.h"
#include "analytics/events/internal/LogCategory.h"
#include "analytics/events/internal/Trouble.h"
#include "analytics/state/internal/UpdateSession.h"
#include "engine/scene/Scene.h"
#include "fibers/FiberPool.h"
#include "foundation/logging/Log.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

#include <fmt/format.h>

namespace KorvaneAnalytics {

using namespace KorvaneModules;
using namespace KorvaneModules::Analytics::Events;
using namespace KorvaneModules::KorvaneAnalyticsModule;

namespace {

constexpr const char* LastUserIdName = "KorvaneAnalyticsLastUserId";
constexpr const char* IsFirstSessionName = "KorvaneAnalyticsIsFirstSession";

KorvaneAnalytics* instance = nullptr;

// True when nothing is stored yet, so a fresh install counts as a first session. `RememberUserId`
// sets the flag again for a new user id, and `LogDefaultEvents` clears it.
bool IsFirstSession()
{
    return KorvanePlayerPrefs::GetBool(IsFirstSessionName, true);
}

/// Only the scene's components hear that the game goes to the background.
class KorvaneAnalyticsLifecycle final : public Component {
public:
    void Paused(bool paused) override
    {
        // Looked up at each call, because the component can't rely on a service being there:
        // `instance` is set at the end of the constructor and cleared by `End`.
        if (instance)
            instance->HandleApplicationPause(paused);
    }
};

} // namespace

KorvaneAnalytics::KorvaneAnalytics(Ref<InstallIdentification::IInstallId> installId,
    const AnalyticsConfiguration& analyticsConfiguration,
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents)
    : installId(std::move(installId))
    , sessionRefreshIntervalMinutes(analyticsConfiguration.SessionRefreshIntervalMinutes)
{
    // Leaves `parts` null, which makes `LogEvent` drop everything. `instance` is set in the last
    // line, so a constructor that throws earlier doesn't stand in the way of the next service.
    if (instance)
        return;
    Trouble::Restart(analyticsConfiguration.RaisesErrors);
    parts = MakeRef<AnalyticsComposition>(analyticsConfiguration, this->installId, *applicationLifeCycleEvents);
    KorvaneLogging::Log::Info(LogCategory::Instance(), [&application = parts->application] {
        return fmt::format("AppId={}, VersionName={}, VersionCode={}, UserId={}", application.AppId,
            application.VersionName, application.VersionCode, application.UserId);
    });
    broadcast = parts->broadcaster->EventLogged().Subscribe([this](const LoggedEvent& event) {
        eventLogged.RaiseEach([](const auto& handler) { Trouble::Tolerate(handler); }, event);
    });
    RememberUserId();
    NewSession();

    lifecycle = Engine::Scene::Create("KorvaneAnalyticsLifecycle");
    lifecycle->KeepAcrossScenes();
    lifecycle->AddComponent<KorvaneAnalyticsLifecycle>();
    instance = this;
}

KorvaneAnalytics::~KorvaneAnalytics()
{
    End();
}

KorvaneAnalytics* KorvaneAnalytics::Instance()
{
    return instance;
}

// The constructor overwrites the stored id, so a caller that needs the one from the run before
// must read it before making the service.
std::string KorvaneAnalytics::LastUserId()
{
    return KorvanePlayerPrefs::GetString(LastUserIdName);
}

// On the main thread the event is logged before this returns. From another thread it waits in the
// dispatcher, and it is dropped if `End` comes first.
void KorvaneAnalytics::LogEvent(const Engine::AnyRef& eventObject)
{
    if (dispatcher.IsOnMainThread())
        LogOnMainThread(eventObject);
    else
        dispatcher.Enqueue([this, eventObject] { LogOnMainThread(eventObject); });
}

void KorvaneAnalytics::Register(Ref<IStatefulParameter> statefulParameter)
{
    parts->statefulParameters->Register(std::move(statefulParameter));
}

void KorvaneAnalytics::RegisterDecorator(Ref<Analytics::Interfaces::IEventDecorator<>> decorator)
{
    parts->decorators->RegisterDecorator(std::move(decorator));
}

void KorvaneAnalytics::LogDefaultEvents(bool coldBooted, const std::string& lastUserId)
{
    const double lastActive = parts->timestamps->GetPersistedLastActiveTimestamp(); // Every event moves it.
    if (!installId->IsSet())
        LogUnregisteredStart();

    // Read once, since the flag is cleared below and `GameStartedEvent` still needs the old
    // answer. Example: the id goes from "a" to "b" after an earlier session, and the caller passes
    // "a". `RememberUserId` has set the flag, so `NewPlayerEvent`, `UserIdChangedEvent` with "a"
    // and `GameStartedEvent` with true are logged, but no game-ended event.
    const bool isFirstSession = IsFirstSession();
    if (isFirstSession) {
        LogOnMainThread(MakeRef<NewPlayerEvent>());
        if (!lastUserId.empty() && lastUserId != parts->application.UserId)
            LogOnMainThread(MakeRef<UserIdChangedEvent>(lastUserId));
        KorvanePlayerPrefs::SetBool(IsFirstSessionName, false);
        KorvanePlayerPrefs::Save();
    } else {
        parts->normalEventLogger->LogGameEndedEvent(lastActive);
    }
    LogOnMainThread(MakeRef<GameStartedEvent>(isFirstSession, coldBooted));

    parts->timestamps->UpdateLastActiveTimestamp();
    FiberCtrl::Pool().Run(Analytics::UploadRun(parts->uploader), true);
}

void KorvaneAnalytics::NewSession()
{
    parts->sessionIds->NewSession();
}

int64_t KorvaneAnalytics::GetCurrentSessionId() const
{
    return parts->sessionIds->GetCurrentSessionId();
}

int64_t KorvaneAnalytics::GetPreviousSessionId() const
{
    return parts->sessionIds->GetPreviousSessionId();
}

void KorvaneAnalytics::HandleApplicationPause(bool pauseStatus)
{
    if (pauseStatus)
        return parts->timestamps->UpdateLastActiveTimestamp();

    KorvaneLogging::Log::Info(LogCategory::Instance(), [] { return "HandleApplicationPause: back in the foreground"; });
    // Done on each return to the foreground, even when the session goes on. Only a new session
    // logs the start events, and without a last user id, so no `UserIdChangedEvent` comes from
    // here.
    parts->countCollectors.Reset();
    parts->uploader->ResetCollectUrl(parts->application.UserId);
    if (UpdateSession{parts->timestamps, parts->sessionIds, sessionRefreshIntervalMinutes}.Run().IsNewSession)
        LogDefaultEvents(false);
}

void KorvaneAnalytics::End()
{
    // The check keeps a service that takes no part from clearing the `instance` of the active one
    // when it is destroyed.
    if (instance == this)
        instance = nullptr;
    Engine::Scene::Destroy(lifecycle);
    const auto ending = std::exchange(parts, nullptr); // What dies with them may still try to log.
}

void KorvaneAnalytics::LogOnMainThread(const Engine::AnyRef& eventObject)
{
    if (parts)
        Trouble::Tolerate([&] { parts->normalEventLogger->LogEvent(eventObject); });
}

void KorvaneAnalytics::LogUnregisteredStart()
{
    // Fetched before the reset, because the event reports the session that the reset ends.
    const PersistedUnregisteredDeviceSession last = parts->unregisteredSession->GetSessionInfo();
    parts->unregisteredSession->ResetSession(parts->timestamps->GetCurrentTimestamp());
    LogOnMainThread(MakeRef<GameStartedUnregisteredDevice>(
        parts->application.UserId, last.GetLastSessionId(), last.SessionDuration, last.SummedCount));
}

// The flag is set only when the id differs from the stored one and the first session is already
// over. On a fresh install the stored id is empty and differs too, but the flag still reads as
// true, so no change is reported. The new id is stored last, because the comparison and the
// message read the old one.
void KorvaneAnalytics::RememberUserId() const
{
    const std::string& userId = parts->application.UserId;
    if (LastUserId() != userId && !IsFirstSession()) {
        KorvaneLogging::Log::Info(LogCategory::Instance(),
            [&] { return fmt::format("The user id changed from {} to {}", LastUserId(), userId); });
        KorvanePlayerPrefs::SetBool(IsFirstSessionName, true);
    }
    KorvanePlayerPrefs::SetString(LastUserIdName, userId);
}

} // namespace KorvaneAnalytics
