#pragma once

#include "analytics/events/AnalyticsConfiguration.h"
#include "analytics/events/DefaultParameterFactory.h"
#include "analytics/state/internal/GlobalStateEventIdRepository.h"
#include "analytics/state/internal/NormalEventValidator.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// What ties an event to the state in which it was logged.
struct GlobalStateEventIdsParameterFactory {
    Ref<GlobalStateBucketRepository> buckets;
    Ref<GlobalStateEventIdRepository> ids;

    /// For each bucket the hash of its id, under the name of its event.
    std::vector<Parameter> CreateForNormalEvent() const;
    /// None: the events of the buckets can't go out before the device is registered.
    std::vector<Parameter> CreateForUnregisteredDeviceEvent() const { return {}; }
};

/// Turns event objects into records.
class NormalEventFactory {
public:
    NormalEventFactory(Ref<IParameterValueRepository> parameterValues, Ref<NormalEventValidator> validator,
        Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered,
        GlobalStateEventIdsParameterFactory bucketIds, Ref<IDefaultParameterFactory> defaultParameters,
        const ApplicationData& application);

    Event BuildEventData(const Engine::AnyRef& eventObject, double eventTimestamp, int64_t sessionId) const;

private:
    const Ref<IParameterValueRepository> parameterValues;
    const Ref<NormalEventValidator> validator;
    const Ref<Analytics::IsUnregisteredDeviceEventSpecification> isUnregistered;
    const GlobalStateEventIdsParameterFactory bucketIds;
    const Ref<IDefaultParameterFactory> defaultParameters;
    const std::vector<Parameter> deviceFacts; // in place of the buckets, while the device is unregistered
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
