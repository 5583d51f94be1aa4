/*
 * Turns attachment ids into files of one folder, and the files back into ids. Create puts a JSON
 * object on top of a plain text file, so the conversion stays apart from the disk access. Failures
 * to make or list the folder end in a warning, while those of a single file reach the caller.
 * Initialize belongs before the first save, as Create doesn't make the folder.
 */
#include "analytics/crash/internal/LocalStorageObjectFactory.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"

namespace KorvaneModules::CrashSdk::CrashAttachments {

using Engine::Files;
using Engine::Paths;

class LocalStorageObjectFactory::LocalStorageFile final : public KorvanePrefs::ILocalStorageString {
public:
    explicit LocalStorageFile(std::string path)
        : path(std::move(path))
    {
    }

    void Save(const std::string& data) override { Files::WriteText(path, data, Files::Readers::OwnerOnly); }
    std::string Load() override { return Files::ReadText(path); }
    bool Exists() override { return Files::Exists(path); }
    void Delete() override { Files::Delete(path); }

private:
    const std::string path;
};

LocalStorageObjectFactory::LocalStorageObjectFactory(std::string folder)
    : folder(std::move(folder))
{
}

void LocalStorageObjectFactory::Initialize() const
try {
    Files::CreateFolder(folder);
} catch (const Engine::FileError& error) {
    Engine::Log::Warning("Crash attachments can't be kept: {}", error.what());
}

Ref<KorvanePrefs::ILocalStorageObject<CrashAttachmentData>> LocalStorageObjectFactory::Create(
    const std::string& id) const
{
    // The id goes into the path as it is, so it has to be usable as a file name.
    return MakeRef<KorvanePrefs::LocalStorageJSONObject<CrashAttachmentData>>(
        MakeRef<LocalStorageFile>(Paths::Combine(folder, id + CrashAttachment::FileEnding)));
}

std::vector<std::string> LocalStorageObjectFactory::ListIds() const
try {
    std::vector<std::string> ids;
    // The question mark demands at least one character before the ending, so a file named by the
    // ending alone, which would give an empty id, is left out.
    for (const std::string& file : Files::List(folder, std::string("?*") + CrashAttachment::FileEnding))
        ids.push_back(Paths::NameWithoutEnding(file));
    return ids;
} catch (const Engine::FileError& error) {
    Engine::Log::Warning("Crash attachments can't be listed: {}", error.what());
    // Ids gathered before the error are dropped too. To GetAll this looks like an empty folder,
    // and its sequence ends at once.
    return {};
}

} // namespace KorvaneModules::CrashSdk::CrashAttachments
