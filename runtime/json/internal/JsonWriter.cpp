/*
 * Turns a `JsonValue` into JSON text by recursion, appending everything to the one string `out`.
 * `Write` picks the form by the type that the value holds, and tables and lists call it again for
 * what they contain. They also count `depth`, from which `BreakLine` takes the indentation.
 * `WriteText` copies the plain start of a text and leaves the rest to `WriteEscaped`. `Take` moves
 * the result out, so it belongs at the end.
 */
#include "runtime/json/internal/JsonWriter.h"

#include "engine/text/Text.h"
#include "runtime/json/internal/SurrogateHalves.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

namespace KorvaneModules::JSON {

namespace {

constexpr bool IsPlain(char character)
{
    return character >= 0x20 && character <= 0x7E && character != '"' && character != '\\';
}

constexpr auto PlainCharacters = [] {
    std::array<bool, 256> plain{};
    // Bytes from 128 on stay false and so reach `WriteEscaped`, which keeps the output ASCII.
    for (int i = 0; i < 128; ++i)
        plain[static_cast<size_t>(i)] = IsPlain(static_cast<char>(i));
    return plain;
}();

/// The letter behind the backslash, 0 when the character has none.
constexpr char ShortEscape(char character)
{
    switch (character) {
    case '"':
    case '\\':
        return character;
    case '\b':
        return 'b';
    case '\f':
        return 'f';
    case '\n':
        return 'n';
    case '\r':
        return 'r';
    case '\t':
        return 't';
    default:
        return 0;
    }
}

void AppendUnit(std::string& out, char16_t unit)
{
    constexpr char Digits[] = "0123456789abcdef";
    const char escape[] = {
        '\\', 'u', Digits[unit >> 12], Digits[unit >> 8 & 15], Digits[unit >> 4 & 15], Digits[unit & 15]};
    out.append(escape, sizeof escape);
}

void AppendWhole(std::string& out, int64_t number)
{
    // Just enough for the smallest number, a minus and 19 digits. `to_chars` adds no terminator.
    char digits[20];
    out.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
}

} // namespace

JsonWriter::JsonWriter(bool prettyPrint, int indent, std::string buffer)
    : out(std::move(buffer))
    , prettyPrint(prettyPrint)
    , indent(indent)
{
    // Drops the old content; the capacity normally stays for reuse.
    out.clear();
}

void JsonWriter::AppendNumber(double number)
{
    // JSON has no form for infinity and NaN, so they are written as 0.
    if (!std::isfinite(number))
        number = 0.0;
    constexpr double ExponentLimit = 1e15;
    const bool isMinusZero = number == 0.0 && std::signbit(number);
    // Whole numbers of up to 15 digits go the short way, 5.0 as `5`. Minus zero may not, since the
    // cast would drop its sign; it comes out as `-0` below.
    if (std::abs(number) < ExponentLimit && number == std::trunc(number) && !isMinusZero) {
        AppendWhole(out, static_cast<int64_t>(number));
        return;
    }
    char text[32];
    // Fifteen digits turn 0.30000000000000004 into `0.3`, so not every double reads back the same.
    // The longest results, such as `-1.23456789012345e-308`, take 22 characters.
    char* const end = std::to_chars(text, text + sizeof text, number, std::chars_format::general, 15).ptr;
    std::replace(text, end, 'e', 'E');
    out.append(text, end);
}

void JsonWriter::Write(const JsonValue& value)
{
    // What matches no branch is written as null. An `int64_t` goes past `AppendNumber`, whose 15
    // digits would round large ones.
    if (const std::string* text = value.As<std::string>())
        WriteText(*text);
    else if (const double* number = value.As<double>())
        AppendNumber(*number);
    else if (const JsonTable* table = value.As<JsonTable>())
        Write(*table);
    else if (const JsonList* list = value.As<JsonList>())
        Write(*list);
    else if (const bool* flag = value.As<bool>())
        out += *flag ? "true" : "false";
    else if (const int64_t* whole = value.As<int64_t>())
        AppendWhole(out, *whole);
    else if (const float* single = value.As<float>())
        AppendNumber(*single);
    else
        out += "null";
}

void JsonWriter::Write(const JsonTable& table)
{
    out += '{';
    ++depth;
    bool isFirst = true;
    for (const auto& [key, value] : table) {
        if (!isFirst)
            out += ',';
        isFirst = false;
        BreakLine();
        WriteText(key);
        out += ':';
        if (prettyPrint)
            out += ' ';
        Write(value);
    }
    // Lowered before the break, so the closing brace lines up with the line that opened the table.
    --depth;
    // Unlike an empty list, an empty table gets a line break between its braces when `prettyPrint`
    // is set.
    BreakLine();
    out += '}';
}

void JsonWriter::Write(const JsonList& list)
{
    out += '[';
    ++depth;
    bool isFirst = true;
    for (const JsonValue& value : list) {
        if (!isFirst)
            out += ',';
        isFirst = false;
        BreakLine();
        Write(value);
    }
    --depth;
    if (!list.empty())
        BreakLine();
    out += ']';
}

void JsonWriter::BreakLine()
{
    if (!prettyPrint)
        return;
    out += '\n';
    // A negative indent would otherwise become a huge count as `size_t`.
    out.append(static_cast<size_t>(std::max(0, depth * indent)), ' ');
}

void JsonWriter::WriteText(std::string_view text)
{
    out += '"';
    const auto isPlain = [](char character) { return PlainCharacters[static_cast<uint8_t>(character)]; };
    // Of `ab"c` the first two characters are copied at once and `"c` goes to `WriteEscaped`.
    const size_t plain = static_cast<size_t>(std::find_if_not(text.begin(), text.end(), isPlain) - text.begin());
    out.append(text.substr(0, plain));
    if (plain < text.size())
        WriteEscaped(text.substr(plain));
    out += '"';
}

void JsonWriter::WriteEscaped(std::string_view text)
{
    for (size_t position = 0; position < text.size();) {
        const char character = text[position];
        if (PlainCharacters[static_cast<uint8_t>(character)]) {
            out += character;
            ++position;
        } else if (const char letter = ShortEscape(character)) {
            out += '\\';
            out += letter;
            ++position;
        } else if (const char16_t half = SurrogateHalfAt(text.substr(position))) {
            // A lone half is tested for before `TakeCharacter` gets to decode it, and goes out as
            // its own escape.
            AppendUnit(out, half);
            position += SurrogateHalfLength;
        } else {
            std::string_view rest = text.substr(position);
            const char32_t unicode = Engine::Text::TakeCharacter(rest);
            // `TakeCharacter` shortens `rest`, so what remains tells the new position.
            position = text.size() - rest.size();
            if (unicode > 0xFFFF) {
                // 0x1F600 gives 0xD800 + (0xF600 >> 10) = 0xD83D, then 0xDC00 + 0x200 = 0xDE00.
                // The low half needs no subtraction, as 0x10000 has no bits in the mask.
                AppendUnit(out, static_cast<char16_t>(0xD800 + ((unicode - 0x10000) >> 10)));
                AppendUnit(out, static_cast<char16_t>(0xDC00 + (unicode & 0x3FF)));
            } else {
                AppendUnit(out, static_cast<char16_t>(unicode));
            }
        }
    }
}

} // namespace KorvaneModules::JSON
