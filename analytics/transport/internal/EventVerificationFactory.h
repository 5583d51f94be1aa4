#pragma once

#include "analytics/transport/internal/CollectorLoadBalancer.h"
#include "analytics/transport/internal/IEventCountLogger.h"
#include "analytics/transport/internal/Sender.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Makes the count loggers, and adds the balancer of each to the list.
class EventVerificationFactory {
public:
    using CountLogger = Ref<Analytics::EventVerification::IEventCountLogger>;

    EventVerificationFactory(
        Analytics::CollectorLoadBalancing::CollectorLoadBalancers& balancers, Analytics::Sender sender);

    /// Gives the loggers of production and staging as one. Staging counts only for a device of its sample.
    CountLogger Create();
    CountLogger CreateForStaging() { return CreateEventVerificationSystem(Analytics::CollectorEnvironment::Staging()); }
    CountLogger CreateForProduction()
    {
        return CreateEventVerificationSystem(Analytics::CollectorEnvironment::Production());
    }

private:
    CountLogger CreateEventVerificationSystem(const Analytics::CollectorEnvironment& environment);

    Analytics::CollectorLoadBalancing::CollectorLoadBalancers& balancers;
    const Analytics::Sender sender;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
