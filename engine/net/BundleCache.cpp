/*
 * Answers questions about the downloaded bundles and deletes outdated ones by listing the files of
 * the cache folder. `CachedBundle` supplies the folder, the name patterns and the verdict on each
 * file, and its static fields hold the limits set here. Files may vanish during a listing, so a
 * `FileError` becomes a plain result or a warning and doesn't reach the caller.
 */
#include "engine/net/BundleCache.h"

#include "engine/core/Log.h"
#include "engine/net/internal/CachedBundle.h"
#include "engine/storage/Files.h"

#include <algorithm>

namespace Engine {

namespace {

std::vector<std::string> FilesOfCache(const std::string& pattern)
{
    const std::string folder = CachedBundle::Folder();
    // A missing folder counts as an empty cache.
    return Files::FolderExists(folder) ? Files::List(folder, pattern) : std::vector<std::string>();
}

} // namespace

bool BundleCache::IsCached(const std::string& addressOrFileName, const BundleVersion& version)
try {
    // A colon marks a whole address, which leads straight to its entry; a bare name has to be
    // searched for in the index notes.
    if (addressOrFileName.find(':') != std::string::npos)
        return CachedBundle(addressOrFileName, version).Exists();
    return std::ranges::any_of(FilesOfCache(CachedBundle::IndexPattern(addressOrFileName)), [&](const auto& note) {
        const std::string address = Files::ReadText(note);
        // The slash demands the whole file name: `a.bundle` is found in `x/a.bundle` but not in
        // `x/aa.bundle`.
        return address.ends_with("/" + addressOrFileName) && CachedBundle(address, version).Exists();
    });
} catch (const FileError&) {
    return false; // It went while it was looked at.
}

int64_t BundleCache::BytesUsed()
try {
    int64_t bytes = 0;
    for (const std::string& file : FilesOfCache("*.bundle"))
        bytes += Files::Length(file);
    return bytes;
} catch (const FileError&) {
    return 0; // A figure for statistics is not worth an error.
}

void BundleCache::SetExpiry(int64_t seconds)
{
    CachedBundle::expiry = seconds;
}

void BundleCache::SetRoomToLeave(int64_t bytes)
{
    CachedBundle::roomToLeave = bytes;
}

void BundleCache::Tidy()
try {
    for (const std::string& file : FilesOfCache("*")) {
        if (!CachedBundle::IsStillNeeded(file))
            Files::Delete(file);
    }
} catch (const FileError& error) {
    Log::Warning("Old downloads can't be deleted: {}", error.what());
}

} // namespace Engine
