#include "analytics/events/ParameterValueRepository.h"

#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

ParameterCollection::ParameterCollection(std::string eventName, Ref<EventDefinition> eventDefinition)
    : eventName(std::move(eventName))
    , eventDefinition(std::move(eventDefinition))
{
}

void ParameterCollection::AddProperties(const std::vector<ParameterProperty>& added)
{
    properties.insert(properties.end(), added.begin(), added.end());
}

std::vector<EventDefinitionParameter> ParameterCollection::GetParameters(const Engine::AnyRef& eventObject) const
{
    std::vector<EventDefinitionParameter> parameters;
    parameters.reserve(properties.size());
    for (const ParameterProperty& property : properties) {
        const ParameterInfo* const info = eventDefinition->GetParameter(property.Name());
        if (!info)
            throw std::runtime_error("The definition of " + eventName + " lacks the parameter " + property.Name());
        parameters.push_back(
            {info->ParameterName, info->Required, property.GetValue(eventObject), info->ParameterType()});
    }
    return parameters;
}

ParameterValueRepository::ParameterValueRepository(const ReflectionUtilities::IAssembliesScanner& assembliesScanner,
    const IEventDefinitionRepository& eventDefinitionRepository)
{
    for (const EventClass& eventClass : EventClass::All(assembliesScanner)) {
        const std::string& name = eventClass.attribute.EventName;
        ParameterCollection collection(name, eventDefinitionRepository.GetEventDefinition(name));
        collection.AddProperties(eventClass.properties);
        collections.insert_or_assign(eventClass.type.Info().id, std::move(collection));
    }
}

const std::string& ParameterValueRepository::GetEventName(Engine::TypeId eventType) const
{
    const auto found = collections.find(eventType);
    if (found == collections.end())
        throw std::runtime_error("No event definition for " + Engine::SimpleTypeName(eventType));
    return found->second.EventName();
}

std::vector<EventDefinitionParameter> ParameterValueRepository::GetParameters(const Engine::AnyRef& eventObject) const
{
    const auto found = collections.find(eventObject.Type());
    if (found == collections.end())
        return {};
    return found->second.GetParameters(eventObject);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
