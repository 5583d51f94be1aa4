#pragma once

#include <string>
#include <string_view>

namespace DevelopmentService {

/// 24 random hexadecimal digits.
std::string NewId();

/// The bytes of the HMAC. `digest` as OpenSSL names it: "SHA256", "SHA1".
std::string Hmac(const char* digest, std::string_view key, std::string_view text);
/// Two lower-case digits for each byte.
std::string ToHex(std::string_view bytes);

/// What the log calls a device. Its id is a part of its signing key, and is never shown.
std::string DeviceName(std::string_view deviceId);

} // namespace DevelopmentService
