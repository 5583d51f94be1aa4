/*
 * Puts the engine's path helpers behind one set of names. Results that may still contain folders
 * go through `NormalizeDirectorySeparators`, so backslashes in the input come out as "/".
 * `GetTempFileName` also creates the file that it names.
 */
#include "foundation/assets/KorvanePath.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Guid.h"
#include "engine/text/Text.h"

namespace KorvaneModules::EditorTools::Editor::IO {

using Engine::Paths;

std::string KorvanePath::NormalizeDirectorySeparators(std::string_view path)
{
    return Engine::Text::Replace(path, "\\", "/");
}

std::string KorvanePath::Combine(std::string_view path1, std::string_view path2)
{
    return NormalizeDirectorySeparators(Paths::Combine(path1, path2));
}

std::string KorvanePath::Combine(const std::vector<std::string>& paths)
{
    // Normalizing replaces backslashes but doesn't merge separators: "a/" and "b" give "a//b".
    return NormalizeDirectorySeparators(Engine::Text::Join(paths, "/"));
}

std::string KorvanePath::GetDirectoryName(std::string_view path)
{
    // A path that ends with a separator names the folder itself, as if a file without a name followed.
    const bool namesFolder = path.size() > 1 && path.ends_with(DirectorySeparatorChar);
    // For "a/b/" the parent of "a/b/file" is taken, which is "a/b". A lone "/" is passed on
    // unchanged, because its size is 1.
    return NormalizeDirectorySeparators(Paths::Parent(namesFolder ? std::string(path) + "file" : std::string(path)));
}

std::string KorvanePath::GetFullPath(std::string_view path)
{
    return NormalizeDirectorySeparators(Paths::Full(path));
}

std::string KorvanePath::GetPathRoot(std::string_view path)
{
    return IsPathRooted(path) ? "/" : "";
}

std::string KorvanePath::GetTempFileName()
{
    // A new Guid for each call keeps the names of two calls apart.
    const std::string path = Paths::Combine(Engine::Folders::Temporary(), Engine::Guid::New() + ".tmp");
    Engine::Files::CreateEmpty(path);
    return NormalizeDirectorySeparators(path);
}

std::string KorvanePath::GetTempPath()
{
    // With the separator at the end, a caller can append a file name directly.
    return NormalizeDirectorySeparators(Engine::Folders::Temporary() + DirectorySeparatorChar);
}

std::string KorvanePath::GetRandomFileName()
{
    const std::string id = Engine::Guid::New();
    // An id that begins with "1a2b3c4d" and ends in "9f0" gives "1a2b3c4d.9f0".
    return id.substr(0, 8) + "." + id.substr(id.size() - 3);
}

std::string KorvanePath::GetExtension(std::string_view path)
{
    return Paths::Ending(path);
}

std::string KorvanePath::GetFileName(std::string_view path)
{
    return Paths::Name(path);
}

std::string KorvanePath::GetFileNameWithoutExtension(std::string_view path)
{
    return Paths::NameWithoutEnding(path);
}

} // namespace KorvaneModules::EditorTools::Editor::IO
