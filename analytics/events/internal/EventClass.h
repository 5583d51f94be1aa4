#pragma once

#include "analytics/events/EventAttributes.h"
#include "analytics/events/ParameterValue.h"
#include "runtime/types/AssembliesScanner.h"

#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// A field of an event class that holds a parameter.
struct ParameterProperty {
    /// The class that declares it.
    const Engine::TypeInfo* owner;
    const Engine::TypeInfo::Member* field;
    ParameterValueType valueType;
    bool isRequired;
    ParameterValue (*read)(const void* box);

    const std::string& Name() const { return field->name; }
    ParameterValue GetValue(const Engine::AnyRef& eventObject) const;
    /// Null when the class says nothing about it.
    const EventPropertyAttributes* Attributes() const;
};

/// What the type registry knows of one event.
struct EventClass {
    /// Those of the game and its packages, in the order of registration.
    static std::vector<EventClass> All(const ReflectionUtilities::IAssembliesScanner& scanner);

    /// Throws unless it has exactly one name, and when two of its parameters share one.
    explicit EventClass(ReflectionUtilities::Type type);

    ReflectionUtilities::Type type;
    ::KorvaneAnalytics::EventAttribute attribute;
    /// Its own first, then those of its base, and so on.
    std::vector<ParameterProperty> properties;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
