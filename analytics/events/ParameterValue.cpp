/*
 * Converts between a parameter's value, its type and the spelled name of that type. All of it
 * rests on one order: the enum, `TypeNames` and the defaults run alike, and the variant follows
 * them after its leading empty alternative. A new type must take the same place in all four.
 */
#include "analytics/events/ParameterValue.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

/// In the order of `ParameterValueType`.
constexpr std::array<std::string_view, 6> TypeNames = {
    "System.String", "System.Int32", "System.Int64", "System.Double", "System.Boolean", "System.DateTime"};

// The bool has its own overload because `fmt` would write "true" and not "True".
struct TextWriter {
    std::string operator()(std::monostate) const { return {}; }
    std::string operator()(bool value) const { return value ? "True" : "False"; }
    std::string operator()(Engine::DateTime value) const { return value.ToText("MM/dd/yyyy HH:mm:ss"); }
    std::string operator()(const auto& value) const { return fmt::to_string(value); }
};

} // namespace

ParameterValueType TypeOf(const ParameterValue& value)
{
    // Index 0 is the empty value, so a string at index 1 gives 0, `String`, and a double at index
    // 4 gives 3, `Double`. Check with `HasValue` first: an empty value matches no type.
    return static_cast<ParameterValueType>(value.index() - 1);
}

ParameterValue DefaultOf(ParameterValueType type)
{
    if (type == ParameterValueType::Int64)
        throw std::invalid_argument("A parameter of the type System.Int64 has no default");
    const std::array<ParameterValue, TypeNames.size()> defaults = {
        std::string(), 0, int64_t{0}, 0.0, false, Engine::DateTime()};
    return defaults.at(static_cast<size_t>(type));
}

std::string ToText(const ParameterValue& value)
{
    return std::visit(TextWriter(), value);
}

std::string_view TypeNameOf(ParameterValueType type)
{
    return TypeNames.at(static_cast<size_t>(type));
}

std::optional<ParameterValueType> TypeNamed(std::string_view name)
{
    const auto* const found = std::ranges::find(TypeNames, name);
    if (found == TypeNames.end())
        return std::nullopt;
    return static_cast<ParameterValueType>(found - TypeNames.begin());
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
