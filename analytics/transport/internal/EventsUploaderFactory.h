#pragma once

#include "analytics/state/internal/IsUnregisteredDeviceEventSpecification.h"
#include "analytics/transport/internal/IEventsUploader.h"
#include "analytics/transport/internal/Sender.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Makes what stores events and sends them off. A device is registered once it has an install id; the few events that
/// may go out before that have an uploader of their own. So production and staging have two uploaders each.
class EventsUploaderFactory {
public:
    EventsUploaderFactory(Analytics::Sender sender, Ref<IEventDefinitionRepository> definitions,
        Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered);

    /// Hands each event to production and, from a few installations, to staging too.
    Ref<Analytics::IEventsUploader> Create() const;
    /// Hands each event to one of the environment's two uploaders.
    Ref<Analytics::IEventsUploader> CreateEventsUploader(const Analytics::CollectorEnvironment& environment) const;
    Ref<Analytics::IEventsUploader> CreateEventsUploaderForRegisteredDevices(
        const Analytics::CollectorEnvironment& environment) const;
    Ref<Analytics::IEventsUploader> CreateEventsUploaderForUnregisteredDevices(
        const Analytics::CollectorEnvironment& environment) const;

private:
    const Analytics::Sender sender;
    const Ref<IEventDefinitionRepository> definitions;
    const Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
