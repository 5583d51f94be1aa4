#pragma once

#include "analytics/crash/internal/CrashAttachment.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <string>
#include <vector>

namespace KorvaneModules::CrashSdk::CrashAttachments {

/// The folder in which attachments wait, one file for each.
class LocalStorageObjectFactory {
public:
    explicit LocalStorageObjectFactory(std::string folder);

    /// Makes the folder; when the disk refuses, the game goes on without.
    void Initialize() const;
    /// Its operations throw `Engine::FileError`.
    Ref<KorvanePrefs::ILocalStorageObject<CrashAttachmentData>> Create(const std::string& id) const;
    /// Without files of other kinds; none when the folder can't be read.
    std::vector<std::string> ListIds() const;

private:
    class LocalStorageFile;

    std::string folder;
};

} // namespace KorvaneModules::CrashSdk::CrashAttachments
