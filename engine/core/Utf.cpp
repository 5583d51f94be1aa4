/*
 * Decodes UTF-8 strictly, encodes it, and builds both conversions to and from 16-bit units on
 * these two steps. `To16` repeats `Next` until the text is used up; `From16` joins pairs and hands
 * each character to `Append`. Neither step rejects half of a surrogate pair, so a lone 0xD800
 * becomes ED A0 80 and comes back as 0xD800.
 */
#include "engine/core/Utf.h"

#include <cstdint>

namespace Engine {

// `position` must lie inside the text, as the first byte is read unchecked. At least that byte is
// consumed, so a loop over broken text still ends.
char32_t Utf::Next(std::string_view text, size_t& position)
{
    const auto first = static_cast<uint8_t>(text[position++]);
    if (first < 0x80)
        return first;

    char32_t character = 0;
    int following = 0;
    // Of the second byte: keeps out characters that are written longer than needed or lie beyond the last one.
    uint8_t lowest = 0x80;
    uint8_t highest = 0xBF;
    if (first >= 0xC2 && first <= 0xDF) {
        character = first & 0x1F;
        following = 1;
    } else if (first >= 0xE0 && first <= 0xEF) {
        character = first & 0x0F;
        following = 2;
        lowest = first == 0xE0 ? 0xA0 : 0x80;
    } else if (first >= 0xF0 && first <= 0xF4) {
        character = first & 0x07;
        following = 3;
        lowest = first == 0xF0 ? 0x90 : 0x80;
        highest = first == 0xF4 ? 0x8F : 0xBF;
    } else {
        return Replacement;
    }
    // A byte that doesn't fit is left for the next call: E2 82 41 gives one `Replacement` for the
    // first two bytes, then "A". The end of the text reads as 0, which is below `lowest` and so
    // breaks off in the same way.
    for (; following > 0; --following) {
        const uint8_t next = position < text.size() ? static_cast<uint8_t>(text[position]) : 0;
        if (next < lowest || next > highest)
            return Replacement;
        // For E2 82 AC the value grows from 0x2 to 0x82 to 0x20AC.
        character = character << 6 | (next & 0x3F);
        ++position;
        lowest = 0x80;
        highest = 0xBF;
    }
    return character;
}

void Utf::Append(std::string& text, char32_t character)
{
    const auto add = [&text](char32_t byte) { text.push_back(static_cast<char>(byte)); };
    if (character < 0x80) {
        add(character);
    } else if (character < 0x800) {
        add(0xC0 | character >> 6);
        add(0x80 | (character & 0x3F));
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    } else {
        add(0xF0 | character >> 18);
        add(0x80 | (character >> 12 & 0x3F));
        add(0x80 | (character >> 6 & 0x3F));
        add(0x80 | (character & 0x3F));
    }
}

std::u16string Utf::To16(std::string_view text)
{
    std::u16string units;
    // Enough for every text: four bytes give two units, and shorter sequences or broken pieces
    // give one.
    units.reserve(text.size());
    for (size_t position = 0; position < text.size();) {
        const char32_t character = Next(text, position);
        if (character < 0x10000) {
            units.push_back(static_cast<char16_t>(character));
        } else {
            // 0x1F600 gives 0xD83D and 0xDE00. The low ten bits need no subtraction, since 0x10000
            // has none of them set.
            units.push_back(static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10)));
            units.push_back(static_cast<char16_t>(0xDC00 + (character & 0x3FF)));
        }
    }
    return units;
}

std::string Utf::From16(std::u16string_view text)
{
    std::string bytes;
    bytes.reserve(text.size());
    for (size_t i = 0; i < text.size(); ++i) {
        const bool isPair = IsHighHalf(text[i]) && i + 1 < text.size() && IsLowHalf(text[i + 1]);
        Append(bytes, isPair ? Join(text[i], text[i + 1]) : text[i]);
        i += isPair;
    }
    return bytes;
}

} // namespace Engine
