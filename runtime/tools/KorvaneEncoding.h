#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

// What requests and the fingerprints of device and user are made with. Any thread may use them.

class IKorvaneEncoding {
public:
    virtual ~IKorvaneEncoding() = default;
    virtual std::vector<uint8_t> Utf8GetBytes(std::string_view text) const = 0;
};

class KorvaneEncoding final : public IKorvaneEncoding {
public:
    std::vector<uint8_t> Utf8GetBytes(std::string_view text) const override { return {text.begin(), text.end()}; }
};

class IKorvaneSha1CryptoServiceProvider {
public:
    virtual ~IKorvaneSha1CryptoServiceProvider() = default;
    /// 20 bytes.
    virtual std::vector<uint8_t> ComputeHash(std::span<const uint8_t> bytes) const = 0;
};

class KorvaneSha1CryptoServiceProvider final : public IKorvaneSha1CryptoServiceProvider {
public:
    std::vector<uint8_t> ComputeHash(std::span<const uint8_t> bytes) const override;
};
