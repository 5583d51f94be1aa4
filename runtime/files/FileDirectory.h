/*
 * Declares the folder object that hands out files and sub-folders by name. Its path is its whole
 * state, so copies are independent and cheap to make.
 */
#pragma once

#include "runtime/files/IFileDirectory.h"

namespace KorvaneModules::RuntimeTools {

class FileDirectory final : public IFileDirectory {
public:
    /// Throws for an empty path.
    explicit FileDirectory(std::string path);

    const std::string& Path() const override { return path; }
    std::string GetPath(const std::string& name) const override;
    void Ensure() override;
    void Delete() override;
    Engine::Ref<IFileDirectory> GetSubDirectory(const std::string& name) const override;
    Engine::Ref<IFile> GetFile(const std::string& name) const override;
    Listing<Engine::Ref<IFile>> IterateFiles(const std::string& searchPattern) const override;

private:
    // Never empty: the constructor refuses that and no method changes it afterwards.
    std::string path;
};

} // namespace KorvaneModules::RuntimeTools
