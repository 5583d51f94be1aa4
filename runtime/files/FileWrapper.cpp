/*
 * Carries out the operations of a file object, each on a path that is put together afresh from the
 * directory and the name.
 */
#include "runtime/files/FileWrapper.h"

#include "engine/storage/Files.h"

namespace KorvaneModules::RuntimeTools {

using Engine::Files;

FileWrapper::FileWrapper(std::string name, Engine::Ref<IFileDirectory> directory)
    : name(std::move(name))
    , directory(std::move(directory))
{
}

std::vector<uint8_t> FileWrapper::ReadAllBytes() const
{
    return Files::ReadBytes(Path());
}

void FileWrapper::WriteAllBytes(std::span<const uint8_t> bytes)
{
    // Makes no folder; call `Ensure` on the directory first if it may be missing.
    Files::WriteBytes(Path(), bytes);
}

Engine::Ref<IFile> FileWrapper::Rename(const std::string& newName)
{
    Files::Move(Path(), directory->GetPath(newName));
    // The new object shares the directory, so a rename stays in the same folder.
    return Engine::MakeRef<FileWrapper>(newName, directory);
}

void FileWrapper::Delete()
{
    Files::Delete(Path());
}

bool FileWrapper::Exists() const
{
    return Files::Exists(Path());
}

} // namespace KorvaneModules::RuntimeTools
