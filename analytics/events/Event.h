#pragma once

#include "analytics/events/ParameterValue.h"

#include <string>
#include <vector>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The name of a parameter.
using ParameterId = std::string;

struct Parameter {
    ParameterId Id;
    ParameterValue Value;
    std::optional<ParameterValueType> ValueType;

    /// "Amount=5"
    std::string ToString() const { return Id + "=" + ToText(Value); }
};

/// One event on its way out.
struct Event {
    std::string Name;
    /// By their own names; they get those of the wire when the event is stored. Some may have no value.
    std::vector<Parameter> EncodedParameters;
    /// Those that every event of its kind has.
    std::vector<Parameter> DefaultParameters;

    /// The name and the encoded parameters that have a value, in one line: `gameItemUsed GameItemId="Coin" Amount=5`
    std::string ToString() const;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
