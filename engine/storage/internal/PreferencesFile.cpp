#include "engine/storage/internal/PreferencesFile.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <cstdio>
#include <utility>

namespace Engine {

namespace {

constexpr std::string_view FirstLine = "preferences 1";
constexpr std::string_view LastWord = "end";
constexpr char Separator = '\t';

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

std::string ToLine(const std::string& key, const PreferenceValue& value)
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
    return kind + Separator + Escape(key) + Separator + written + "\n";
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

} // namespace

PreferencesFile::PreferencesFile(std::string path)
    : path(std::move(path))
{
}

PreferenceValues PreferencesFile::Read()
{
    if (!Files::Exists(path))
        return {};
    std::string reason = "it is damaged";
    try {
        const std::vector<uint8_t> bytes = Files::ReadBytes(path);
        if (auto values = FromText({reinterpret_cast<const char*>(bytes.data()), bytes.size()}))
            return std::move(*values);
    } catch (const FileError& error) {
        reason = error.what();
    }
    const std::string aside = path + ".damaged";
    if (std::rename(path.c_str(), aside.c_str()) == 0)
        Log::Error("The preferences could not be read and begin anew: {}. The old file is kept as {}", reason, aside);
    else
        Log::Error("The preferences could not be read and begin anew: {}", reason);
    return {};
}

bool PreferencesFile::Write(const PreferenceValues& values, uint64_t revision)
{
    const Lock lock(mutex);
    if (isClosed || revision <= safeRevision)
        return true;
    try {
        Files::WriteText(path, ToText(values), Files::Readers::OwnerOnly);
    } catch (const FileError& error) {
        if (!std::exchange(lastWriteFailed, true))
            Log::Error("The preferences could not be written, which is tried again: {}", error.what());
        return false;
    }
    if (std::exchange(lastWriteFailed, false))
        Log::Plain("The preferences are written again");
    safeRevision = revision;
    return true;
}

std::string PreferencesFile::ToText(const PreferenceValues& values)
{
    std::string text = std::string(FirstLine) + "\n";
    for (const auto& [key, value] : values)
        text += ToLine(key, value);
    return text.append(LastWord) + Separator + std::to_string(values.Count()) + "\n";
}

std::optional<PreferenceValues> PreferencesFile::FromText(std::string_view text)
{
    std::vector<std::string> lines = Text::Split(text, '\n');
    if (lines.size() < 3 || lines.front() != FirstLine || !lines.back().empty())
        return std::nullopt;
    PreferenceValues values;
    for (size_t i = 1; i + 2 < lines.size(); ++i) {
        const std::vector<std::string> parts = Text::Split(lines[i], Separator);
        if (parts.size() != 3)
            return std::nullopt;
        const std::optional<std::string> key = Unescape(parts[1]);
        std::optional<PreferenceValue> value = ReadValue(parts[0], parts[2]);
        if (!key || !value || !values.TryAdd(*key, std::move(*value)))
            return std::nullopt;
    }
    if (lines[lines.size() - 2] != std::string(LastWord) + Separator + std::to_string(values.Count()))
        return std::nullopt;
    return values;
}

} // namespace Engine
