/*
 * Turns a parameter into a storable record and back. The value is written as JSON text and the
 * type by its name, and when reading, the type decides how the text is decoded. Text that can't be
 * decoded gives an empty value, which ends as no parameter at all instead of an exception.
 */
#include "analytics/state/internal/PersistedParameter.h"

#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

struct RawValueWriter {
    // An empty value has no type of its own to encode. It doesn't survive the round trip, since
    // `Decode` gives nothing for a record without a value.
    std::string operator()(std::monostate) const { return "null"; }
    std::string operator()(const auto& value) const { return JsonSerializer::Encode(value); }
};

template <class T> ParameterValue ReadRawValue(const std::string& text)
try {
    const Ref<T> value = JsonSerializer::Decode<T>(text);
    // Decoding may succeed and still yield no object; that counts as an empty value too.
    return value ? ParameterValue(*value) : ParameterValue();
} catch (const JSON::DataError&) {
    return {};
}

ParameterValue ReadRawValue(const std::string& text, ParameterValueType type)
{
    switch (type) {
    case ParameterValueType::String:
        return ReadRawValue<std::string>(text);
    case ParameterValueType::Int32:
        return ReadRawValue<int32_t>(text);
    case ParameterValueType::Int64:
        return ReadRawValue<int64_t>(text);
    case ParameterValueType::Double:
        return ReadRawValue<double>(text);
    case ParameterValueType::Boolean:
        return ReadRawValue<bool>(text);
    case ParameterValueType::DateTime:
        return ReadRawValue<Engine::DateTime>(text);
    }
    // Reached only for a type that is none of the cases above.
    return {};
}

} // namespace

PersistedParameter PersistedParameter::Of(const Parameter& parameter)
{
    // The parameter must have a type: `value()` throws when there is none. An Int32 of 5 is stored
    // as the text "5" with the name of its type, and that name leads `Decode` back to the
    // `int32_t` case.
    return {std::visit(RawValueWriter(), parameter.Value), parameter.Id,
        std::string(TypeNameOf(parameter.ValueType.value()))};
}

std::optional<Parameter> PersistedParameter::Decode() const
{
    const std::optional<ParameterValueType> type = TypeNamed(ValueTypeName);
    ParameterValue value = type ? ReadRawValue(RawValue, *type) : ParameterValue();
    if (!HasValue(value))
        return std::nullopt;
    return Parameter{Id, std::move(value), type};
}

void PersistedParameter::Describe(TypeDescription<PersistedParameter>& type)
{
    // These keys are the stored format. Under other keys, records that players already have would
    // no longer be read.
    type.Json<&PersistedParameter::RawValue>("rawValue")
        .Json<&PersistedParameter::Id>("id")
        .Json<&PersistedParameter::ValueTypeName>("valueTypeName");
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
