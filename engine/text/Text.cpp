/*
 * Walks through UTF-8 text one character at a time and offers comparison, case, UTF-16 units and
 * trimming on top of that. TakeCharacter is the only decoder and Append the only encoder, and both
 * put U+FFFD in place of what is no valid character, so the other methods needn't check for
 * damage. Character classes and case beyond ASCII come from ICU. Split, Join and Replace work on
 * plain bytes instead and leave damaged ones as they are.
 */
#include "engine/text/Text.h"

#include <algorithm>
#include <unicode/uchar.h>

namespace Engine {

namespace {

constexpr char32_t Replacement = 0xFFFD;

bool IsHighSurrogate(char32_t unit)
{
    return unit >= 0xD800 && unit < 0xDC00;
}

bool IsLowSurrogate(char32_t unit)
{
    return unit >= 0xDC00 && unit < 0xE000;
}

size_t UnitsOf(char32_t character)
{
    return character > 0xFFFF ? 2 : 1;
}

UChar32 ToIcu(char32_t character)
{
    return static_cast<UChar32>(character);
}

// Orders two characters as their UTF-16 units would be: U+1F600 begins with 0xD83D and so comes
// before U+FF01, although its number is higher.
int CompareByUnits(char32_t a, char32_t b)
{
    // Beyond U+FFFF a character begins with a surrogate, which lies below U+E000.
    if ((a > 0xFFFF) != (b > 0xFFFF))
        return a > 0xFFFF ? (b >= 0xE000 ? -1 : 1) : (a >= 0xE000 ? 1 : -1);
    return a < b ? -1 : a > b;
}

/// A few letters of other alphabets have a partner in ASCII, like the dotless "i". No key may change through them.
char32_t UnlessAscii(UChar32 converted, char32_t original)
{
    return converted < 0x80 ? original : static_cast<char32_t>(converted);
}

template <class Convert> int CompareBy(std::string_view a, std::string_view b, const Convert& convert)
{
    while (!a.empty() && !b.empty()) {
        const int order = CompareByUnits(convert(Text::TakeCharacter(a)), convert(Text::TakeCharacter(b)));
        if (order != 0)
            return order;
    }
    // One text has run out with no difference found, so the one with something left is the
    // greater; 0 when both are at their end.
    return static_cast<int>(!a.empty()) - static_cast<int>(!b.empty());
}

template <class Convert> std::string ConvertEach(std::string_view text, const Convert& convert)
{
    std::string converted;
    // Only a first guess: a damaged byte grows to the three bytes of U+FFFD, and a converted
    // letter may take more bytes than before.
    converted.reserve(text.size());
    while (!text.empty())
        Text::Append(converted, convert(Text::TakeCharacter(text)));
    return converted;
}

} // namespace

char32_t Text::TakeCharacter(std::string_view& rest)
{
    const auto first = static_cast<unsigned char>(rest.front());
    // Only the first byte goes before the checks. Each early return thus leaves the bytes after it
    // to be read anew, and a loop over `rest` always comes to its end.
    rest.remove_prefix(1);
    if (first < 0x80)
        return first;
    const size_t following = first >= 0xF0 && first < 0xF5 ? 3 : first >= 0xE0 ? 2 : 1;
    // 0x80 to 0xBF can't begin a character, 0xC0 and 0xC1 could only begin needlessly long forms,
    // and from 0xF5 on the value would exceed U+10FFFF.
    if (first < 0xC2 || first >= 0xF5 || rest.size() < following)
        return Replacement;
    // Keeps the value bits of the first byte, five, four or three of them. For E2 82 AC that is 2,
    // and six bits from each following byte make it 0x82, then 0x20AC.
    char32_t character = first & (0x3Fu >> following);
    for (size_t i = 0; i < following; ++i) {
        const auto next = static_cast<unsigned char>(rest[i]);
        if ((next & 0xC0) != 0x80)
            return Replacement;
        character = character << 6 | (next & 0x3F);
    }
    // The least value that needs so many following bytes; a smaller one was written too long, as
    // "/" in E0 80 AF.
    constexpr char32_t Least[] = {0, 0x80, 0x800, 0x10000};
    if (character < Least[following] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000))
        return Replacement;
    rest.remove_prefix(following);
    return character;
}

void Text::Append(std::string& text, char32_t character)
{
    // Must capture by reference, since `character` may still be replaced below.
    const auto following = [&](int shift) { text += static_cast<char>(0x80 | ((character >> shift) & 0x3F)); };
    if (character > 0x10FFFF || (character >= 0xD800 && character < 0xE000))
        character = Replacement;
    if (character < 0x80) {
        text += static_cast<char>(character);
    } else if (character < 0x800) {
        text += static_cast<char>(0xC0 | character >> 6);
        following(0);
    } else if (character < 0x10000) {
        text += static_cast<char>(0xE0 | character >> 12);
        following(6);
        following(0);
    } else {
        text += static_cast<char>(0xF0 | character >> 18);
        following(12);
        following(6);
        following(0);
    }
}

std::u16string Text::ToUtf16(std::string_view text)
{
    std::u16string units;
    // Enough for any text, as no character has more UTF-16 units than UTF-8 bytes.
    units.reserve(text.size());
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        if (character > 0xFFFF) {
            // The 20 bits above 0x10000 are shared out, ten to each unit: U+1F600 leaves 0xF600,
            // which gives 0xD83D and 0xDE00.
            units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
            units += static_cast<char16_t>(0xDC00 + ((character - 0x10000) & 0x3FF));
        } else {
            units += static_cast<char16_t>(character);
        }
    }
    return units;
}

std::string Text::FromUtf16(std::u16string_view units)
{
    std::string text;
    text.reserve(units.size());
    for (size_t i = 0; i < units.size(); ++i) {
        if (IsHighSurrogate(units[i]) && i + 1 < units.size() && IsLowSurrogate(units[i + 1])) {
            Append(text, 0x10000 + ((char32_t(units[i]) - 0xD800) << 10) + (char32_t(units[i + 1]) - 0xDC00));
            ++i;
        } else {
            // A surrogate without its partner ends up here too, and Append turns it into U+FFFD.
            Append(text, units[i]);
        }
    }
    return text;
}

size_t Text::Utf16Length(std::string_view text)
{
    size_t length = 0;
    while (!text.empty())
        length += UnitsOf(TakeCharacter(text));
    return length;
}

std::string Text::Utf16Part(std::string_view text, size_t first, size_t count)
{
    const std::u16string units = ToUtf16(text);
    // substr throws when `first` lies beyond the end, hence the check; a `count` that is too large
    // is simply cut.
    return first < units.size() ? FromUtf16(std::u16string_view(units).substr(first, count)) : "";
}

int Text::Compare(std::string_view a, std::string_view b)
{
    return CompareBy(a, b, [](char32_t character) { return character; });
}

int Text::CompareIgnoringCase(std::string_view a, std::string_view b)
{
    // Upper case decides where the signs between "Z" and "a" go: "a" counts as 0x41 and comes
    // before "_", 0x5F.
    return CompareBy(a, b, [](char32_t character) { return ToUpper(character); });
}

std::string Text::ToUpper(std::string_view text)
{
    return ConvertEach(text, [](char32_t character) { return ToUpper(character); });
}

std::string Text::ToLower(std::string_view text)
{
    return ConvertEach(text, [](char32_t character) { return ToLower(character); });
}

char32_t Text::ToUpper(char32_t character)
{
    // ASCII must be settled here, because UnlessAscii would hand back "a" unchanged on seeing the
    // ASCII result "A".
    if (character < 0x80)
        return character >= 'a' && character <= 'z' ? character - 32 : character;
    return UnlessAscii(u_toupper(ToIcu(character)), character);
}

char32_t Text::ToLower(char32_t character)
{
    if (character < 0x80)
        return character >= 'A' && character <= 'Z' ? character + 32 : character;
    return UnlessAscii(u_tolower(ToIcu(character)), character);
}

bool Text::IsLetter(char32_t character)
{
    return u_isalpha(ToIcu(character));
}

bool Text::IsDigit(char32_t character)
{
    return u_isdigit(ToIcu(character));
}

bool Text::IsMark(char32_t character)
{
    // Marks that take up space of their own, or enclose the character, are other categories in ICU
    // and don't count.
    return u_charType(ToIcu(character)) == U_NON_SPACING_MARK;
}

bool Text::IsConnector(char32_t character)
{
    return u_charType(ToIcu(character)) == U_CONNECTOR_PUNCTUATION;
}

bool Text::IsWhiteSpace(char32_t character)
{
    return u_isUWhiteSpace(ToIcu(character));
}

std::string_view Text::Trim(std::string_view text)
{
    size_t begin = text.size(); // of what is not white
    size_t end = 0;
    // UTF-8 is decoded forwards only, so the whole text is walked: the first character that isn't
    // white sets `begin`, and each one moves `end` behind itself. For " 5 " that gives 1 and 2.
    // `end` stays 0 only when there is none.
    for (std::string_view rest = text; !rest.empty();) {
        const size_t at = text.size() - rest.size();
        if (IsWhiteSpace(TakeCharacter(rest)))
            continue;
        begin = std::min(begin, at);
        end = text.size() - rest.size();
    }
    return end == 0 ? std::string_view() : text.substr(begin, end - begin);
}

std::vector<std::string> Text::Split(std::string_view text, char separator)
{
    std::vector<std::string> parts;
    while (true) {
        const size_t end = text.find(separator);
        // Without another separator `end` is npos, and substr takes all the rest. So "a," gives
        // "a" and an empty part, and an empty text one empty part.
        parts.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos)
            return parts;
        text.remove_prefix(end + 1);
    }
}

std::string Text::Join(const std::vector<std::string>& parts, std::string_view separator)
{
    std::string text;
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i > 0)
            text += separator;
        text += parts[i];
    }
    return text;
}

std::string Text::Replace(std::string_view text, std::string_view what, std::string_view by)
{
    std::string replaced;
    // An empty `what` would be found at place 0 forever, so the text then stays as it is. What was
    // put in isn't searched again: "a" by "aa" comes to an end.
    while (!what.empty()) {
        const size_t place = text.find(what);
        if (place == std::string_view::npos)
            break;
        replaced += text.substr(0, place);
        replaced += by;
        text.remove_prefix(place + what.size());
    }
    return replaced.append(text);
}

} // namespace Engine
