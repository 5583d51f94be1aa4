#pragma once

#include "runtime/json/JsonValue.h"

#include <map>
#include <optional>
#include <string>
#include <string_view>

/// Small conversions of texts. What is malformed throws `std::invalid_argument`.
class StringExtensions {
public:
    /// By its looks only, so three "=" pass. White space at its ends doesn't count.
    static bool IsBase64String(std::string_view s);
    /// Of a receipt: `{"key" = "value"; ...}` in Base64. None, and an error in the log, for what isn't Base64. Throws
    /// for a key that comes twice.
    static std::optional<std::map<std::string, std::string>> Base64StringToDictionary(std::string_view data);
    /// With commas between them. Longer than a `maxLength` above 0, it is cut and ends in "..."; that takes a
    /// `maxLength` of 4 at least.
    static std::string ToConcatenatedString(const JsonList& parameters, int maxLength = 0);
    /// Each backslash with "u" and four hexadecimal digits becomes that UTF-16 unit.
    static std::string UnescapeUnicodeSequences(std::string_view input);
    /// Whether "u" and four more bytes follow the backslash at `index`.
    static bool IsStartOfUnicodeEscapeSequence(size_t index, std::string_view input);
};

namespace KorvaneModules::RuntimeTools {

class StringUtils {
public:
    /// Without the characters beyond U+FFFF, where most of them lie.
    static std::string StripEmojis(std::string_view input);
};

class Md5Utilities {
public:
    /// 32 upper-case digits. What isn't ASCII counts as "?".
    static std::string CreateMd5(std::string_view input);
};

} // namespace KorvaneModules::RuntimeTools
