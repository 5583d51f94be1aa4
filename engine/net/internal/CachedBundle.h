#pragma once

#include "engine/core/Ref.h"
#include "engine/net/BundleCache.h"

#include <atomic>
#include <string>
#include <string_view>

namespace Engine {

class AssetBundle;

/// The place of one address in the cache. Its files are named after the hash of address and version:
///
///     KEY.bundle         the bundle; the time of its last write is that of its last use
///     KEY.NAME.address   the address, under the hash of the file name in it: the index for bare names
///     KEY.ID.part        a download that is under way
class CachedBundle {
public:
    static inline std::atomic<int64_t> expiry = BundleCache::UsualExpiry; // seconds
    static inline std::atomic<int64_t> roomToLeave = BundleCache::UsualRoomToLeave; // bytes

    CachedBundle(std::string address, const BundleVersion& version);

    static std::string Folder();
    static std::string IndexPattern(const std::string& fileName);
    /// Of any file in the folder.
    static bool IsStillNeeded(const std::string& file);

    /// For the log: the end of the address, without a query.
    std::string Name() const;
    bool Exists() const;
    /// Counts as a use. A file that turns out damaged, now or when an asset is loaded, is removed.
    Ref<AssetBundle> Open() const;
    /// A new path to download into. Throws `FileError`, as the two below do.
    std::string NewPart() const;
    void Append(const std::string& part, std::string_view piece) const;
    void Take(const std::string& part) const;
    void Remove() const;

private:
    std::string File() const { return stem + ".bundle"; }
    std::string IndexFile() const;

    std::string address;
    std::string stem;
};

} // namespace Engine
