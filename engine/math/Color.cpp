/*
 * Reads and writes colours as hexadecimal text and blends them one channel at a time.
 */
#include "engine/math/Color.h"

#include "engine/math/Numbers.h"

#include <charconv>
#include <fmt/format.h>

namespace Engine {

std::optional<Color> Color::FromHex(std::string_view text)
{
    if (text.starts_with('#'))
        text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8)
        return std::nullopt;
    uint32_t bits = 0;
    // Parsing stops at the first character that is no hex digit, so the `end` check is what
    // refuses text such as "12G456", where only "12" would be read.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size())
        return std::nullopt;
    // Six digits get a full alpha byte: "FF8000" becomes 0xFF8000FF, so red sits in the top byte
    // for both lengths.
    if (text.size() == 6)
        bits = bits << 8 | 0xFF;
    const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255.0f; };
    return Color{part(24), part(16), part(8), part(0)};
}

std::string Color::ToHex() const
{
    // The clamp comes first so that a channel beyond 0..1 still fits two digits; 0.5 gives 127.5,
    // which rounds to 128 and prints as "80".
    const auto part = [](float value) { return RoundToInt(Clamp01(value) * 255.0f); };
    return fmt::format("{:02X}{:02X}{:02X}{:02X}", part(r), part(g), part(b), part(a));
}

Color Lerp(Color from, Color to, float factor)
{
    return {
        Lerp(from.r, to.r, factor), Lerp(from.g, to.g, factor), Lerp(from.b, to.b, factor), Lerp(from.a, to.a, factor)};
}

} // namespace Engine
