/*
 * Converts texts: Base64 receipts into maps, JSON values into a short line, Unicode escapes into
 * characters, and texts into MD5 digests. A receipt is checked by its looks, decoded, stripped of
 * its decoration and then split into pairs. Filtering goes by whole characters, while limits of
 * length count UTF-16 units. No state is kept between calls.
 */
#include "runtime/tools/StringExtensions.h"

#include "engine/text/Base64.h"
#include "engine/text/Hashes.h"
#include "engine/text/Text.h"
#include "foundation/logging/Log.h"
#include "runtime/tools/LogCategory.h"

#include <charconv>
#include <fmt/format.h>
#include <stdexcept>
#include <utility>

using Engine::Text;

namespace {

// The backslash, the "u" and four digits.
constexpr size_t UnicodeEscapeLength = 6;

// The test sees whole code points, never single bytes of a character. As a plain function pointer
// it takes only lambdas that capture nothing.
std::string WithoutCharacters(std::string_view text, bool (*isUnwanted)(char32_t))
{
    std::string kept;
    while (!text.empty()) {
        if (const char32_t character = Text::TakeCharacter(text); !isUnwanted(character))
            Text::Append(kept, character);
    }
    return kept;
}

/// Its errors tell nothing of the listing, which is somebody's receipt.
std::map<std::string, std::string> ReadReceiptListing(std::string_view listing)
{
    // These characters go wherever they stand, inside values too: {"id" = "4 2";} becomes id=42;.
    const std::string bare = WithoutCharacters(
        listing, [](char32_t c) { return c == '{' || c == '}' || c == '"' || Text::IsWhiteSpace(c); });
    std::map<std::string, std::string> pairs;
    for (const std::string& piece : Text::Split(bare, ';')) {
        // Two semicolons in a row, for instance, leave an empty piece, which is no entry.
        if (piece.empty())
            continue;
        // The first "=" ends the key, so a value may hold more of them: a=b== gives "a" and "b==".
        const size_t equals = piece.find('=');
        if (equals == std::string::npos)
            throw std::invalid_argument("An entry of the listing has no \"=\"");
        // emplace leaves an existing entry as it is and reports false, which reveals the repeated
        // key.
        if (!pairs.emplace(piece.substr(0, equals), piece.substr(equals + 1)).second)
            throw std::invalid_argument("A key of the listing comes twice");
    }
    return pairs;
}

// Expects all six bytes of an escape and skips the first two. Parsing stops at the first byte that
// is no hexadecimal digit, so an end not reached means a bad escape. Four digits always fit in 16
// bits.
char16_t EscapedUnit(std::string_view escape)
{
    const char* const end = escape.data() + escape.size();
    uint16_t unit = 0;
    if (std::from_chars(escape.data() + 2, end, unit, 16).ptr != end)
        throw std::invalid_argument(fmt::format("An escape needs four hexadecimal digits: {}", escape));
    return unit;
}

} // namespace

bool StringExtensions::IsBase64String(std::string_view s)
{
    constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    s = Text::Trim(s);
    // Everything from the first byte that is no digit. Without one, the position is capped at the
    // size, since substr would throw for npos.
    const std::string_view padding = s.substr(std::min(s.find_first_not_of(Digits), s.size()));
    // "QQ==" passes with "==" as its padding; "QQ=A" fails, as "=A" isn't how "===" starts.
    return s.size() % 4 == 0 && std::string_view("===").starts_with(padding);
}

std::optional<std::map<std::string, std::string>> StringExtensions::Base64StringToDictionary(std::string_view data)
{
    using KorvaneModules::KorvaneLogging::Log;
    const auto& category = KorvaneModules::RuntimeTools::LogCategory::Instance();

    // A text that only looks like Base64 can still fail to decode; both cases end in the same
    // error, which gives the length but not the content.
    const auto bytes = IsBase64String(data) ? Engine::Base64::Decode(data) : std::nullopt;
    if (!bytes) {
        Log::Error(category, [&] {
            return fmt::format("StringExtensions::Base64StringToDictionary - Failed to Convert String. It looks like "
                               "the string is not Base64 format. Length {}",
                Text::Utf16Length(data));
        });
        return std::nullopt;
    }
    Log::Info(category, [] { return std::string("StringExtensions::Base64StringToDictionary - Decoded a receipt"); });
    // From here on a malformed listing throws; an empty result stands only for a failed decoding.
    return ReadReceiptListing(std::string(bytes->begin(), bytes->end()));
}

std::string StringExtensions::ToConcatenatedString(const JsonList& parameters, int maxLength)
{
    constexpr int RoomForDots = 4;
    std::vector<std::string> texts;
    for (const JsonValue& parameter : parameters)
        texts.push_back(parameter.ToText());
    std::string joined = Text::Join(texts, ",");
    // Checked before the room for the dots, so a short text passes even with a maxLength of 3.
    if (maxLength <= 0 || Text::Utf16Length(joined) <= static_cast<size_t>(maxLength))
        return joined;
    if (maxLength < RoomForDots)
        throw std::invalid_argument(fmt::format("A maxLength of {} leaves no room for the dots", maxLength));
    // With a maxLength of 10, at most 6 units stay, and the dots make that 9.
    return Text::Utf16Part(joined, 0, static_cast<size_t>(maxLength - RoomForDots)) + "...";
}

std::string StringExtensions::UnescapeUnicodeSequences(std::string_view input)
{
    std::string result;
    std::u16string units; // Two escapes in a row may be one character.
    for (size_t at = 0; at < input.size();) {
        if (input[at] == '\\' && IsStartOfUnicodeEscapeSequence(at, input)) {
            units += EscapedUnit(input.substr(at, UnicodeEscapeLength));
            at += UnicodeEscapeLength;
        } else {
            // The waiting units have to be written before this byte to keep the order; the
            // exchange also empties them for the next run.
            result += Text::FromUtf16(std::exchange(units, {}));
            result += input[at++];
        }
    }
    // Writes the units of escapes at the very end of the input.
    return result + Text::FromUtf16(units);
}

bool StringExtensions::IsStartOfUnicodeEscapeSequence(size_t index, std::string_view input)
{
    // The first test keeps the subtraction from wrapping below zero, and the second makes index +
    // 1 a valid position. The backslash is left to the caller and the digits to EscapedUnit.
    return index < input.size() && input.size() - index >= UnicodeEscapeLength && input[index + 1] == 'u';
}

namespace KorvaneModules::RuntimeTools {

std::string StringUtils::StripEmojis(std::string_view input)
{
    // U+1F600 goes, but a heart such as U+2764 stays.
    return WithoutCharacters(input, [](char32_t character) { return character > 0xFFFF; });
}

std::string Md5Utilities::CreateMd5(std::string_view input)
{
    std::string ascii;
    while (!input.empty()) {
        const char32_t character = Text::TakeCharacter(input);
        // A character of several bytes becomes a single "?", so the digest is that of the replaced
        // text.
        ascii += character < 0x80 ? static_cast<char>(character) : '?';
    }
    return Text::ToUpper(Engine::Hashes::Of(Engine::HashKind::Md5, ascii));
}

} // namespace KorvaneModules::RuntimeTools
