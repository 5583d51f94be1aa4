/*
 * Implements a folder as nothing more than its path. Names are joined to that path to make
 * sub-folders and files, while creating and deleting go through a temporary `FileSystem`. Nothing
 * is checked on disk until a call needs it.
 */
#include "runtime/files/FileDirectory.h"

#include "engine/storage/Files.h"
#include "runtime/files/FileSystem.h"
#include "runtime/files/FileWrapper.h"

#include <stdexcept>

namespace KorvaneModules::RuntimeTools {

using Engine::Files;
using Engine::MakeRef;
using Engine::Paths;
using Engine::Ref;

FileDirectory::FileDirectory(std::string path)
    : path(std::move(path))
{
    // `this->` matters: the bare name is the parameter, which has just been moved from.
    if (this->path.empty())
        throw std::invalid_argument("path cannot be null or empty");
}

std::string FileDirectory::GetPath(const std::string& name) const
{
    return Paths::Combine(path, name);
}

void FileDirectory::Ensure()
{
    Wrappers::FileSystem().CreateDirectory(path);
}

void FileDirectory::Delete()
{
    // The folder is looked for anew on each attempt, so one that vanished after a failed first
    // attempt counts as deleted. A second failure reaches the caller.
    const auto deleteIfThere = [this] {
        if (Files::FolderExists(path))
            Wrappers::FileSystem().DeleteDirectory(path, true);
    };
    try {
        deleteIfThere();
    } catch (const Engine::FileError&) {
        deleteIfThere(); // Somebody may have been writing into it just then.
    }
}

Ref<IFileDirectory> FileDirectory::GetSubDirectory(const std::string& name) const
{
    return MakeRef<FileDirectory>(GetPath(name));
}

Ref<IFile> FileDirectory::GetFile(const std::string& name) const
{
    // The file gets a directory object of its own and so doesn't depend on the lifetime of this
    // one.
    return MakeRef<FileWrapper>(name, MakeRef<FileDirectory>(path));
}

Listing<Ref<IFile>> FileDirectory::IterateFiles(const std::string& searchPattern) const
{
    // The listing is read later, perhaps when this object is gone, so it holds a copy.
    return Listing<Ref<IFile>>([directory = *this, searchPattern] {
        std::vector<Ref<IFile>> files;
        // Only the last part of each listed path is kept, because `GetFile` joins it to the folder
        // again.
        for (const std::string& file : Files::List(directory.path, searchPattern))
            files.push_back(directory.GetFile(Paths::Name(file)));
        return files;
    });
}

} // namespace KorvaneModules::RuntimeTools
