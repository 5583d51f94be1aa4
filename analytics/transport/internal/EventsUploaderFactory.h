#pragma once

#include "analytics/state/internal/IsUnregisteredDeviceEventSpecification.h"
#include "analytics/transport/internal/IEventsUploader.h"
#include "analytics/transport/internal/Sender.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Makes the four uploaders, for production and staging and for registered and unregistered devices, and what leads
/// each event to those that it belongs to.
class EventsUploaderFactory {
public:
    EventsUploaderFactory(Analytics::Sender sender, Ref<IEventDefinitionRepository> definitions,
        Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered);

    /// All four as one.
    Ref<Analytics::IEventsUploader> Create() const;
    /// The two of one environment as one.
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
