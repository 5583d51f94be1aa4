/*
 * Writes and reads numbers with std::to_chars and std::from_chars, so no locale takes part. The
 * float and double methods only choose a helper and its number of significant digits. Writing and
 * ParseReal both take the names of values that aren't finite from NotFinite, so those can be read
 * back. Reading trims the text first, then demands that the number uses up all the rest.
 */
#include "engine/text/NumberText.h"

#include "engine/text/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine {

namespace {

// Hides the noise of binary fractions: 0.1 + 0.2 is 0.30000000000000004 as a double, but "0.3"
// with 15 digits.
constexpr int DoubleDigits = 15;
constexpr int FloatDigits = 7;

const char* NotFinite(double value)
{
    return std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
}

template <class Number> std::string ToGeneral(Number value, int digits)
{
    if (!std::isfinite(value))
        return NotFinite(value);
    char buffer[64];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::general, digits).ptr;
    std::replace(buffer, end, 'e', 'E');
    return {buffer, end};
}

// A template, so that a float is shortened as a float: 0.1f gives "0.1", while the same value as a
// double needs "0.10000000149011612".
template <class Number> std::string ToShortest(Number value)
{
    if (!std::isfinite(value))
        return NotFinite(value);
    char buffer[64];
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    std::replace(buffer, end, 'e', 'E');
    return {buffer, end};
}

// Goes from right to left, so a comma put in doesn't move the places still to come: "1234567" gets
// one at 4, then at 1. Takes bare digits, as a sign would count as one.
void PutGroups(std::string& digits)
{
    for (size_t place = digits.size(); place > 3;)
        digits.insert(place -= 3, ",");
}

/// Rounds the significant digits, as people read the number, not its binary value: 0.15 has one decimal as "0.2".
std::string ToDecimals(double value, int significant, int decimals, bool withGroups)
{
    if (!std::isfinite(value))
        return NotFinite(value);
    char buffer[64];
    // This first rounding makes 0.15 into 1.50000000000000e-01, although the double itself lies
    // slightly below 0.15.
    const auto end =
        std::to_chars(buffer, buffer + sizeof buffer, std::abs(value), std::chars_format::scientific, significant - 1)
            .ptr;
    const char* const exponentMark = std::find(buffer, end, 'e');
    int exponent = 0;
    // from_chars accepts a minus sign but no plus sign, so a plus must be skipped.
    std::from_chars(exponentMark + (exponentMark[1] == '+' ? 2 : 1), end, exponent);

    std::string digits; // all of them, before and after the point
    std::copy_if(
        static_cast<const char*>(buffer), exponentMark, std::back_inserter(digits), [](char c) { return c != '.'; });
    int whole = exponent + 1; // digits before the point
    // Puts zeros in front until one digit stands before the point: 0.05 has exponent -2, so
    // `whole` is -1 and two zeros give "005".
    if (whole < 1) {
        digits.insert(0, static_cast<size_t>(1 - whole), '0');
        whole = 1;
    }
    const auto wanted = static_cast<size_t>(whole + decimals);
    const bool roundsUp = digits.size() > wanted && digits[wanted] >= '5';
    digits.resize(wanted, '0');
    if (roundsUp) {
        // Carries through the nines: 9.96 with one decimal keeps "99", which turns into "00", gets
        // a 1 in front and, with `whole` now 2, reads "10.0".
        size_t place = wanted;
        while (place > 0 && digits[place - 1] == '9')
            digits[--place] = '0';
        if (place > 0) {
            ++digits[place - 1];
        } else {
            digits.insert(0, "1");
            ++whole;
        }
    }
    // Asked after rounding, so that -0.04 with one decimal is "0.0" and not "-0.0".
    const bool isZero = digits.find_first_not_of('0') == std::string::npos;
    std::string text = digits.substr(0, static_cast<size_t>(whole));
    if (withGroups)
        PutGroups(text);
    if (decimals > 0)
        text += "." + digits.substr(static_cast<size_t>(whole));
    return value < 0 && !isZero ? "-" + text : text;
}

/// The number without white space and plus sign; empty when there is none.
std::string_view Prepare(std::string_view text)
{
    text = Text::Trim(text);
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        // from_chars would take the minus and read "+-5" as -5; the empty text makes it fail.
        if (text.starts_with('-'))
            return {};
    }
    return text;
}

template <class Number> std::optional<Number> ParseWhole(std::string_view text)
{
    text = Prepare(text);
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Both checks are needed: "12x" gives 12 without an error, and only `end` shows the rest,
    // while overflow shows only in `error`.
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    return value;
}

/// Whether a number that fits no `Number` is too near to zero rather than too far from it.
bool IsTiny(std::string_view text)
{
    long double value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error == std::errc())
        return std::abs(value) < 1;
    // Not even a long double holds it, so the sign of the exponent decides: "1e-9999" is tiny,
    // "1e9999" isn't.
    const size_t exponent = text.find_first_of("eE");
    return exponent != std::string_view::npos && text.substr(exponent + 1).starts_with('-');
}

template <class Number> std::optional<Number> ParseReal(std::string_view text)
{
    text = Prepare(text);
    for (const Number special : {std::numeric_limits<Number>::quiet_NaN(), std::numeric_limits<Number>::infinity(),
             -std::numeric_limits<Number>::infinity()}) {
        if (text == NotFinite(special))
            return special;
    }
    // from_chars also reads "inf" and "nan" in any case; here only the exact names above count.
    if (text.find_first_not_of("0123456789+-.eE") != std::string_view::npos)
        return std::nullopt;
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (end != text.data() + text.size() || error == std::errc::invalid_argument)
        return std::nullopt;
    // As a float, "1e-60" becomes 0 and "1e60" gives none.
    if (error == std::errc::result_out_of_range)
        return IsTiny(text) ? std::optional(Number(0)) : std::nullopt;
    return value;
}

} // namespace

std::string NumberText::General(double value)
{
    return ToGeneral(value, DoubleDigits);
}

std::string NumberText::General(float value)
{
    return ToGeneral(value, FloatDigits);
}

std::string NumberText::Shortest(double value)
{
    return ToShortest(value);
}

std::string NumberText::Shortest(float value)
{
    return ToShortest(value);
}

std::string NumberText::Fixed(double value, int decimals)
{
    return ToDecimals(value, DoubleDigits, decimals, false);
}

std::string NumberText::Fixed(float value, int decimals)
{
    return ToDecimals(value, FloatDigits, decimals, false);
}

std::string NumberText::Grouped(double value, int decimals)
{
    return ToDecimals(value, DoubleDigits, decimals, true);
}

std::string NumberText::Grouped(float value, int decimals)
{
    return ToDecimals(value, FloatDigits, decimals, true);
}

std::string NumberText::Grouped(int64_t value)
{
    std::string text = Padded(value, 1);
    const bool isNegative = value < 0;
    // Without its sign, or "-123456" would become "-,123,456".
    std::string digits = text.substr(isNegative ? 1 : 0);
    PutGroups(digits);
    return isNegative ? "-" + digits : digits;
}

std::string NumberText::Padded(int64_t value, int digits)
{
    std::string text = std::to_string(value);
    const size_t first = value < 0 ? 1 : 0;
    const size_t count = text.size() - first;
    // The lower bound of 0 keeps a negative `digits` from turning into a huge size_t.
    if (count < static_cast<size_t>(std::max(digits, 0)))
        text.insert(first, static_cast<size_t>(digits) - count, '0');
    return text;
}

std::optional<int32_t> NumberText::ParseInt32(std::string_view text)
{
    return ParseWhole<int32_t>(text);
}

std::optional<int64_t> NumberText::ParseInt64(std::string_view text)
{
    return ParseWhole<int64_t>(text);
}

std::optional<float> NumberText::ParseFloat(std::string_view text)
{
    return ParseReal<float>(text);
}

std::optional<double> NumberText::ParseDouble(std::string_view text)
{
    return ParseReal<double>(text);
}

} // namespace Engine
