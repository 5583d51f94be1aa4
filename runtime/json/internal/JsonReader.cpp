/*
 * Parses JSON text by recursive descent into a `JsonValue`. `ReadValue` looks at the first
 * character and hands over to the reader of tables, lists, texts, words or numbers, and all of
 * them move the shared cursor `at`. A broken structure travels up as false, which `Read` turns
 * into a default value, while malformed numbers and escapes throw `DataError`. A failure leaves
 * the cursor, the depth and the stacks as they were at that point, so a reader is good for one
 * reading.
 */
#include "runtime/json/internal/JsonReader.h"

#include "engine/text/Text.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"
#include "runtime/json/internal/SurrogateHalves.h"

#include <array>
#include <charconv>
#include <cmath>
#include <iterator>

namespace KorvaneModules::JSON {

namespace {

using Engine::Text;

// Only gathers the run of a number. Whether the run is well formed, which `1-2` is not, shows in
// `ReadNumber`.
constexpr auto NumberCharacters = [] {
    std::array<bool, 256> characters{};
    for (const char character : std::string_view("0123456789+-.eE"))
        characters[static_cast<uint8_t>(character)] = true;
    return characters;
}();

/// Characters that a text holds as they are.
constexpr auto PlainCharacters = [] {
    std::array<bool, 256> plain{};
    // Bytes from 128 on stay false, so `ReadText` decodes them. Control characters count as plain,
    // so a raw line break in a text is accepted.
    for (int i = 0; i < 128; ++i)
        plain[static_cast<size_t>(i)] = i != '"' && i != '\\';
    return plain;
}();

/// Of a well-formed number that fits no double: whether it is too small rather than too large.
bool IsTiny(std::string_view number)
{
    int64_t exponent = 0;
    if (const size_t mark = number.find_first_of("eE"); mark != std::string_view::npos) {
        // `from_chars` takes a minus but no plus, so a plus is stepped over.
        const size_t digits = mark + (number[mark + 1] == '+' ? 2 : 1);
        const auto [rest, error] = std::from_chars(number.data() + digits, number.data() + number.size(), exponent);
        // An exponent beyond 64 bits outweighs the digits before it, so its sign decides.
        if (error == std::errc::result_out_of_range)
            return number[digits] == '-';
        number = number.substr(0, mark);
    }
    const size_t first = number.find_first_of("123456789");
    const size_t point = std::min(number.find('.'), number.size());
    if (first == std::string_view::npos)
        return true;
    // The difference tells the place of the first digit that isn't zero: 4 - 1 = 3 for `0.001`, 0
    // - 3 = -3 for `123`. So `0.001e-400` is tiny as -400 < 3, and `123e400` is not as 400 >= -3.
    // A rough answer will do, since the number is known to fit no double.
    return exponent < static_cast<int64_t>(first) - static_cast<int64_t>(point); // A sum could overflow.
}

template <class T> std::vector<T> TakeFrom(std::vector<T>& stack, size_t start)
{
    const auto first = stack.begin() + static_cast<std::ptrdiff_t>(start);
    std::vector<T> taken(std::make_move_iterator(first), std::make_move_iterator(stack.end()));
    stack.erase(first, stack.end());
    return taken;
}

} // namespace

// Only pointers are kept, so the characters must outlive the reader.
JsonReader::JsonReader(std::string_view text)
    : at(text.data())
    , end(text.data() + text.size())
{
}

JsonValue JsonReader::Read()
{
    // Whatever follows the value is not looked at. A broken text gives the same result as the word
    // `null`.
    JsonValue value;
    return ReadValue(value) ? std::move(value) : JsonValue();
}

void JsonReader::SkipSpace()
{
    while (at != end && (*at == ' ' || *at == '\n' || *at == '\t' || *at == '\r'))
        ++at;
}

void JsonReader::SkipSpaceAndCommas()
{
    // Commas count as space, so `[1,,2]` and `[1 2]` both hold 1 and 2.
    while (at != end && (*at == ' ' || *at == ',' || *at == '\n' || *at == '\t' || *at == '\r'))
        ++at;
}

bool JsonReader::ReadValue(JsonValue& value)
{
    SkipSpace();
    if (at == end)
        return false;
    switch (*at) {
    case '"':
        ++at;
        // The text is read straight into the string inside `value`, which saves a move.
        return ReadText(*(value = std::string()).As<std::string>());
    case '{':
        return ReadTable(value);
    case '[':
        return ReadList(value);
    case 't':
        value = true;
        return ReadWord("true");
    case 'f':
        value = false;
        return ReadWord("false");
    case 'n':
        // Leaves `value` alone, so callers must pass a fresh one.
        return ReadWord("null");
    default:
        // `+1` and `.5` end here as a broken structure, not as a malformed number.
        if (*at != '-' && !(*at >= '0' && *at <= '9'))
            return false;
        value = ReadNumber();
        return true;
    }
}

bool JsonReader::ReadWord(std::string_view word)
{
    if (!std::string_view(at, static_cast<size_t>(end - at)).starts_with(word))
        return false;
    at += word.size();
    return true;
}

bool JsonReader::ReadTable(JsonValue& value)
{
    // Bounds the recursion. Only success lowers the depth again, because a failure ends the whole
    // reading.
    if (++depth > JsonText::DepthLimit)
        return false;
    ++at;
    // Entries of the enclosing tables lie below `start`. In `{"a":1,"b":{"c":2}}` the inner table
    // starts at 1, takes `c` away and leaves `a`.
    const size_t start = entries.size();
    for (;;) {
        SkipSpaceAndCommas();
        if (at == end)
            return false;
        if (*at == '}')
            break;

        ++at; // Whatever stands before a key counts as its quote.
        JsonTable::Entry entry;
        if (!ReadText(entry.key))
            return false;
        SkipSpace();
        if (at == end || *at != ':')
            return false;
        ++at;
        if (!ReadValue(entry.value))
            return false;
        // Must come after the value is read: a table within it uses the same stack and has to be
        // gone from the top by now.
        entries.push_back(std::move(entry));
    }
    ++at;
    --depth;
    value = JsonTable(TakeFrom(entries, start));
    return true;
}

bool JsonReader::ReadList(JsonValue& value)
{
    if (++depth > JsonText::DepthLimit)
        return false;
    ++at;
    const size_t start = values.size();
    for (;;) {
        SkipSpaceAndCommas();
        if (at == end)
            return false;
        if (*at == ']')
            break;

        JsonValue element;
        if (!ReadValue(element))
            return false;
        values.push_back(std::move(element));
    }
    ++at;
    --depth;
    value = TakeFrom(values, start);
    return true;
}

bool JsonReader::ReadText(std::string& text)
{
    for (;;) {
        const char* const start = at;
        while (at != end && PlainCharacters[static_cast<uint8_t>(*at)])
            ++at;
        text.append(start, at);
        if (at == end)
            return false;
        if (*at == '"') {
            ++at;
            return true;
        }
        if (*at == '\\') {
            ++at;
            if (!ReadEscape(text))
                return false;
        } else {
            // The character is decoded and encoded again instead of copied, and reading goes on
            // where `rest` then begins.
            std::string_view rest(at, static_cast<size_t>(end - at));
            Text::Append(text, Text::TakeCharacter(rest));
            at = rest.data();
        }
    }
}

bool JsonReader::ReadEscape(std::string& text)
{
    if (at == end)
        return false;
    switch (const char letter = *at++) {
    case '"':
    case '\\':
    case '/':
        text += letter;
        return true;
    case 'b':
        text += '\b';
        return true;
    case 'f':
        text += '\f';
        return true;
    case 'n':
        text += '\n';
        return true;
    case 'r':
        text += '\r';
        return true;
    case 't':
        text += '\t';
        return true;
    case 'u':
        break;
    // For the bytes C3 A9 behind a backslash, `letter` is C3 and the loop steps over A9, so no
    // half character is left for `ReadText`.
    default:
        // Both are dropped; of a longer character all bytes.
        while (static_cast<uint8_t>(letter) >= 0xC0 && at != end && (static_cast<uint8_t>(*at) & 0xC0) == 0x80)
            ++at;
        return true;
    }

    constexpr std::ptrdiff_t DigitCount = 4;
    const auto readUnit = [this](char32_t& unit) {
        uint16_t number = 0;
        // `from_chars` is content with fewer digits, so its end is compared: `12G4` stops after
        // two and fails, with `at` unmoved.
        if (std::from_chars(at, at + DigitCount, number, 16).ptr != at + DigitCount)
            return false;
        unit = number;
        at += DigitCount;
        return true;
    };
    if (end - at < DigitCount)
        return false;
    char32_t unit = 0;
    if (!readUnit(unit))
        throw DataError("The text holds a \\u escape without four hexadecimal digits");
    if (!IsSurrogateHalf(unit)) {
        Text::Append(text, unit);
        return true;
    }
    // Two halves that follow each other are one character.
    if (IsHighSurrogate(unit) && end - at >= 2 + DigitCount && at[0] == '\\' && at[1] == 'u') {
        const char* const second = at;
        at += 2;
        char32_t low = 0;
        if (readUnit(low) && IsLowSurrogate(low)) {
            Text::Append(text, 0x10000 + ((unit - 0xD800) << 10) + (low - 0xDC00));
            return true;
        }
        // The second escape was no low half, so it is left to be read on its own.
        at = second;
    }
    AppendSurrogateHalf(text, unit);
    return true;
}

JsonValue JsonReader::ReadNumber()
{
    const char* const start = at;
    while (at != end && NumberCharacters[static_cast<uint8_t>(*at)])
        ++at;
    const std::string_view run(start, static_cast<size_t>(at - start));

    int64_t whole = 0;
    const auto [wholeEnd, wholeError] = std::from_chars(start, at, whole);
    const bool isWhole = wholeEnd == at && wholeError == std::errc();
    constexpr int64_t ExactLimit = int64_t(1) << 53;
    // Below 2^53 a double holds each whole number exactly. `-0` has to go on, as an integer would
    // lose its sign.
    if (isWhole && (whole != 0 || *start != '-') && whole > -ExactLimit && whole < ExactLimit)
        return static_cast<double>(whole);

    double number = 0.0;
    const auto [numberEnd, error] = std::from_chars(start, at, number);
    // Also for a number out of range `from_chars` moves to its end, so `IsTiny` sees only
    // well-formed runs.
    if (numberEnd != at)
        throw DataError("The text holds a malformed number");
    if (error == std::errc::result_out_of_range) {
        if (!IsTiny(run))
            throw DataError("The text holds a number that is too large");
        return 0.0;
    }
    // A whole number that a double can't hold exactly stays whole.
    constexpr double Int64Limit = 9223372036854775808.0;
    // 9007199254740993 would become ...992 as a double, so it is returned as `int64_t`. The limit
    // is tested first because the largest integers round up to 2^63, and casting that back is
    // undefined.
    if (isWhole && (number >= Int64Limit || static_cast<int64_t>(number) != whole))
        return whole;
    return number;
}

} // namespace KorvaneModules::JSON
