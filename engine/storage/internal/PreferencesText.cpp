/*
 * Turns keyed values and their revision into text and back, and judges whether a text is whole.
 * Writing escapes each entry into one line of three fields, gives the line a checksum, and closes
 * with a revision line whose checksum covers everything above it. Reading tests that closing
 * checksum first and only then takes the entries; salvaging goes without it and keeps the lines
 * whose own checksums hold. The form without checksums runs through the same field parser, with
 * its count of entries as the test.
 */
#include "engine/storage/internal/PreferencesText.h"

#include "engine/text/Hashes.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace Engine {

namespace {

constexpr std::string_view FirstLine = "preferences 2\n";
constexpr std::string_view EarlierFirstLine = "preferences 1\n";
constexpr std::string_view LastWord = "end\t";
constexpr char Separator = '\t';
constexpr size_t ChecksumDigits = 16;

/// Each value is one line, so breaks and separators inside texts are written as signs of their own.
constexpr std::pair<char, char> Escapes[] = {{'\\', '\\'}, {'\n', 'n'}, {'\r', 'r'}, {Separator, 't'}};

std::string Escape(std::string_view text)
{
    std::string escaped;
    for (const char c : text) {
        char sign = 0;
        for (const auto& [plain, letter] : Escapes) {
            if (c == plain)
                sign = letter;
        }
        if (sign)
            escaped.append({'\\', sign});
        else
            escaped += c;
    }
    return escaped;
}

// A backslash at the very end, or one before a letter that isn't in the table, gives none for the
// whole text instead of a guess.
std::optional<std::string> Unescape(std::string_view escaped)
{
    std::string text;
    for (size_t i = 0; i < escaped.size(); ++i) {
        if (escaped[i] != '\\') {
            text += escaped[i];
            continue;
        }
        const size_t before = text.size();
        for (const auto& [plain, letter] : Escapes) {
            if (i + 1 < escaped.size() && escaped[i + 1] == letter)
                text += plain;
        }
        if (text.size() == before)
            return std::nullopt;
        ++i;
    }
    return text;
}

std::string ToFields(const std::string& key, const PreferenceValue& value)
{
    std::string kind = "text";
    std::string written;
    if (const auto* const whole = std::get_if<int32_t>(&value)) {
        kind = "int";
        written = std::to_string(*whole);
    } else if (const auto* const real = std::get_if<float>(&value)) {
        kind = "float";
        written = NumberText::Shortest(*real);
    } else {
        written = Escape(std::get<std::string>(value));
    }
    return kind + Separator + Escape(key) + Separator + written;
}

std::optional<PreferenceValue> ReadValue(std::string_view kind, std::string_view written)
{
    std::optional<PreferenceValue> value;
    if (kind == "int") {
        if (const auto whole = NumberText::ParseInt32(written))
            value = *whole;
    } else if (kind == "float") {
        if (const auto real = NumberText::ParseFloat(written))
            value = *real;
    } else if (kind == "text") {
        if (auto text = Unescape(written))
            value = std::move(*text);
    }
    return value;
}

/// Against damage only; what must not be forged is signed by whoever stores it.
std::string WithChecksum(std::string_view text)
{
    return std::string(text) + Separator + Hashes::Of(HashKind::Md5, text).substr(0, ChecksumDigits);
}

/// None when the checksum at its end is wrong.
std::optional<std::string_view> WithoutChecksum(std::string_view text)
{
    // Without a separator `rfind` gives `npos`, and the whole text is compared with itself plus a
    // checksum, which can't match. That is how the first line is passed over when lines are read
    // one by one.
    const std::string_view checked = text.substr(0, text.rfind(Separator));
    return WithChecksum(checked) == text ? std::optional(checked) : std::nullopt;
}

/// Adds nothing when they make no sense.
void ReadFields(std::string_view line, PreferenceValues& values)
{
    const std::vector<std::string> fields = Text::Split(line, Separator);
    if (fields.size() != 3)
        return;
    const std::optional<std::string> key = Unescape(fields[1]);
    std::optional<PreferenceValue> value = ReadValue(fields[0], fields[2]);
    if (key && value)
        values.Set(*key, std::move(*value));
}

// Only entries pass: the first line has no checksum, and the closing one has either lost its own
// by now or carries that of the whole text.
PreferenceValues ReadCheckedLines(std::string_view text)
{
    PreferenceValues values;
    for (const std::string& line : Text::Split(text, '\n')) {
        if (const std::optional<std::string_view> fields = WithoutChecksum(line))
            ReadFields(*fields, values);
    }
    return values;
}

// If there is no break at all, `npos + 1` is 0 and nothing is read. The first and the closing line
// have fewer than three fields, so `ReadFields` drops them.
PreferenceValues ReadEarlierLines(std::string_view text)
{
    PreferenceValues values;
    // Without its break a line may have lost the end of its value.
    for (const std::string& line : Text::Split(text.substr(0, text.rfind('\n') + 1), '\n'))
        ReadFields(line, values);
    return values;
}

std::optional<PreferencesState> ReadEarlierForm(std::string_view text)
{
    PreferenceValues values = ReadEarlierLines(text);
    // Two breaks belong to the first and the closing line, so three entries need 5. A line that
    // didn't parse, or a key that comes twice, leaves the count short, and the text isn't taken as
    // whole.
    const bool hasAllLines = static_cast<size_t>(std::ranges::count(text, '\n')) == values.Count() + 2;
    if (!hasAllLines || !text.ends_with(fmt::format("\n{}{}\n", LastWord, values.Count())))
        return std::nullopt;
    return PreferencesState{std::move(values), 0};
}

} // namespace

std::string PreferencesText::Write(const PreferencesState& state)
{
    std::string text(FirstLine);
    for (const auto& [key, value] : state.values)
        text += WithChecksum(ToFields(key, value)) + "\n";
    return WithChecksum(text.append(LastWord) + std::to_string(state.revision)) + "\n";
}

std::optional<PreferencesState> PreferencesText::Read(std::string_view text)
{
    if (text.starts_with(EarlierFirstLine))
        return ReadEarlierForm(text);
    if (!text.starts_with(FirstLine) || !text.ends_with('\n'))
        return std::nullopt;
    const std::optional<std::string_view> checked = WithoutChecksum(text.substr(0, text.size() - 1));
    if (!checked)
        return std::nullopt;
    // What is left ends in the closing line, so the last separator stands right before the
    // revision. Below 1 is turned down because 0 marks the earlier form.
    const std::optional<int64_t> revision = NumberText::ParseInt64(checked->substr(checked->rfind(Separator) + 1));
    if (!revision || *revision < 1)
        return std::nullopt;
    return PreferencesState{ReadCheckedLines(*checked), *revision};
}

PreferenceValues PreferencesText::Salvage(std::string_view text)
{
    PreferenceValues values = ReadCheckedLines(text);
    // One line with a good checksum shows the newer form even if the first line is damaged. Such a
    // text isn't read again by the earlier rules, which would let damaged values in unchecked.
    const bool hasChecksums = text.starts_with(FirstLine) || !values.IsEmpty();
    return hasChecksums ? values : ReadEarlierLines(text);
}

} // namespace Engine
