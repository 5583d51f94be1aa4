#pragma once

#include <optional>
#include <string>

// What the type registry knows of an event class. `EventSchema` writes them.

namespace KorvaneAnalytics {

/// Makes a class an event. Each has exactly one, its own or that of a base.
struct EventAttribute {
    /// Under which it is sent, in lowerCamelCase.
    std::string EventName;
    bool ValidationRequired = true;
};

} // namespace KorvaneAnalytics

namespace KorvaneModules::Analytics::Events {

/// The event may be logged before the device has an install id.
struct UnregisteredDeviceEventAttribute { };

} // namespace KorvaneModules::Analytics::Events

namespace KorvaneModules::KorvaneAnalyticsModule {

struct EventCategoryAttribute {
    std::string Category;
};

struct EventDescriptionAttribute {
    std::string Description;
};

/// Why the event last changed, who changed it and who asked for it.
struct EventChangeReasonAttribute {
    /// Throws when one is blank.
    EventChangeReasonAttribute(std::string reason, std::string developer, std::string stakeholder);

    std::string Reason;
    std::string Developer;
    std::string Stakeholder;
};

struct EventPropertyDescriptionAttribute {
    std::string Description;
};

struct PersonalDataAttribute { };

/// Those of one parameter, kept with the class that declares it.
struct EventPropertyAttributes {
    std::string ParameterName;
    EventPropertyDescriptionAttribute Description;
    std::optional<PersonalDataAttribute> PersonalData;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
