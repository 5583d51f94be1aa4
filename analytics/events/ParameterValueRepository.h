#pragma once

#include "analytics/events/EventDefinitionRepository.h"
#include "analytics/events/internal/EventClass.h"

#include <unordered_map>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Reads event objects through their definitions.
class IParameterValueRepository {
public:
    virtual ~IParameterValueRepository() = default;

    /// Throws for a class that is no registered event.
    virtual const std::string& GetEventName(Engine::TypeId eventType) const = 0;
    /// Those of the class before those of its bases; none for an object that is no event.
    virtual std::vector<EventDefinitionParameter> GetParameters(const Engine::AnyRef& eventObject) const = 0;
};

/// The parameters of one event class.
class ParameterCollection {
public:
    ParameterCollection(std::string eventName, Ref<EventDefinition> eventDefinition);

    const std::string& EventName() const { return eventName; }
    void AddProperties(const std::vector<ParameterProperty>& added);
    /// Throws for a parameter that the definition doesn't describe.
    std::vector<EventDefinitionParameter> GetParameters(const Engine::AnyRef& eventObject) const;

private:
    std::string eventName;
    Ref<EventDefinition> eventDefinition;
    std::vector<ParameterProperty> properties;
};

class ParameterValueRepository final : public IParameterValueRepository {
public:
    /// Looks at every event class, and throws for one without a definition.
    ParameterValueRepository(const ReflectionUtilities::IAssembliesScanner& assembliesScanner,
        const IEventDefinitionRepository& eventDefinitionRepository);

    const std::string& GetEventName(Engine::TypeId eventType) const override;
    std::vector<EventDefinitionParameter> GetParameters(const Engine::AnyRef& eventObject) const override;

private:
    std::unordered_map<Engine::TypeId, ParameterCollection> collections;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
