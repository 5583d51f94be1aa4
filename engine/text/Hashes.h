#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class HashKind { Md5, Sha1, Sha256 };

/// Digest of a text or of bytes that come in pieces. With a key it is the HMAC, which only holders of the key can make.
class Hasher {
public:
    explicit Hasher(HashKind kind);
    Hasher(HashKind kind, std::string_view key);
    ~Hasher();

    void Add(std::string_view text);
    void Add(std::span<const uint8_t> bytes);
    /// Once, at the end.
    std::vector<uint8_t> Finish();

private:
    struct State;
    std::unique_ptr<State> state;
};

/// Digests in one go, as lower-case hexadecimal digits.
class Hashes {
public:
    static std::string Of(HashKind kind, std::string_view text);
    static std::string Hmac(HashKind kind, std::string_view key, std::string_view text);

    /// Two lower-case digits for each byte.
    static std::string ToHex(std::span<const uint8_t> bytes);
};

} // namespace Engine
