/*
 * Wires up the reporting of progression to external analytics. Build creates a logger on the
 * client's milestones and registers three kinds of progression events with it: generic,
 * parameterized and time based. All three are given the same external analytics, and the finished
 * system owns the logger.
 */
#include "analytics/external/ExternalAnalyticsProgressionEventsSystemBuilder.h"

#include "analytics/external/internal/ProgressionEvents.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ExternalAnalyticsProgressionEvents {

using Configuration::IConfigurationGetterFactory;
using ExternalAnalytics::IExternalAnalytics;
using InstallTimeTracking::IInstallTime;

void ExternalAnalyticsProgressionEventsSystem::Describe(TypeDescription<ExternalAnalyticsProgressionEventsSystem>& type)
{
    // No Gives here, unlike in ExternalAnalyticsSystem: the logger stays internal.
    type.Is<Foundation::ISystem>();
}

ExternalAnalyticsProgressionEventsSystemBuilder::ExternalAnalyticsProgressionEventsSystemBuilder(
    Ref<IClientProgressionEvents> clientProgressionEvents, Ref<IExternalAnalytics> externalAnalytics,
    Ref<IInstallTime> installTime, Ref<IConfigurationGetterFactory> configurationGetterFactory)
    : clientProgressionEvents(std::move(clientProgressionEvents))
    , externalAnalytics(std::move(externalAnalytics))
    , installTime(std::move(installTime))
    , configurationGetterFactory(std::move(configurationGetterFactory))
{
}

// Leaves the builder's members as they are, so another call would build a second system with a
// logger of its own.
Ref<Foundation::ISystem> ExternalAnalyticsProgressionEventsSystemBuilder::Build()
{
    // One result, shared by the logger and the two kinds that depend on the config; the generic
    // kind gets none.
    const auto config = configurationGetterFactory->GetConfiguration<ExternalAnalyticsProgressionEventsConfig>();
    const auto system = MakeRef<ExternalAnalyticsProgressionEventsSystem>();
    // Passes the events object itself and not its Ref, so this argument gives the logger no share
    // in the ownership.
    system->logger = MakeRef<ExternalAnalyticsProgressionEventsLogger>(*clientProgressionEvents, config);
    system->logger->RegisterProgressionEvent(MakeRef<ProgressionEventsGeneric>(externalAnalytics));
    system->logger->RegisterProgressionEvent(MakeRef<ProgressionEventsParameterized>(externalAnalytics, config));
    // The only kind that gets the install time, from which the 24 hours of the config are counted.
    system->logger->RegisterProgressionEvent(
        MakeRef<ProgressionEventsTimeBased>(externalAnalytics, installTime, config));
    return system;
}

void ExternalAnalyticsProgressionEventsSystemBuilder::Describe(
    TypeDescription<ExternalAnalyticsProgressionEventsSystemBuilder>& type)
{
    // Types and names keep the constructor's order, so a new dependency has to be added in all
    // three places.
    type.Is<Foundation::ISystemBuilder>()
        .Built<IClientProgressionEvents, IExternalAnalytics, IInstallTime, IConfigurationGetterFactory>(
            "clientProgressionEvents", "externalAnalytics", "installTime", "configurationGetterFactory");
}

} // namespace KorvaneModules::ExternalAnalyticsProgressionEvents
