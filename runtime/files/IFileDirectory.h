#pragma once

#include "engine/core/Ref.h"
#include "runtime/files/Listing.h"

#include <cstdint>
#include <span>
#include <string>

// A folder and its files as objects. They only name them: nothing is held open or remembered, and neither need exist.
// Failures are `Engine::FileError`s.
namespace KorvaneModules::RuntimeTools {

class IFile;

class IFileDirectory {
public:
    virtual ~IFileDirectory() = default;

    virtual const std::string& Path() const = 0;
    virtual std::string GetPath(const std::string& name) const = 0;
    /// Makes it when it is missing.
    virtual void Ensure() = 0;
    /// With everything in it; links are removed, not followed. A missing one is fine.
    virtual void Delete() = 0;
    virtual Engine::Ref<IFileDirectory> GetSubDirectory(const std::string& name) const = 0;
    virtual Engine::Ref<IFile> GetFile(const std::string& name) const = 0;
    /// Not those of its sub-folders. The pattern has `*` and `?`.
    virtual Listing<Engine::Ref<IFile>> IterateFiles(const std::string& searchPattern) const = 0;
};

class IFile {
public:
    virtual ~IFile() = default;

    virtual const std::string& Name() const = 0;
    virtual Engine::Ref<IFileDirectory> Directory() const = 0;
    virtual std::vector<uint8_t> ReadAllBytes() const = 0;
    /// The folder has to exist. Afterwards the file is old or new, never half.
    virtual void WriteAllBytes(std::span<const uint8_t> bytes) = 0;
    /// This object keeps the old name. Fails when the new one is taken.
    virtual Engine::Ref<IFile> Rename(const std::string& newName) = 0;
    virtual void Delete() = 0;
    virtual bool Exists() const = 0;
};

} // namespace KorvaneModules::RuntimeTools
