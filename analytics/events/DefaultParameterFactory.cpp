#include "analytics/events/DefaultParameterFactory.h"

#include "analytics/events/Constants.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

DefaultParameterFactory::DefaultParameterFactory(Ref<IEventDefinitionRepository> eventDefinitionRepository)
    : eventDefinitionRepository(std::move(eventDefinitionRepository))
{
}

std::vector<Parameter> DefaultParameterFactory::GetDefaultParametersForNormalEvent(
    const std::string& eventName, double eventTimestamp, int64_t sessionId) const
{
    const Ref<EventDefinition> definition = eventDefinitionRepository->GetEventDefinition(eventName);
    return {
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_NAME, eventName, ParameterValueType::String},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP, eventTimestamp, ParameterValueType::Double},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH, definition->Hash, ParameterValueType::String},
        {Constants::DEFAULT_EVENT_PARAMETER_SESSION_ID, sessionId, ParameterValueType::Int64},
    };
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
