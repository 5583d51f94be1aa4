/*
 * Carries out file operations on the real disk by passing them to the engine's file functions and
 * adding the rules that callers count on. Writes make the parent folder first, the NoThrow
 * variants turn failures into a result or silence, and deletion takes care with links. Listings
 * are lazy: they keep their arguments and, on each walk, read the folder and then rewrite every
 * path in the wanted form.
 */
#include "runtime/files/FileSystem.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Text.h"

#include <filesystem>
#include <fmt/format.h>

namespace KorvaneModules::RuntimeTools::Wrappers {

using Engine::DateTime;
using Engine::Files;
using Engine::FileStream;
using Engine::Paths;

namespace {

std::string InMode(const std::string& path, PathMode pathMode)
{
    switch (pathMode) {
    case PathMode::NameOnly:
        return Paths::Name(path);
    case PathMode::FullPath:
        return Paths::Full(path);
    // With the content in "/game/Content/", "/game/Content/ui/a.png" becomes "Assets/ui/a.png",
    // and a path outside it stays a full path.
    case PathMode::AssetsPath: {
        // The slash at the end keeps a neighbour such as "/game/ContentOld" from passing as part
        // of the content.
        const std::string content = Paths::Full(Engine::Folders::Content() + "/");
        const std::string full = Engine::Text::Replace(Paths::Full(path), "\\", "/");
        return full.starts_with(content) ? "Assets/" + full.substr(content.size()) : full;
    }
    }
    // Reached only by a number cast to the enum that has no name there. In a listing this shows on
    // the walk, and only if there is an entry to convert.
    throw std::invalid_argument(fmt::format("PathMode {} is not supported", static_cast<int>(pathMode)));
}

std::vector<std::string> AllInMode(std::vector<std::string> paths, PathMode pathMode)
{
    for (std::string& path : paths)
        path = InMode(path, pathMode);
    return paths;
}

} // namespace

std::unique_ptr<FileStream> FileSystem::OpenRead(const std::string& path) const
{
    // Sharing for reading lets others read the file while this stream is open.
    return std::make_unique<FileStream>(
        path, Engine::FileMode::Open, Engine::FileAccess::Read, Engine::FileShare::Read);
}

std::unique_ptr<FileStream> FileSystem::CreateFileStream(const std::string& path, Engine::FileMode mode,
    Engine::FileAccess access, Engine::FileShare share, size_t bufferSize)
{
    return std::make_unique<FileStream>(path, mode, access, share, bufferSize);
}

std::string FileSystem::ReadAllText(const std::string& path) const
{
    return Files::ReadText(path);
}

std::vector<uint8_t> FileSystem::ReadAllBytes(const std::string& path) const
{
    return Files::ReadBytes(path);
}

// An empty optional means that reading failed; an empty file gives an empty vector instead. The
// try block spans the whole body.
std::optional<std::vector<uint8_t>> FileSystem::ReadAllBytesNoThrow(const std::string& fileName) const
try {
    return ReadAllBytes(fileName);
} catch (const std::exception&) {
    return std::nullopt;
}

void FileSystem::WriteAllText(const std::string& path, std::string_view contents)
{
    // Has to come before the write, which doesn't make folders itself.
    CreateDirectory(Paths::Parent(path));
    Files::WriteText(path, contents);
}

void FileSystem::WriteAllBytes(const std::string& path, std::span<const uint8_t> bytes)
{
    CreateDirectory(Paths::Parent(path));
    Files::WriteBytes(path, bytes);
}

bool FileSystem::DirectoryExists(const std::string& path) const
{
    return Files::FolderExists(path);
}

void FileSystem::CreateDirectory(const std::string& path)
{
    Files::CreateFolder(path, Files::Readers::AsUsual);
}

bool FileSystem::FileExists(const std::string& path) const
{
    return Files::Exists(path);
}

void FileSystem::DeleteFile(const std::string& path)
{
    Files::Delete(path);
}

// Only file errors are swallowed; anything else still reaches the caller.
void FileSystem::DeleteFileNoThrow(const std::string& path)
try {
    DeleteFile(path);
} catch (const Engine::FileError&) {
    return; // The caller can do without.
}

void FileSystem::DeleteDirectory(const std::string& path, bool recursive)
{
    // Checked up front so that a missing folder is an error in both modes, with an exception that
    // names the path.
    if (!DirectoryExists(path))
        throw Engine::FolderNotFound(path + ": There is no such folder");
    // With a slash at its end, the name of a link means what the link points to.
    const std::string folder = path.substr(0, path.find_last_not_of('/') + 1);
    // By now "a/b//" has become "a/b", so both branches act on a link itself and not on its
    // target.
    if (recursive) {
        Files::DeleteFolder(folder);
        return;
    }
    std::error_code error;
    // The overload with an error code doesn't throw the standard library's own exception for a
    // folder that isn't empty, so callers meet the engine's type. A false result without an error,
    // when there was nothing left to remove, counts as a failure too.
    if (!std::filesystem::remove(folder, error))
        throw Engine::FileError(path + ": " + error.message());
}

std::string FileSystem::PersistentDataPath() const
{
    return Engine::Folders::Persistent();
}

Listing<std::string> FileSystem::EnumerateFiles(
    const std::string& path, const std::string& filePattern, PathMode pathMode, SearchOption searchOption) const
{
    const auto depth = searchOption == SearchOption::AllDirectories ? Files::Depth::All : Files::Depth::Top;
    // The lambda copies the arguments and uses no member, so the listing may outlive this object.
    return Listing<std::string>([=] { return AllInMode(Files::List(path, filePattern, depth), pathMode); });
}

Listing<std::string> FileSystem::EnumerateDirectories(
    const std::string& path, const std::string& searchPattern, PathMode pathMode) const
{
    return Listing<std::string>([=] { return AllInMode(Files::ListFolders(path, searchPattern), pathMode); });
}

DateTime FileSystem::FileCreationTimeUtc(const std::string& fileName) const
{
    return DateTime(Files::CreationTicks(fileName), Engine::DateTimeKind::Utc);
}

DateTime FileSystem::GetLastWriteTime(const std::string& path) const
{
    // The ticks are read as UTC and must be marked so before the conversion, or the shift to local
    // time would start from the wrong kind.
    return DateTime(Files::LastWriteTicks(path), Engine::DateTimeKind::Utc).ToLocal();
}

} // namespace KorvaneModules::RuntimeTools::Wrappers
