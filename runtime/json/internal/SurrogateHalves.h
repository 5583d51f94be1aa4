#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace KorvaneModules::JSON {

// Other programs cut texts in the middle of a character and send half a surrogate pair as an escape. UTF-8 has no form
// for it; we keep it as the three bytes that it would have, and write the same escape again.

constexpr size_t SurrogateHalfLength = 3;

constexpr bool IsSurrogateHalf(char32_t unit)
{
    return unit >= 0xD800 && unit < 0xE000;
}
constexpr bool IsHighSurrogate(char32_t unit)
{
    return unit >= 0xD800 && unit < 0xDC00;
}
constexpr bool IsLowSurrogate(char32_t unit)
{
    return unit >= 0xDC00 && unit < 0xE000;
}

inline void AppendSurrogateHalf(std::string& text, char32_t half)
{
    for (const char32_t byte : {0xE0 | half >> 12, 0x80 | (half >> 6 & 0x3F), 0x80 | (half & 0x3F)})
        text += static_cast<char>(byte);
}

/// 0 when the text begins with anything else.
inline char16_t SurrogateHalfAt(std::string_view text)
{
    const auto byte = [text](size_t i) { return static_cast<uint8_t>(text[i]); };
    if (text.size() < SurrogateHalfLength || byte(0) != 0xED || byte(1) < 0xA0 || byte(1) > 0xBF
        || (byte(2) & 0xC0) != 0x80)
        return 0;
    return static_cast<char16_t>(0xD000 | (byte(1) & 0x3F) << 6 | (byte(2) & 0x3F));
}

} // namespace KorvaneModules::JSON
