/*
 * Declares the builder of the analytics service and the system that owns the result. The builder
 * only stores what it is given; the service comes to life in Build, and its end is tied to the
 * destructor of the system.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/transport/ICrashService.h"
#include "analytics/transport/KorvaneAnalyticsSettings.h"
#include "composition/ISystemBuilder.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::Analytics {

/// The service ends with it, and so with the container, whoever else still holds it.
struct KorvaneAnalyticsSystem final : Foundation::ISystem {
    ~KorvaneAnalyticsSystem() override;

    // Empty until Build sets it. Others see only the interface, while the destructor looks for the
    // concrete service behind it.
    Ref<Interfaces::IAnalytics> analytics;

    static void Describe(TypeDescription<KorvaneAnalyticsSystem>& type);
};

/// Makes the analytics service, and logs the events that begin its first session.
class KorvaneAnalyticsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    KorvaneAnalyticsSystemBuilder(Ref<ICrashService> crashService,
        Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents,
        Ref<InstallIdentification::IInstallId> installId,
        Ref<KorvaneAnalyticsConfiguration> korvaneAnalyticsConfiguration,
        Ref<KorvaneAnalyticsData> korvaneAnalyticsData);

    // Each call makes another service and logs the start events again, so one start needs just one
    // call.
    Ref<Foundation::ISystem> Build() override;
    // Has to match what Build makes, as its return type shows only the base.
    Engine::TypeId GetSystemType() const override { return typeid(KorvaneAnalyticsSystem); }

    static void Describe(TypeDescription<KorvaneAnalyticsSystemBuilder>& type);

private:
    const Ref<ICrashService> crashService;
    const Ref<ApplicationLifeCycle::IApplicationLifeCycleEvents> applicationLifeCycleEvents;
    const Ref<InstallIdentification::IInstallId> installId;
    // Read during Build, so the tuned values have to be in place by then.
    const Ref<KorvaneAnalyticsConfiguration> tuning;
    const Ref<KorvaneAnalyticsData> data;
};

} // namespace KorvaneModules::Analytics
