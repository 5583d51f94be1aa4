/*
 * Builds the system that publishes IExternalAnalytics. It needs no other service and starts
 * without listeners; composers such as AttributionSystemComposer register theirs afterwards.
 */
#include "analytics/external/ExternalAnalyticsSystemBuilder.h"

#include "analytics/external/ExternalAnalytics.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ExternalAnalytics {

void ExternalAnalyticsSystem::Describe(TypeDescription<ExternalAnalyticsSystem>& type)
{
    // The field has the interface type, so users see IExternalAnalytics and not the class behind
    // it.
    type.Is<Foundation::ISystem>().Gives<&ExternalAnalyticsSystem::externalAnalytics>("externalAnalytics");
}

Ref<Foundation::ISystem> ExternalAnalyticsSystemBuilder::Build()
{
    auto system = MakeRef<ExternalAnalyticsSystem>();
    system->externalAnalytics = MakeRef<ExternalAnalytics>();
    return system;
}

void ExternalAnalyticsSystemBuilder::Describe(TypeDescription<ExternalAnalyticsSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::ExternalAnalytics
