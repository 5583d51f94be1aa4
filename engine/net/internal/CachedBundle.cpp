/*
 * Keeps downloaded bundles on disk, each under a stem hashed from version and address. A download
 * gets its path from `NewPart`, grows through `Append`, and is seen by `Exists` and `Open` only
 * once `Take` has renamed it. The write time of the finished file doubles as its time of last use,
 * and expiry is reckoned from it.
 */
#include "engine/net/internal/CachedBundle.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/resources/AssetBundle.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Guid.h"
#include "engine/text/Hashes.h"

#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <fmt/ranges.h>
#include <sys/stat.h>
#include <utility>

namespace Engine {

namespace {

std::string IndexEnding(const std::string& addressOrFileName)
{
    // Only the name part is hashed, so a full address and its bare file name give the same ending,
    // and `IndexPattern` finds the entry by name alone.
    return "." + Hashes::Of(HashKind::Sha256, Paths::Name(addressOrFileName)).substr(0, 16) + ".address";
}

bool IsUnexpired(const std::string& file)
{
    // Whole seconds are compared: with an expiry of 100, a file 100.9 seconds old still counts.
    return Files::Exists(file)
        && (Clock::UtcTicks() - Files::LastWriteTicks(file)) / Clock::TicksPerSecond <= CachedBundle::expiry;
}

void MarkUsed(const std::string& file)
{
    const timespec now = {.tv_sec = (Clock::UtcTicks() - Clock::UnixEpochTicks) / Clock::TicksPerSecond};
    const timespec times[] = {now, now};
    utimensat(AT_FDCWD, file.c_str(), times, 0); // In a folder that can't be written it only expires sooner.
}

} // namespace

CachedBundle::CachedBundle(std::string given, const BundleVersion& version)
    : address(std::move(given))
    , stem(Folder() + "/" + Hashes::Of(HashKind::Sha256, fmt::format("{} {}", fmt::join(version, "."), address)))
{
}

std::string CachedBundle::Folder()
{
    return Paths::Combine(Folders::Persistent(), "bundles");
}

std::string CachedBundle::IndexPattern(const std::string& fileName)
{
    return "*" + IndexEnding(fileName);
}

bool CachedBundle::IsStillNeeded(const std::string& file)
{
    const std::string name = Paths::Name(file);
    // Cut at the first dot, KEY.NAME.address leads to KEY.bundle, so an index file is needed just
    // as long as its bundle.
    const std::string bundle = Paths::Combine(Paths::Parent(file), name.substr(0, name.find('.')) + ".bundle");
    return !name.ends_with(".part") && IsUnexpired(bundle);
}

std::string CachedBundle::Name() const
{
    return Paths::Name(address.substr(0, address.find('?')));
}

bool CachedBundle::Exists() const
{
    return IsUnexpired(File());
}

Ref<AssetBundle> CachedBundle::Open() const
{
    MarkUsed(File());
    // The callback holds a copy of this object, as it may run after this one is gone.
    const Ref<AssetBundle> bundle = AssetBundle::LoadFromFile(File(), Name(), [*this] { Remove(); });
    if (!bundle)
        Remove();
    return bundle;
}

std::string CachedBundle::NewPart() const
{
    Files::CreateFolder(Paths::Parent(stem));
    return fmt::format("{}.{}.part", stem, Guid::New());
}

void CachedBundle::Append(const std::string& part, std::string_view piece) const
{
    std::error_code error;
    const std::filesystem::space_info disk = std::filesystem::space(Folder(), error);
    const bool isKnown = !error && disk.capacity > 0; // Some disks don't tell.
    // With 100 bytes to leave and a piece of 20, 120 available bytes pass and 119 throw.
    if (isKnown && std::cmp_less(disk.available, roomToLeave + std::ssize(piece)))
        throw FileError(Name() + " would leave no room on the disk for the saved game");
    Files::AppendText(part, piece);
}

// Nothing waits for the disk: what a power cut tears is found out by the checksums.
void CachedBundle::Take(const std::string& part) const
{
    // The index comes first, so a bundle doesn't appear without its address. The part is marked
    // before the rename, which keeps the write time.
    Files::CreateEmpty(IndexFile());
    Files::AppendText(IndexFile(), address);
    MarkUsed(part);
    if (std::rename(part.c_str(), File().c_str()) != 0)
        throw FileError(File() + " can't be written");
}

void CachedBundle::Remove() const
try {
    Files::Delete(File());
    Files::Delete(IndexFile());
} catch (const FileError& error) {
    Log::Warning("A damaged download can't be deleted: {}", error.what());
}

std::string CachedBundle::IndexFile() const
{
    return stem + IndexEnding(address);
}

} // namespace Engine
