/*
 * Declares the file system that works on the real disk. It has no fields, so an instance costs
 * nothing, any two are interchangeable and a temporary will do for a single call. Methods that can
 * change the disk are not const; a const reference therefore offers only reading, listing and
 * asking.
 */
#pragma once

#include "runtime/files/IFileSystem.h"

namespace KorvaneModules::RuntimeTools::Wrappers {

class FileSystem final : public IFileSystem {
public:
    std::unique_ptr<Engine::FileStream> OpenRead(const std::string& path) const override;
    std::unique_ptr<Engine::FileStream> CreateFileStream(const std::string& path, Engine::FileMode mode,
        Engine::FileAccess access, Engine::FileShare share, size_t bufferSize) override;
    std::string ReadAllText(const std::string& path) const override;
    std::vector<uint8_t> ReadAllBytes(const std::string& path) const override;
    // The result has to be tested before use: it is empty after a failure, whatever the reason
    // was.
    std::optional<std::vector<uint8_t>> ReadAllBytesNoThrow(const std::string& fileName) const override;
    void WriteAllText(const std::string& path, std::string_view contents) override;
    void WriteAllBytes(const std::string& path, std::span<const uint8_t> bytes) override;
    bool DirectoryExists(const std::string& path) const override;
    void CreateDirectory(const std::string& path) override;
    bool FileExists(const std::string& path) const override;
    void DeleteFile(const std::string& path) override;
    void DeleteFileNoThrow(const std::string& path) override;
    void DeleteDirectory(const std::string& path, bool recursive) override;
    std::string PersistentDataPath() const override;
    // Later changes in the folder show up in the next walk of the same listing; use `ToList` for a
    // lasting snapshot.
    Listing<std::string> EnumerateFiles(const std::string& path, const std::string& filePattern, PathMode pathMode,
        SearchOption searchOption) const override;
    Listing<std::string> EnumerateDirectories(
        const std::string& path, const std::string& searchPattern, PathMode pathMode) const override;
    Engine::DateTime FileCreationTimeUtc(const std::string& fileName) const override;
    // Local, while the creation time above is UTC: bring both to one kind before comparing them.
    Engine::DateTime GetLastWriteTime(const std::string& path) const override;
};

} // namespace KorvaneModules::RuntimeTools::Wrappers
