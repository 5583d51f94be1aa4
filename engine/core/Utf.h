#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Engine {

/// Text is UTF-8. Half of a surrogate pair, which other programs may leave in a text, is kept as its three bytes.
class Utf {
public:
    static constexpr char32_t Replacement = 0xFFFD;

    /// The character at `position`, which moves behind it. Each broken piece gives one `Replacement`.
    static char32_t Next(std::string_view text, size_t& position);
    static void Append(std::string& text, char32_t character);

    /// For rules that count, cut or hash by 16-bit unit.
    static std::u16string To16(std::string_view text);
    static std::string From16(std::u16string_view text);

    static constexpr bool IsHighHalf(char32_t unit) { return unit >= 0xD800 && unit <= 0xDBFF; }
    static constexpr bool IsLowHalf(char32_t unit) { return unit >= 0xDC00 && unit <= 0xDFFF; }
    static constexpr char32_t Join(char32_t high, char32_t low)
    {
        return 0x10000 + ((high - 0xD800) << 10) + (low - 0xDC00);
    }
};

} // namespace Engine
