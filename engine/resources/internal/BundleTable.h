#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Hasher;

/// Bytes are no bundle, or no longer the one that was written.
class BundleFault final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What stands at the beginning of a bundle's file, and tells where its assets lie. Numbers have 64 bits.
///
///     header   "QUARLOW1", the length of the table, the table's checksum
///     table    for each asset: offset behind the table, length, checksum, length of its name, its name
///     assets   one after the other, without a gap, up to the end of the file
struct BundleTable {
    static constexpr size_t HeaderLength = 24;

    struct Entry {
        std::string name;
        uint64_t offset = 0;
        uint64_t length = 0;
        uint64_t checksum = 0;
    };

    std::vector<Entry> entries;
    /// Of the table, and so of all that the bundle holds.
    uint64_t checksum = 0;
    uint64_t assetsStart = 0;
    uint64_t fileLength = 0;

    /// The length of header and table together. Throws `BundleFault`.
    static size_t LengthOfHead(std::string_view header);
    /// From header and table. Throws `BundleFault`.
    static BundleTable Read(std::string_view head);
    static std::string WriteHead(const std::vector<Entry>& entries);

    /// The first eight bytes of the SHA-256.
    static uint64_t ChecksumOf(std::string_view bytes);
    static uint64_t ChecksumOf(Hasher& sha256);
};

} // namespace Engine
