#pragma once

#include "analytics/events/AnalyticsConfiguration.h"
#include "analytics/events/IAnalytics.h"
#include "analytics/transport/MainThreadDispatcher.h"

namespace KorvaneModules {
namespace ApplicationLifeCycle {
class IApplicationLifeCycleEvents;
}
namespace InstallIdentification {
class IInstallId;
}
namespace KorvaneAnalyticsModule {
struct AnalyticsComposition;
}
} // namespace KorvaneModules

namespace KorvaneAnalytics {

/// The analytics service: keeps every event on the device, with the state of device and player beside it, until a
/// collector has it. See docs/events.md. Made and ended on the main thread; any thread may log.
class KorvaneAnalytics final : public KorvaneModules::Analytics::Interfaces::IAnalytics {
public:
    using LoggedEvent = KorvaneModules::KorvaneAnalyticsModule::Event;

    /// Begins a session. One that is made while there is an `Instance` takes no part in anything.
    KorvaneAnalytics(Engine::Ref<KorvaneModules::InstallIdentification::IInstallId> installId,
        const AnalyticsConfiguration& analyticsConfiguration,
        const Engine::Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>&
            applicationLifeCycleEvents);
    ~KorvaneAnalytics() override;

    /// Null while there is none.
    static KorvaneAnalytics* Instance();
    /// The device's id as the service that was made last has stored it; empty when there never was one.
    static std::string LastUserId();

    /// Events of the boot are raised when it is over.
    Engine::Event<const LoggedEvent&>& EventLogged() override { return eventLogged; }
    void LogEvent(const Engine::AnyRef& eventObject) override;
    void Register(Engine::Ref<KorvaneModules::KorvaneAnalyticsModule::IStatefulParameter> statefulParameter) override;
    void RegisterDecorator(Engine::Ref<KorvaneModules::Analytics::Interfaces::IEventDecorator<>> decorator) override;

    /// Those that end the previous session and begin this one.
    void LogDefaultEvents(bool coldBooted, const std::string& lastUserId = {});
    void Initialize() { LogDefaultEvents(true, LastUserId()); }
    void NewSession();
    int64_t GetCurrentSessionId() const;
    int64_t GetPreviousSessionId() const;
    void HandleApplicationPause(bool pauseStatus);

    /// Lets go of everything, since features that hold the service are held by their parameters. Later events are
    /// dropped.
    void End();

private:
    void LogOnMainThread(const Engine::AnyRef& eventObject);
    void LogUnregisteredStart();
    void RememberUserId() const;

    const Engine::Ref<KorvaneModules::InstallIdentification::IInstallId> installId;
    const int32_t sessionRefreshIntervalMinutes;
    const MainThreadDispatcher dispatcher = MainThreadDispatcher::Create();
    Engine::Ref<KorvaneModules::KorvaneAnalyticsModule::AnalyticsComposition> parts; // none: it takes no part
    Engine::Handle<Engine::SceneObject> lifecycle;
    Engine::Event<const LoggedEvent&> eventLogged;
    Engine::Subscription broadcast;
};

} // namespace KorvaneAnalytics
