#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Red, green, blue and alpha, 0..1, as the screen takes them.
struct Color {
    float r = 1.0f;
    float g = 1.0f;
    float b = 1.0f;
    float a = 1.0f;

    static const Color White;
    static const Color Black;
    static const Color Clear;

    /// "RRGGBB" or "RRGGBBAA", with or without "#"; none when it is neither.
    static std::optional<Color> FromHex(std::string_view text);
    /// Eight upper-case digits.
    std::string ToHex() const;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    friend Color operator*(Color c, float factor) { return {c.r * factor, c.g * factor, c.b * factor, c.a * factor}; }
    friend Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    bool operator==(const Color&) const = default;
};

inline constexpr Color Color::White = {1.0f, 1.0f, 1.0f, 1.0f};
inline constexpr Color Color::Black = {0.0f, 0.0f, 0.0f, 1.0f};
inline constexpr Color Color::Clear = {0.0f, 0.0f, 0.0f, 0.0f};

Color Lerp(Color from, Color to, float factor);

} // namespace Engine
