#pragma once

#include "analytics/events/ParameterValue.h"

#include <string>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// A fact about the device or the player that holds for all events. Read on the main thread while an event is logged,
/// so it must log none itself.
class IStatefulParameter {
public:
    virtual ~IStatefulParameter() = default;

    /// No value stands for the default of the type.
    virtual ParameterValue GetValue() const = 0;
    /// No two have the same.
    virtual std::string GetName() const = 0;
    virtual std::string GetDescription() const = 0;
    virtual ParameterValueType GetValueType() const = 0;
};

/// Marks a stateful parameter that goes along with the others, but whose own change isn't worth an event.
class INonTriggeringStatefulParameter {
public:
    virtual ~INonTriggeringStatefulParameter() = default;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
