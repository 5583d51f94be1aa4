/*
 * Wraps OpenSSL's random numbers and HMAC, and turns bytes into hexadecimal text. Hmac() returns
 * raw bytes, so callers that need text pass them through ToHex(), as DeviceName() does.
 */
#include "tools/service/Secrets.h"

#include <array>
#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <stdexcept>

namespace DevelopmentService {

namespace {

const unsigned char* BytesOf(std::string_view text)
{
    return reinterpret_cast<const unsigned char*>(text.data());
}

} // namespace

std::string NewId()
{
    std::array<unsigned char, 12> bytes{};
    // A result other than 1 means that the buffer can't be used as random.
    if (RAND_bytes(bytes.data(), bytes.size()) != 1)
        throw std::runtime_error("The machine gives no random numbers");
    return ToHex(std::string(bytes.begin(), bytes.end()));
}

std::string Hmac(const char* digest, std::string_view key, std::string_view text)
{
    std::array<unsigned char, EVP_MAX_MD_SIZE> bytes{};
    unsigned int count = 0;
    // `count` receives the digest's real length, 32 for SHA256, and the rest of the buffer is left
    // out. An unknown digest name ends in the exception.
    if (!HMAC(EVP_get_digestbyname(digest), key.data(), static_cast<int>(key.size()), BytesOf(text), text.size(),
            bytes.data(), &count))
        throw std::runtime_error(fmt::format("There is no HMAC with {}", digest));
    return {bytes.begin(), bytes.begin() + count};
}

std::string ToHex(std::string_view bytes)
{
    std::string digits;
    for (const char byte : bytes)
        digits += fmt::format("{:02x}", static_cast<unsigned char>(byte));
    return digits;
}

std::string DeviceName(std::string_view deviceId)
{
    // The fixed key gives a device the same name in every run. Six digits are for reading a log;
    // two devices can share them.
    return ToHex(Hmac("SHA256", "name", deviceId)).substr(0, 6);
}

} // namespace DevelopmentService
