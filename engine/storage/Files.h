#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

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
    static bool Exists(const std::string& path);
    static bool FolderExists(const std::string& path);
    static int64_t Length(const std::string& path);
    static std::string ReadText(const std::string& path);
    static std::vector<uint8_t> ReadBytes(const std::string& path);
    static void WriteText(const std::string& path, std::string_view text);
    static void WriteBytes(const std::string& path, std::span<const uint8_t> bytes);
    static void AppendText(const std::string& path, std::string_view text);
    /// A missing file is fine.
    static void Delete(const std::string& path);
    static void Move(const std::string& from, const std::string& to);
    /// With parents.
    static void CreateFolder(const std::string& path);
    static void DeleteFolder(const std::string& path);

    enum class Depth { Top, All };
    /// Files only, by a pattern with `*` and `?` on the name, in order of path.
    static std::vector<std::string> List(
        const std::string& folder, std::string_view pattern = "*", Depth depth = Depth::Top);
    /// 100 ns ticks, UTC.
    static int64_t LastWriteTicks(const std::string& path);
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
};

} // namespace Engine
