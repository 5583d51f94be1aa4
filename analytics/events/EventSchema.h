#pragma once

#include "analytics/events/EventAttributes.h"
#include "analytics/events/EventParameters.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneAnalytics {

/// The words with which an event class describes itself; see docs/events.md.
///
///     EventSchema(type).Named("levelStarted").Parameter<&LevelStartedEvent::Level>("Level", "From 1");
template <class T> class EventSchema {
public:
    explicit EventSchema(Engine::TypeDescription<T>& type)
        : type(type)
    {
    }

    /// Left out by a base that only gives parameters to the events derived from it.
    EventSchema& Named(std::string eventName, bool validationRequired = true)
    {
        return With(EventAttribute{std::move(eventName), validationRequired});
    }
    EventSchema& Category(std::string category)
    {
        return With(KorvaneModules::KorvaneAnalyticsModule::EventCategoryAttribute{std::move(category)});
    }
    EventSchema& Description(std::string description)
    {
        return With(KorvaneModules::KorvaneAnalyticsModule::EventDescriptionAttribute{std::move(description)});
    }
    EventSchema& ChangeReason(std::string reason, std::string developer, std::string stakeholder)
    {
        return With(KorvaneModules::KorvaneAnalyticsModule::EventChangeReasonAttribute(
            std::move(reason), std::move(developer), std::move(stakeholder)));
    }
    EventSchema& UnregisteredDevice()
    {
        return With(KorvaneModules::Analytics::Events::UnregisteredDeviceEventAttribute());
    }

    /// The order gives the names on the wire, so new ones go last.
    template <auto Field> EventSchema& Parameter(std::string name, std::string description = {})
    {
        return Add<Field>({std::move(name), {std::move(description)}, std::nullopt});
    }
    /// One that tells something about the person.
    template <auto Field> EventSchema& PersonalParameter(std::string name, std::string description = {})
    {
        return Add<Field>({std::move(name), {std::move(description)},
            KorvaneModules::KorvaneAnalyticsModule::PersonalDataAttribute()});
    }

private:
    template <auto Field> EventSchema& Add(KorvaneModules::KorvaneAnalyticsModule::EventPropertyAttributes attributes)
    {
        static_assert(
            requires(T event) { (event.*Field).paramValue; }, "A parameter is a RequiredParam or an OptionalParam");
        type.template Stored<Field>(attributes.ParameterName);
        return With(std::move(attributes));
    }
    template <class Attribute> EventSchema& With(Attribute attribute)
    {
        type.Attribute(std::move(attribute));
        return *this;
    }

    Engine::TypeDescription<T>& type;
};

} // namespace KorvaneAnalytics
