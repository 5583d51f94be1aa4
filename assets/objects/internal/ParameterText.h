#pragma once

#include "engine/types/ValueType.h"
#include "runtime/json/JsonValue.h"

/// An instantiator's parameters as people write them: numbers in any style, with a decimal comma too, "True" in any
/// case, enumerations by name or number. All else is read as JSON is.
class ParameterText {
public:
    /// False, and nothing changed, when the value doesn't fit.
    static bool Set(const Engine::ValueType& type, const JsonValue& value, void* field);
};
