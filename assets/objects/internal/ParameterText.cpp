/*
 * Turns a loosely written parameter into a typed field. Set picks a reader by the field's kind;
 * the number readers first bring the text into plain form with PlainNumber, and SetParsed then
 * writes the result if there is one. Optional fields go through Set once more for their inner
 * type, and kinds without a reader here are decoded as JSON.
 */
#include "assets/objects/internal/ParameterText.h"

#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonField.h"

#include <cmath>
#include <utility>

using Engine::NumberText;
using Engine::Text;
using Engine::ValueKind;

namespace {

/// Without groups and currency sign, and with its sign in front: "(1,200)" and "1200-" are "-1200".
std::string PlainNumber(std::string_view written)
{
    // Trimmed last, since a currency sign taken away can leave a space at the edge.
    std::string text(Text::Trim(Text::Replace(Text::Replace(written, ",", ""), "¤", "")));
    if (text.starts_with('(') && text.ends_with(')'))
        return "-" + text.substr(1, text.size() - 2);
    if (text.ends_with('-') || text.ends_with('+'))
        return text.back() + text.substr(0, text.size() - 1);
    return text;
}

template <class Whole> std::optional<Whole> ParseWhole(const std::string& written)
{
    // Just below 2^53, up to which a double holds every whole number exactly.
    constexpr double LargestExact = 9e15;
    const std::string text = PlainNumber(written);
    // Tried first, so that long numbers keep digits a double would lose.
    std::optional<int64_t> number = NumberText::ParseInt64(text);
    const std::optional<double> general = NumberText::ParseDouble(text); // "1e3", "12.0"
    // "1e3" passes as 1000, "12.5" doesn't; NaN and infinity fail the comparison with the limit.
    if (!number && general && std::abs(*general) < LargestExact && *general == std::trunc(*general))
        number = static_cast<int64_t>(*general);
    // Refuses what the target can't hold, such as -1 for an unsigned field.
    return number && std::in_range<Whole>(*number) ? std::optional(static_cast<Whole>(*number)) : std::nullopt;
}

std::optional<bool> ParseBool(const std::string& written)
{
    const std::string text = Text::ToLower(Text::Trim(written));
    return text == "true" || text == "false" ? std::optional(text == "true") : std::nullopt;
}

/// Several names, with commas between them, are flags.
bool SetEnumeration(const Engine::ValueType& type, const std::string& text, void* field)
{
    std::optional<int64_t> number = NumberText::ParseInt64(text);
    if (!number) {
        const Engine::TypeInfo* const info = Engine::Types::Find(type.id);
        for (const std::string& name : Text::Split(text, ',')) {
            const auto* const member = info ? info->FindValue(Text::Trim(name)) : nullptr;
            if (!member)
                return false;
            // Flags of 1 and 4 give 5. An unknown name returns before the field is written.
            number = number.value_or(0) | member->number;
        }
    }
    type.setNumber(field, number.value());
    return true;
}

template <class T> bool SetParsed(const std::optional<T>& parsed, void* field)
{
    if (parsed)
        *static_cast<T*>(field) = *parsed;
    return parsed.has_value();
}

bool SetOptional(const Engine::ValueType& type, const JsonValue& value, void* field)
{
    // Read into a fresh inner value first, so that a failure leaves the optional as it was.
    const std::shared_ptr<void> inner = type.inner().create();
    if (!ParameterText::Set(type.inner(), value, inner.get()))
        return false;
    type.inner().assign(type.append(field), inner.get());
    return true;
}

} // namespace

bool ParameterText::Set(const Engine::ValueType& type, const JsonValue& value, void* field)
try {
    const std::string text = value.ToText();
    switch (type.kind) {
    case ValueKind::Text:
        return SetParsed(std::optional(text), field);
    case ValueKind::Int32:
        return SetParsed(ParseWhole<int32_t>(text), field);
    case ValueKind::UInt32:
        return SetParsed(ParseWhole<uint32_t>(text), field);
    case ValueKind::Int64:
        return SetParsed(ParseWhole<int64_t>(text), field);
    case ValueKind::Float:
        // Commas become points before PlainNumber can drop them: "1,5" is 1.5 here, while the
        // whole numbers above read "1,200" as 1200.
        return SetParsed(NumberText::ParseFloat(PlainNumber(Text::Replace(text, ",", "."))), field);
    case ValueKind::Double:
        return SetParsed(NumberText::ParseDouble(PlainNumber(Text::Replace(text, ",", "."))), field);
    case ValueKind::Bool:
        return SetParsed(ParseBool(text), field);
    case ValueKind::Enumeration:
        return SetEnumeration(type, text, field);
    case ValueKind::Optional:
        return SetOptional(type, value, field);
    default: // Dates and colours too.
        JsonField::Decode(type, value, field);
        return true;
    }
} catch (const KorvaneModules::JSON::DataError&) {
    // Decode reports a value it can't read by throwing; callers see the same false as from the
    // other readers.
    return false;
}
