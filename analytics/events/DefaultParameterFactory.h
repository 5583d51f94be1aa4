#pragma once

#include "analytics/events/Event.h"
#include "analytics/events/EventDefinitionRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Makes the parameters that every event of a kind has. Times are seconds since 1970.
class IDefaultParameterFactory {
public:
    virtual ~IDefaultParameterFactory() = default;

    /// Throws for an event without a definition.
    virtual std::vector<Parameter> GetDefaultParametersForNormalEvent(
        const std::string& eventName, double eventTimestamp, int64_t sessionId) const = 0;
};

class DefaultParameterFactory final : public IDefaultParameterFactory {
public:
    explicit DefaultParameterFactory(Ref<IEventDefinitionRepository> eventDefinitionRepository);

    std::vector<Parameter> GetDefaultParametersForNormalEvent(
        const std::string& eventName, double eventTimestamp, int64_t sessionId) const override;

private:
    const Ref<IEventDefinitionRepository> eventDefinitionRepository;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
