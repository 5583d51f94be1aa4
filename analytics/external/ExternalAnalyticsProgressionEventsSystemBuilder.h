/*
 * Declares the builder that assembles progression reporting, and the system that holds the result.
 * The builder receives four services in its constructor and keeps them until Build, which puts a
 * new logger into a new system.
 */
#pragma once

#include "analytics/external/IClientProgressionEvents.h"
#include "analytics/external/IExternalAnalytics.h"
#include "composition/ISystemBuilder.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "services/cloud/IInstallTime.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

// A declaration is enough for the Ref below; the source file that creates the logger includes the
// header it needs.
class ExternalAnalyticsProgressionEventsLogger;

/// Gives nothing; it keeps the logger listening.
struct ExternalAnalyticsProgressionEventsSystem final : Foundation::ISystem {
    // Filled by Build. The builder keeps no reference to the logger, so this one has to.
    Ref<ExternalAnalyticsProgressionEventsLogger> logger;

    static void Describe(TypeDescription<ExternalAnalyticsProgressionEventsSystem>& type);
};

/// Reports completed levels to external analytics, where campaigns are measured by them.
class ExternalAnalyticsProgressionEventsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    ExternalAnalyticsProgressionEventsSystemBuilder(Ref<IClientProgressionEvents> clientProgressionEvents,
        Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics,
        Ref<InstallTimeTracking::IInstallTime> installTime,
        Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build creates, since Build itself returns only the base ISystem.
    Engine::TypeId GetSystemType() const override { return typeid(ExternalAnalyticsProgressionEventsSystem); }

    static void Describe(TypeDescription<ExternalAnalyticsProgressionEventsSystemBuilder>& type);

private:
    // Const like the three below, so Build can copy these references but not move them out.
    const Ref<IClientProgressionEvents> clientProgressionEvents;
    const Ref<ExternalAnalytics::IExternalAnalytics> externalAnalytics;
    const Ref<InstallTimeTracking::IInstallTime> installTime;
    const Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory;
};

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
