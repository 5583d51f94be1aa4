#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::EditorTools::Editor::IO {

/// The platform's rules for paths. Every path that comes out has "/" between its folders, whatever went in.
class KorvanePath {
public:
    static constexpr char AltDirectorySeparatorChar = '/';
    static constexpr char DirectorySeparatorChar = '/';
    static constexpr char PathSeparator = ':';
    static constexpr char VolumeSeparatorChar = '/';

    static std::string NormalizeDirectorySeparators(std::string_view path);

    /// A second part that begins at the root wins.
    static std::string Combine(std::string_view path1, std::string_view path2);
    /// Only joins them: no part wins, and no separator is saved.
    static std::string Combine(const std::vector<std::string>& paths);

    /// What stands before the last separator.
    static std::string GetDirectoryName(std::string_view path);
    static std::string GetFullPath(std::string_view path);
    /// Empty for a relative path.
    static std::string GetPathRoot(std::string_view path);

    /// Of a new, empty file in the temporary folder.
    static std::string GetTempFileName();
    /// Ends in a separator.
    static std::string GetTempPath();
    /// Eight characters, a dot and three more. No file is made.
    static std::string GetRandomFileName();

    /// With the dot; empty without one.
    static std::string GetExtension(std::string_view path);
    static std::string GetFileName(std::string_view path);
    static std::string GetFileNameWithoutExtension(std::string_view path);
    static bool HasExtension(std::string_view path) { return !GetExtension(path).empty(); }
    static bool IsPathRooted(std::string_view path) { return path.starts_with(DirectorySeparatorChar); }
    static std::vector<char> GetInvalidFileNameChars() { return {'\0', DirectorySeparatorChar}; }
    static std::vector<char> GetInvalidPathChars() { return {'\0'}; }
};

} // namespace KorvaneModules::EditorTools::Editor::IO
