/*
 * Turns bytes into Base64 text and back. Both ways go through a group of 24 bits in a `uint32_t`:
 * three bytes on one side, four letters of six bits on the other. A letter's value is its place in
 * Letters, so one table serves both.
 */
#include "engine/text/Base64.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

} // namespace

std::string Base64::Encode(std::span<const uint8_t> bytes)
{
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t at = 0; at < bytes.size(); at += 3) {
        const size_t count = std::min<size_t>(3, bytes.size() - at);
        uint32_t bits = 0;
        // Missing bytes count as zero, and `count` bytes need `count + 1` letters. The single byte
        // 0x4D gives 0x4D0000, so the letters 19 and 16, "TQ", and then "==".
        for (size_t i = 0; i < 3; ++i)
            bits = bits << 8 | (i < count ? bytes[at + i] : 0u);
        for (size_t i = 0; i < 4; ++i)
            text += i <= count ? Letters[bits >> (18 - 6 * i) & 63] : '=';
    }
    return text;
}

std::string Base64::Encode(std::string_view text)
{
    return Encode(std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

std::optional<std::vector<uint8_t>> Base64::Decode(std::string_view text)
{
    std::vector<uint8_t> bytes;
    bytes.reserve(text.size() / 4 * 3);
    uint32_t bits = 0;
    size_t letters = 0;
    size_t fillers = 0;
    for (const char character : text) {
        if (character == ' ' || character == '\t' || character == '\n' || character == '\r')
            continue;
        if (character == '=') {
            ++fillers;
            continue;
        }
        const size_t value = Letters.find(character);
        // Once a "=" was seen, only more of them or white space may follow.
        if (value == std::string_view::npos || fillers > 0)
            return std::nullopt;
        // Never cleared: older bits move out at the top, and the casts to a byte drop what is left
        // above.
        bits = bits << 6 | static_cast<uint32_t>(value);
        if (++letters % 4 == 0) {
            for (const int shift : {16, 8, 0})
                bytes.push_back(static_cast<uint8_t>(bits >> shift));
        }
    }
    // A single letter left over has six bits, too few for a byte. Two need two fillers, three need
    // one, and a full group none.
    const size_t last = letters % 4;
    if (last == 1 || fillers != (4 - last) % 4)
        return std::nullopt;
    // Two letters hold 12 bits, so the byte lies above the lowest 4; three hold 18, with the bytes
    // above the lowest 10 and 2.
    if (last >= 2)
        bytes.push_back(static_cast<uint8_t>(bits >> (last == 2 ? 4 : 10)));
    if (last == 3)
        bytes.push_back(static_cast<uint8_t>(bits >> 2));
    return bytes;
}

} // namespace Engine
