#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Numbers as text and back, the same on every machine: "." before the decimals, "," between groups of three digits.
/// Not a number is "NaN", and without bounds "Infinity" or "-Infinity".
class NumberText {
public:
    /// At most 15 significant digits, 7 for a float, without trailing zeros; "1E+20" and "1E-05" when far from 1.
    static std::string General(double value);
    static std::string General(float value);
    /// As few digits as give the same number when read back.
    static std::string Shortest(double value);
    static std::string Shortest(float value);

    /// Exactly that many decimals, halves away from zero: "0.500".
    static std::string Fixed(double value, int decimals);
    static std::string Fixed(float value, int decimals);
    /// The same with groups: "1,234,567.9".
    static std::string Grouped(double value, int decimals = 0);
    static std::string Grouped(float value, int decimals = 0);
    static std::string Grouped(int64_t value);
    static std::string Grouped(int32_t value) { return Grouped(int64_t(value)); }
    /// At least that many digits, with zeros in front: "-07".
    static std::string Padded(int64_t value, int digits);

    // None when the text is not wholly such a number, white space at its ends excepted, or when it is out of range.
    static std::optional<int32_t> ParseInt32(std::string_view text);
    static std::optional<int64_t> ParseInt64(std::string_view text);
    static std::optional<float> ParseFloat(std::string_view text);
    static std::optional<double> ParseDouble(std::string_view text);
};

} // namespace Engine
