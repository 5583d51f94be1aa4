/*
 * Declares a file as a name within a shared directory object. Both are fixed for life, which is
 * why a rename has to return another object.
 */
#pragma once

#include "runtime/files/IFileDirectory.h"

namespace KorvaneModules::RuntimeTools {

class FileWrapper final : public IFile {
public:
    FileWrapper(std::string name, Engine::Ref<IFileDirectory> directory);

    const std::string& Name() const override { return name; }
    Engine::Ref<IFileDirectory> Directory() const override { return directory; }
    std::vector<uint8_t> ReadAllBytes() const override;
    void WriteAllBytes(std::span<const uint8_t> bytes) override;
    Engine::Ref<IFile> Rename(const std::string& newName) override;
    void Delete() override;
    bool Exists() const override;

private:
    // Each disk operation passes through here, so the directory must not be null.
    std::string Path() const { return directory->GetPath(name); }

    const std::string name;
    const Engine::Ref<IFileDirectory> directory;
};

} // namespace KorvaneModules::RuntimeTools
