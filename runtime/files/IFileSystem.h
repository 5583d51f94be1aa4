#pragma once

#include "engine/storage/FileStream.h"
#include "engine/text/DateTime.h"
#include "runtime/files/Listing.h"

#include <optional>
#include <string_view>

namespace KorvaneModules::RuntimeTools::Wrappers {

/// How a listing names its entries.
enum class PathMode {
    NameOnly = 0,
    FullPath = 1,
    /// The full path, with "Assets" in place of the folder of the content.
    AssetsPath = 2,
};

enum class SearchOption { TopDirectoryOnly, AllDirectories };

/// The disk, for packages that tests want to hand another. Failures are `Engine::FileError`s.
class IFileSystem {
public:
    virtual ~IFileSystem() = default;

    virtual std::unique_ptr<Engine::FileStream> OpenRead(const std::string& path) const = 0;
    virtual std::unique_ptr<Engine::FileStream> CreateFileStream(const std::string& path, Engine::FileMode mode,
        Engine::FileAccess access, Engine::FileShare share, size_t bufferSize) = 0;
    virtual std::string ReadAllText(const std::string& path) const = 0;
    virtual std::vector<uint8_t> ReadAllBytes(const std::string& path) const = 0;
    virtual std::optional<std::vector<uint8_t>> ReadAllBytesNoThrow(const std::string& fileName) const = 0;
    // Both make the folder when it is missing. Afterwards the file is old or new, never half.
    virtual void WriteAllText(const std::string& path, std::string_view contents) = 0;
    virtual void WriteAllBytes(const std::string& path, std::span<const uint8_t> bytes) = 0;

    virtual bool DirectoryExists(const std::string& path) const = 0;
    /// With its parents.
    virtual void CreateDirectory(const std::string& path) = 0;
    virtual bool FileExists(const std::string& path) const = 0;
    /// A missing file is fine.
    virtual void DeleteFile(const std::string& path) = 0;
    virtual void DeleteFileNoThrow(const std::string& path) = 0;
    /// It has to exist and, unless `recursive`, to be empty. Links are removed, not followed.
    virtual void DeleteDirectory(const std::string& path, bool recursive) = 0;
    virtual std::string PersistentDataPath() const = 0;

    // Patterns have `*` and `?`.
    virtual Listing<std::string> EnumerateFiles(const std::string& path, const std::string& filePattern,
        PathMode pathMode, SearchOption searchOption) const = 0;
    /// The direct ones only.
    virtual Listing<std::string> EnumerateDirectories(
        const std::string& path, const std::string& searchPattern, PathMode pathMode) const = 0;

    virtual Engine::DateTime FileCreationTimeUtc(const std::string& fileName) const = 0;
    /// In local time.
    virtual Engine::DateTime GetLastWriteTime(const std::string& path) const = 0;
};

} // namespace KorvaneModules::RuntimeTools::Wrappers
