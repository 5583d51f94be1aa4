#pragma once

#include "analytics/events/AnalyticsConfiguration.h"
#include "analytics/events/internal/EventsLoggedBroadcaster.h"
#include "analytics/events/internal/INormalEventLogger.h"
#include "analytics/state/DecoratorRegistry.h"
#include "analytics/state/internal/SessionIdRepository.h"
#include "analytics/state/internal/StatefulRepository.h"
#include "analytics/state/internal/TimestampRepository.h"
#include "analytics/state/internal/UnregisteredDeviceSession.h"
#include "analytics/transport/internal/CollectorLoadBalancer.h"
#include "analytics/transport/internal/IEventsUploader.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Makes everything that the service works with, and keeps what the service itself talks to. The order of making
/// shows in the events: in that of their parameters, and in who hears of one first.
struct AnalyticsComposition {
    /// Throws when an event or a bucket has no definition.
    AnalyticsComposition(const AnalyticsConfiguration& configuration,
        const Ref<InstallIdentification::IInstallId>& installId,
        ApplicationLifeCycle::IApplicationLifeCycleEvents& lifeCycleEvents);

    const ApplicationData application;
    const Ref<StatefulRepository> statefulParameters = MakeRef<StatefulRepository>();
    const Ref<SessionIdRepository> sessionIds = MakeRef<SessionIdRepository>();
    const Ref<TimestampRepository> timestamps = MakeRef<TimestampRepository>();
    const Ref<Analytics::DecoratorRegistry> decorators = MakeRef<Analytics::DecoratorRegistry>();
    Analytics::CollectorLoadBalancing::CollectorLoadBalancers countCollectors;
    Ref<Analytics::IEventsUploader> uploader;
    /// The outermost link.
    Ref<INormalEventLogger> normalEventLogger;
    Ref<UnregisteredDeviceSession> unregisteredSession;
    Ref<EventsLoggedBroadcaster> broadcaster;

private:
    Subscription missingParameter;
    Subscription installIdSet;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
