/*
 * Builds the analytics service from the boot data and the live tuning, and logs the events of the
 * start. Build reads the last user id, makes the service, logs the default events and then, if the
 * last session crashed, an event for that. The service is handed out through a system that ends it
 * when destroyed.
 */
#include "analytics/transport/KorvaneAnalyticsSystemBuilder.h"

#include "analytics/events/KorvaneAnalytics.h"
#include "analytics/events/SessionEvents.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Analytics {

using Service = ::KorvaneAnalytics::KorvaneAnalytics;

KorvaneAnalyticsSystem::~KorvaneAnalyticsSystem()
{
    // The field holds the interface, so it is cast back to the concrete service to reach End.
    // Another implementation fails the cast and is left alone.
    if (const Ref<Service> service = Engine::Cast<Service>(analytics))
        service->End();
}

void KorvaneAnalyticsSystem::Describe(TypeDescription<KorvaneAnalyticsSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&KorvaneAnalyticsSystem::analytics>("analytics");
}

KorvaneAnalyticsSystemBuilder::KorvaneAnalyticsSystemBuilder(Ref<ICrashService> crashService,
    Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents,
    Ref<InstallIdentification::IInstallId> installId, Ref<KorvaneAnalyticsConfiguration> korvaneAnalyticsConfiguration,
    Ref<KorvaneAnalyticsData> korvaneAnalyticsData)
    : crashService(std::move(crashService))
    , applicationLifeCycleEvents(std::move(applicationLifeCycleEvents))
    , installId(std::move(installId))
    , tuning(std::move(korvaneAnalyticsConfiguration))
    , data(std::move(korvaneAnalyticsData))
{
}

Ref<Foundation::ISystem> KorvaneAnalyticsSystemBuilder::Build()
{
    const std::string lastUserId = Service::LastUserId(); // The new service overwrites it.
    // The app id and the event count switch come from the boot data; the staging modulo and the
    // refresh interval come from the tuning, whose defaults are 0 and 60 minutes.
    const AnalyticsConfiguration configuration{
        .AppId = data->AppId,
        .DisableEventCountLogging = data->DisableEventCountLogging,
        .SendToStagingModulo = tuning->SendToStagingModulo,
        .SessionRefreshIntervalMinutes = tuning->SessionRefreshIntervalMinutes,
    };
    const auto service = MakeRef<Service>(installId, configuration, applicationLifeCycleEvents);
    service->LogDefaultEvents(true, lastUserId);
    // The crash belongs to the run before, so the event carries the previous session's id and not
    // that of the session now running.
    if (crashService->DidCrashInLastSession())
        service->LogEvent(MakeRef<Events::GameCrashedLastSessionEvent>(service->GetPreviousSessionId()));

    const auto system = MakeRef<KorvaneAnalyticsSystem>();
    system->analytics = service;
    return system;
}

void KorvaneAnalyticsSystemBuilder::Describe(TypeDescription<KorvaneAnalyticsSystemBuilder>& type)
{
    // Types and names follow the order of the constructor's parameters, so a change there has to
    // be made in both lists.
    type.Is<Foundation::ISystemBuilder>()
        .Built<ICrashService, ApplicationLifeCycle::IApplicationLifeCycleEvents, InstallIdentification::IInstallId,
            KorvaneAnalyticsConfiguration, KorvaneAnalyticsData>("crashService", "applicationLifeCycleEvents",
            "installId", "korvaneAnalyticsConfiguration", "korvaneAnalyticsData");
}

} // namespace KorvaneModules::Analytics
