#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Texts are UTF-8. What was written elsewhere counts, cuts and hashes them by UTF-16 unit: a character beyond U+FFFF
/// is two units there. Nothing here follows the machine's locale.
class Text {
public:
    /// Takes the first character off `rest`, which must not be empty. A damaged byte gives U+FFFD and goes alone.
    static char32_t TakeCharacter(std::string_view& rest);
    static void Append(std::string& text, char32_t character);

    static std::u16string ToUtf16(std::string_view text);
    /// Half a pair of surrogates becomes U+FFFD.
    static std::string FromUtf16(std::u16string_view units);
    static size_t Utf16Length(std::string_view text);
    /// `count` units from the given one on, or as many as there are. Half a pair at either end becomes U+FFFD.
    static std::string Utf16Part(std::string_view text, size_t first, size_t count = std::string_view::npos);

    // By value of the UTF-16 units; below 0, 0 or above 0.
    static int Compare(std::string_view a, std::string_view b);
    static int CompareIgnoringCase(std::string_view a, std::string_view b);
    static bool AreEqualIgnoringCase(std::string_view a, std::string_view b) { return CompareIgnoringCase(a, b) == 0; }

    /// Character by character, so the number of characters stays: "ß" has no upper case of its own.
    static std::string ToUpper(std::string_view text);
    static std::string ToLower(std::string_view text);
    static char32_t ToUpper(char32_t character);
    static char32_t ToLower(char32_t character);

    static bool IsLetter(char32_t character);
    /// Decimal digits of any script.
    static bool IsDigit(char32_t character);
    /// Accents and the like that stand with the character before them.
    static bool IsMark(char32_t character);
    /// "_" and its kin.
    static bool IsConnector(char32_t character);
    static bool IsWhiteSpace(char32_t character);

    /// Without white space at both ends.
    static std::string_view Trim(std::string_view text);
    /// Always at least one part; neighbouring separators have an empty part between them.
    static std::vector<std::string> Split(std::string_view text, char separator);
    static std::string Join(const std::vector<std::string>& parts, std::string_view separator);
    /// Every occurrence, from left to right.
    static std::string Replace(std::string_view text, std::string_view what, std::string_view by);
};

} // namespace Engine
