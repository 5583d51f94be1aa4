/*
 * Converts single values to and from JSON nodes. FindValueEncoder picks one shared encoder by the
 * kind or the identity of a type; callers hand it plain addresses, and the Encoder template casts
 * them before it calls the typed pair of functions. Several decoders throw DataError for a node
 * that doesn't fit, but some forgive: null is 0 for int64_t and double and an empty table for
 * JsonTable, while unreadable int32_t or colour text becomes zero.
 */
#include "runtime/json/internal/ValueEncoders.h"

#include "engine/math/Color.h"
#include "engine/text/DateTime.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/json/JsonException.h"

#include <cmath>
#include <limits>

namespace KorvaneModules::JSON {

namespace {

using Engine::Color;
using Engine::DateTime;

/// Turns the typed functions of an encoder into those that take addresses.
template <class T> class Encoder : public IEncoder {
public:
    // The cast is unchecked: the address must be that of a live T, so an encoder may only be used
    // with the type it was found for.
    JsonValue Encode(const void* value) const final { return EncodeValue(*static_cast<const T*>(value)); }
    // The new value is complete before it is assigned, so a decoder that throws leaves the old one
    // untouched.
    void Decode(const JsonValue& node, void* value) const final { *static_cast<T*>(value) = DecodeValue(node); }

protected:
    virtual JsonValue EncodeValue(const T& value) const = 0;
    virtual T DecodeValue(const JsonValue& node) const = 0;
};

/// To the nearest whole number, halves to even.
template <class T> T Round(double number)
{
    // Halves go to even only in the default floating-point rounding mode, which nearbyint follows:
    // 2.5 gives 2 and 3.5 gives 4.
    const double rounded = std::nearbyint(number);
    // The upper limit of 64 bits is no double; the next power of two is, for every width.
    const double limit = std::ldexp(1.0, std::numeric_limits<T>::digits);
    // Written as a negation so that NaN, for which both comparisons are false, is refused too. The
    // check comes after rounding and before the cast, which would be undefined out of range. For
    // int32_t the limit is 2147483648: 2147483647.4 rounds down and passes, 2147483647.5 rounds up
    // to the limit and throws.
    if (!(rounded >= static_cast<double>(std::numeric_limits<T>::min()) && rounded < limit))
        throw DataError("The number is out of range");
    return static_cast<T>(rounded);
}

class StringEncoder final : public Encoder<std::string> {
    JsonValue EncodeValue(const std::string& value) const override { return value; }
    std::string DecodeValue(const JsonValue& node) const override { return node.ToText(); }
};

class BoolEncoder final : public Encoder<bool> {
    JsonValue EncodeValue(const bool& value) const override { return value; }
    bool DecodeValue(const JsonValue& node) const override
    {
        if (const bool* flag = node.As<bool>())
            return *flag;
        throw DataError("The value is no boolean");
    }
};

class IntEncoder final : public Encoder<int32_t> {
    JsonValue EncodeValue(const int32_t& value) const override { return value; }
    int32_t DecodeValue(const JsonValue& node) const override
    {
        if (const double* number = node.As<double>())
            return Round<int32_t>(*number);
        // Numbers sent as text are accepted here, and text that can't be parsed counts as 0
        // instead of throwing.
        if (const std::string* text = node.As<std::string>())
            return Engine::NumberText::ParseInt32(*text).value_or(0);
        throw DataError("The value is no 32-bit number");
    }
};

class UIntEncoder final : public Encoder<uint32_t> {
    JsonValue EncodeValue(const uint32_t& value) const override { return value; }
    uint32_t DecodeValue(const JsonValue& node) const override
    {
        if (const double* number = node.As<double>())
            return Round<uint32_t>(*number);
        throw DataError("The value is no 32-bit number");
    }
};

class LongEncoder final : public Encoder<int64_t> {
    JsonValue EncodeValue(const int64_t& value) const override { return value; }
    int64_t DecodeValue(const JsonValue& node) const override
    {
        if (const double* number = node.As<double>())
            return Round<int64_t>(*number);
        // Returned without a detour through double, which has 53 bits of precision:
        // 9007199254740993 would come back as 9007199254740992.
        if (const int64_t* number = node.As<int64_t>())
            return *number;
        if (node.IsNull())
            return 0;
        throw DataError("The value is no whole number");
    }
};

class FloatEncoder final : public Encoder<float> {
    // JSON has no form for NaN and the infinities, so they are written as 0 and can't be told from
    // a real 0 afterwards.
    JsonValue EncodeValue(const float& value) const override { return std::isfinite(value) ? value : 0.0f; }
    float DecodeValue(const JsonValue& node) const override
    {
        if (const float* number = node.As<float>())
            return *number;
        if (const double* number = node.As<double>())
            return static_cast<float>(*number);
        throw DataError("The value is no number");
    }
};

class DoubleEncoder final : public Encoder<double> {
    JsonValue EncodeValue(const double& value) const override { return std::isfinite(value) ? value : 0.0; }
    double DecodeValue(const JsonValue& node) const override
    {
        if (const std::optional<double> number = node.Number())
            return *number;
        if (node.IsNull())
            return 0.0;
        throw DataError("The value is no number");
    }
};

class ColorEncoder final : public Encoder<Color> {
    JsonValue EncodeValue(const Color& color) const override
    {
        // Only NaN is replaced here; an infinite channel goes on to ToHex as it is.
        const auto number = [](float channel) { return std::isnan(channel) ? 0.0f : channel; };
        return Color{number(color.r), number(color.g), number(color.b), number(color.a)}.ToHex();
    }
    Color DecodeValue(const JsonValue& node) const override
    {
        if (node.IsNull())
            throw DataError("The value is no colour");
        const std::string digits = Engine::Text::Replace(Engine::Text::Replace(node.ToText(), "0x", ""), "#", "");
        // At most eight digits count, two for each of four channels, and the rest is cut off.
        // "#FF8800" arrives here as "FF8800". Text that FromHex can't read gives zero in all four
        // channels, whereas null has already thrown.
        return Color::FromHex(std::string_view(digits).substr(0, 8)).value_or(Color{0.0f, 0.0f, 0.0f, 0.0f});
    }
};

class DateTimeEncoder final : public Encoder<DateTime> {
    // The pattern has no fraction and no zone, so a value that is written and read again keeps
    // whole seconds only.
    JsonValue EncodeValue(const DateTime& value) const override { return value.ToText("MM/dd/yyyy HH:mm:ss"); }
    DateTime DecodeValue(const JsonValue& node) const override
    {
        const std::string text = node.ToText();
        // Each day form is tried with every time form, ten patterns in all, and the first match
        // wins. Dates with slashes are read month first, so 3/4/2024 is 4 March. The day is a
        // std::string so that the time pattern can be appended with +.
        for (const std::string day : {"M/d/yyyy", "yyyy-M-d"}) {
            for (const char* time : {" H:m:s.FFFFFFFFFK", "TH:m:s.FFFFFFFFFK", " H:mK", "TH:mK", "K"}) {
                if (const std::optional<DateTime> date = DateTime::Parse(Engine::Text::Trim(text), day + time))
                    return *date;
            }
        }
        throw DataError("The value is no date");
    }
};

class AnyEncoder final : public Encoder<JsonValue> {
    JsonValue EncodeValue(const JsonValue& value) const override { return value; }
    JsonValue DecodeValue(const JsonValue& node) const override { return node; }
};

class HashtableEncoder final : public Encoder<JsonTable> {
    JsonValue EncodeValue(const JsonTable& value) const override { return value; }
    JsonTable DecodeValue(const JsonValue& node) const override
    {
        if (const JsonTable* table = node.As<JsonTable>())
            return *table;
        // Null gives an empty table, so a reader can't tell it from one that was sent empty.
        if (node.IsNull())
            return {};
        throw DataError("The value is no table");
    }
};

class RawJsonValueEncoder final : public Encoder<RawJsonValue> {
    JsonValue EncodeValue(const RawJsonValue& value) const override
    {
        const JsonValue& held = value.IncomingValue;
        if (held.IsNull())
            throw JsonException("The raw value data cannot be null");
        // Single texts, numbers and booleans are refused when writing; DecodeValue makes no such
        // check of its own.
        if (!held.As<JsonTable>() && !held.As<JsonList>())
            throw JsonException("The raw value data must be a list or a table");
        return held;
    }
    RawJsonValue DecodeValue(const JsonValue& node) const override { return RawJsonValue(node); }
};

template <class T> const IEncoder* Shared()
{
    // One instance for each T, made at the first call, even if several threads ask at once. It has
    // no state and lives until the program ends, so callers may keep the pointer and must not
    // delete it.
    static const T encoder;
    return &encoder;
}

template <class... Values> const Engine::ValueType* FindAmong(Engine::TypeId type)
{
    // The pack expands to one pointer for each listed type, searched in the order of the list.
    for (const Engine::ValueType* candidate : {&Engine::ValueTypeOf<Values>()...}) {
        if (candidate->id == type)
            return candidate;
    }
    return nullptr;
}

} // namespace

const IEncoder* FindValueEncoder(const Engine::ValueType& type)
{
    using Engine::ValueKind;
    switch (type.kind) {
    case ValueKind::Text:
        return Shared<StringEncoder>();
    case ValueKind::Bool:
        return Shared<BoolEncoder>();
    case ValueKind::UInt32:
        return Shared<UIntEncoder>();
    case ValueKind::Int32:
        return Shared<IntEncoder>();
    case ValueKind::Float:
        return Shared<FloatEncoder>();
    case ValueKind::Int64:
        return Shared<LongEncoder>();
    case ValueKind::Double:
        return Shared<DoubleEncoder>();
    case ValueKind::Color:
        return Shared<ColorEncoder>();
    default:
        break;
    }
    // These four types have no case of their own above and are told apart by identity.
    if (type.id == typeid(DateTime))
        return Shared<DateTimeEncoder>();
    if (type.id == typeid(JsonTable))
        return Shared<HashtableEncoder>();
    if (type.id == typeid(JsonValue))
        return Shared<AnyEncoder>();
    if (type.id == typeid(RawJsonValue))
        return Shared<RawJsonValueEncoder>();
    return nullptr;
}

const Engine::ValueType* FindEncodedValueType(Engine::TypeId type)
{
    // Keep this list in step with FindValueEncoder: a type added only there would have an encoder
    // but couldn't be found here by its identity.
    return FindAmong<std::string, bool, uint32_t, int32_t, float, int64_t, double, Color, DateTime, JsonTable,
        JsonValue, RawJsonValue>(type);
}

} // namespace KorvaneModules::JSON
