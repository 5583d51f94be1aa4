#pragma once

#include "engine/text/DateTime.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// What a parameter can be sent as.
enum class ParameterValueType { String, Int32, Int64, Double, Boolean, DateTime };

/// No value, or one of a type that can be sent.
using ParameterValue = std::variant<std::monostate, std::string, int32_t, int64_t, double, bool, Engine::DateTime>;

template <class T>
concept Sendable = std::same_as<T, std::string> || std::same_as<T, int32_t> || std::same_as<T, int64_t>
    || std::same_as<T, double> || std::same_as<T, bool> || std::same_as<T, Engine::DateTime>;

inline bool HasValue(const ParameterValue& value)
{
    return !std::holds_alternative<std::monostate>(value);
}

/// Of one that has a value.
ParameterValueType TypeOf(const ParameterValue& value);
/// What stands for a stateful parameter without a value. Throws for 64-bit integers, which are ids.
ParameterValue DefaultOf(ParameterValueType type);

/// For people to read; empty for no value.
std::string ToText(const ParameterValue& value);

/// As definitions and stored records spell it: "System.Int32".
std::string_view TypeNameOf(ParameterValueType type);
/// None for a name that is no type's.
std::optional<ParameterValueType> TypeNamed(std::string_view name);

} // namespace KorvaneModules::KorvaneAnalyticsModule
