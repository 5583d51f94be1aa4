/*
 * Declares the source of default parameters as an interface with one implementation, so callers
 * can depend on the interface alone. The implementation draws on the event definitions and the
 * bucket ids it is constructed with, and its methods are const and take everything else as
 * arguments.
 */
#pragma once

#include "analytics/events/Event.h"
#include "analytics/events/EventDefinitionRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class GlobalStateEventIdRepository;
// Only referred to here, so a forward declaration is enough and this header needs no state
// headers.
struct GlobalStateBucket;

/// Makes the parameters that every event of a kind has. Times are seconds since 1970.
class IDefaultParameterFactory {
public:
    // Virtual so that an implementation can be destroyed through the interface.
    virtual ~IDefaultParameterFactory() = default;

    // Both throw for an event without a definition.
    virtual std::vector<Parameter> GetDefaultParametersForGlobalStateEvent(
        const std::string& eventName, double eventTimestamp, const GlobalStateBucket& bucket) const = 0;
    virtual std::vector<Parameter> GetDefaultParametersForNormalEvent(
        const std::string& eventName, double eventTimestamp, int64_t sessionId) const = 0;
};

class DefaultParameterFactory final : public IDefaultParameterFactory {
public:
    DefaultParameterFactory(
        Ref<IEventDefinitionRepository> eventDefinitionRepository, Ref<GlobalStateEventIdRepository> bucketIds);

    std::vector<Parameter> GetDefaultParametersForGlobalStateEvent(
        const std::string& eventName, double eventTimestamp, const GlobalStateBucket& bucket) const override;
    std::vector<Parameter> GetDefaultParametersForNormalEvent(
        const std::string& eventName, double eventTimestamp, int64_t sessionId) const override;

private:
    // Both references are fixed at construction, so one factory works with the same repositories
    // for its whole life.
    const Ref<IEventDefinitionRepository> eventDefinitionRepository;
    const Ref<GlobalStateEventIdRepository> bucketIds;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
