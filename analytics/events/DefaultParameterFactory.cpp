/*
 * Builds the default parameters for global state events and for normal events. Both methods look
 * up the event's definition first, to stamp the event with the hash of its shape, and then return
 * a fresh list. The lists share name, timestamp and schema hash; the fourth entry is the bucket's
 * id hash for global state and the session id for a normal event.
 */
#include "analytics/events/DefaultParameterFactory.h"

#include "analytics/events/Constants.h"
#include "analytics/state/internal/GlobalStateEventIdRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

DefaultParameterFactory::DefaultParameterFactory(
    Ref<IEventDefinitionRepository> eventDefinitionRepository, Ref<GlobalStateEventIdRepository> bucketIds)
    : eventDefinitionRepository(std::move(eventDefinitionRepository))
    , bucketIds(std::move(bucketIds))
{
}

// A global state event carries no session id; its bucket's id tells which state it describes.
std::vector<Parameter> DefaultParameterFactory::GetDefaultParametersForGlobalStateEvent(
    const std::string& eventName, double eventTimestamp, const GlobalStateBucket& bucket) const
{
    const Ref<EventDefinition> definition = eventDefinitionRepository->GetEventDefinition(eventName);
    // Each entry states its type beside its value, so a change to a value's C++ type needs the
    // matching ParameterValueType as well.
    return {
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_NAME, eventName, ParameterValueType::String},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP, eventTimestamp, ParameterValueType::Double},
        {Constants::GLOBAL_STATE_ID_PARAMETER_NAME, bucketIds->Get(bucket).ToFarmHash(), ParameterValueType::Int64},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH, definition->Hash, ParameterValueType::String},
    };
}

std::vector<Parameter> DefaultParameterFactory::GetDefaultParametersForNormalEvent(
    const std::string& eventName, double eventTimestamp, int64_t sessionId) const
{
    // Comes before the list so that an undefined event throws before a parameter is made.
    const Ref<EventDefinition> definition = eventDefinitionRepository->GetEventDefinition(eventName);
    return {
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_NAME, eventName, ParameterValueType::String},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_TIMESTAMP, eventTimestamp, ParameterValueType::Double},
        {Constants::DEFAULT_EVENT_PARAMETER_EVENT_SCHEMA_HASH, definition->Hash, ParameterValueType::String},
        {Constants::DEFAULT_EVENT_PARAMETER_SESSION_ID, sessionId, ParameterValueType::Int64},
    };
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
