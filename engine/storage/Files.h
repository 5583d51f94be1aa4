#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Something went wrong with a file: a full disk, for one. The message names the path and the reason.
class FileError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};
class FileNotFound final : public FileError {
public:
    using FileError::FileError;
};
class FolderNotFound final : public FileError {
public:
    using FileError::FileError;
};
class FileAccessDenied final : public FileError {
public:
    using FileError::FileError;
};

/// Files by path, from any thread. Texts are UTF-8. Whole-file writes replace the old file in one step: afterwards it
/// is old or new, never half.
class Files {
public:
    /// Who may read a file or folder that is made. A replaced file otherwise keeps its rights.
    enum class Readers { AsUsual, OwnerOnly };

    static bool Exists(const std::string& path);
    static bool FolderExists(const std::string& path);
    static int64_t Length(const std::string& path);
    /// Without the byte order mark, if the file begins with one.
    static std::string ReadText(const std::string& path);
    static std::vector<uint8_t> ReadBytes(const std::string& path);
    static void WriteText(const std::string& path, std::string_view text, Readers readers = Readers::AsUsual);
    static void WriteBytes(const std::string& path, std::span<const uint8_t> bytes, Readers readers = Readers::AsUsual);
    /// Makes the file when absent.
    static void AppendText(const std::string& path, std::string_view text);
    /// An existing file loses its contents.
    static void CreateEmpty(const std::string& path);
    /// A missing file is fine.
    static void Delete(const std::string& path);
    /// Fails when there is something at `to` already.
    static void Move(const std::string& from, const std::string& to);
    /// What processes that were killed while they wrote files of that pattern have left.
    static void DeleteHalfWritten(const std::string& folder, const std::string& pattern);
    /// With parents. One that exists is fine, and keeps its rights.
    static void CreateFolder(const std::string& path, Readers readers = Readers::OwnerOnly);
    /// With everything in it. A missing one is fine.
    static void DeleteFolder(const std::string& path);

    enum class Depth { Top, All };
    /// Files only, by a pattern with `*` and `?` on the name, in order of path.
    static std::vector<std::string> List(
        const std::string& folder, std::string_view pattern = "*", Depth depth = Depth::Top);
    /// Direct sub-folders, by a pattern on the name, in order of path.
    static std::vector<std::string> ListFolders(const std::string& folder, std::string_view pattern = "*");
    // 100 ns ticks, UTC.
    static int64_t LastWriteTicks(const std::string& path);
    /// The time of the last write on a disk that doesn't keep when a file was created.
    static int64_t CreationTicks(const std::string& path);

    /// For tests: until it is switched off again, every write fails as on a full disk.
    static void SimulateFullDisk(bool isFull);
};

/// An open file that is read in pieces.
class FileReader {
public:
    explicit FileReader(const std::string& path);
    FileReader(FileReader&& other) noexcept;
    FileReader& operator=(FileReader&& other) noexcept;
    ~FileReader();

    int64_t Length() const;
    /// Gives how many bytes were read: fewer than asked for only at the end of the file.
    size_t Read(std::span<uint8_t> buffer);
    void Seek(int64_t position);

private:
    std::string path;
    int file = -1;
};

/// Paths with "/".
class Paths {
public:
    /// An absolute second part wins.
    static std::string Combine(std::string_view first, std::string_view second);
    static std::string Parent(std::string_view path);
    static std::string Name(std::string_view path);
    static std::string NameWithoutEnding(std::string_view path);
    /// With the dot; empty without one.
    static std::string Ending(std::string_view path);
    /// From the root, without "." and "..".
    static std::string Full(std::string_view path);
};

} // namespace Engine
