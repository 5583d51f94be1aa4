#pragma once

#include <array>
#include <cstdint>
#include <string>

namespace Engine {

/// Tells apart bundles of one address.
using BundleVersion = std::array<uint32_t, 4>;

/// The bundles that were downloaded, in "bundles" of the player's folder. Only a `BundleRequest` adds one, and only
/// when every byte of it was checked. Any thread may ask.
class BundleCache {
public:
    static constexpr int64_t UsualExpiry = int64_t(28) * 24 * 60 * 60; // seconds
    static constexpr int64_t UsualRoomToLeave = int64_t(16) << 20; // bytes

    /// There is nothing to wait for at the start.
    static bool IsReady() { return true; }
    /// By whole address. For a bare file name: whether any address ends in it.
    static bool IsCached(const std::string& addressOrFileName, const BundleVersion& version = {});
    static int64_t BytesUsed();

    /// After that many seconds without use a bundle counts as absent.
    static void SetExpiry(int64_t seconds);
    /// A download fails before it leaves less than that on the disk: the player's progress has to be saved there too.
    static void SetRoomToLeave(int64_t bytes);
    /// Deletes what has expired, and what downloads of a killed game have left. Only before the first request.
    static void Tidy();
};

} // namespace Engine
