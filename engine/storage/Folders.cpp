#include "engine/storage/Folders.h"

#include "engine/core/Mutex.h"
#include "engine/storage/Files.h"

#include <cstdlib>
#include <filesystem>
#include <fmt/format.h>
#include <unistd.h>

namespace Engine {

namespace {

/// All lie beside the program, wherever that is. Set at the start, before other threads run.
struct Places {
    std::string application = Paths::Parent(std::filesystem::read_symlink("/proc/self/exe").string());
    std::string content = std::filesystem::weakly_canonical(application + "/data");
    std::string streaming = std::filesystem::weakly_canonical(application + "/streaming");
    std::string settingsFile = application + "/config/settings.json";
};

/// Made when first asked for, on any thread; not by tools that never need them.
struct PlayersFolders {
    Mutex mutex;
    std::string persistent QUARLOW_GUARDED_BY(mutex);
    std::string temporary QUARLOW_GUARDED_BY(mutex);
};

std::string FromEnvironment(const char* name)
{
    const char* const value = std::getenv(name);
    return value ? value : "";
}

/// A folder that is there already keeps its rights: the player may have named one that others use too.
void MakePrivate(const std::string& folder)
try {
    Files::CreateFolder(folder, Files::Readers::OwnerOnly);
} catch (const FileError&) {
    return; // The game plays without it; whoever writes there learns that it fails.
}

void SetPersistentIn(PlayersFolders& folders, std::string folder) QUARLOW_REQUIRES(folders.mutex)
{
    folders.persistent = std::move(folder);
    MakePrivate(folders.persistent);
    folders.temporary = Paths::Combine(folders.persistent, "temporary");
    MakePrivate(folders.temporary);
}

/// Development builds sign what they store with another secret than the installed game, so each has its own.
constexpr const char* FolderName = QUARLOW_DEVELOPMENT ? "quarlow-development" : "quarlow";

/// In the user's data folder; without a home at least this user's own corner of the machine's temporary folder.
std::string DefaultPersistent()
{
    std::string data = FromEnvironment("XDG_DATA_HOME");
    if (!data.starts_with('/')) {
        const std::string home = FromEnvironment("HOME");
        data = home.empty() ? "" : Paths::Combine(home, ".local/share");
    }
    return data.empty() ? fmt::format("/tmp/{}-{}", FolderName, getuid()) : Paths::Combine(data, FolderName);
}

Places& ThePlaces()
{
    static auto* const places = new Places; // Threads may ask while the process ends.
    return *places;
}

PlayersFolders& ThePlayersFolders()
{
    static auto* const folders = new PlayersFolders;
    return *folders;
}

void MakeUnlessSet(PlayersFolders& folders) QUARLOW_REQUIRES(folders.mutex)
{
    if (folders.persistent.empty())
        SetPersistentIn(folders, DefaultPersistent());
}

} // namespace

std::string Folders::Persistent()
{
    PlayersFolders& folders = ThePlayersFolders();
    const Lock lock(folders.mutex);
    MakeUnlessSet(folders);
    return folders.persistent;
}

std::string Folders::Temporary()
{
    PlayersFolders& folders = ThePlayersFolders();
    const Lock lock(folders.mutex);
    MakeUnlessSet(folders);
    return folders.temporary;
}

const std::string& Folders::Content()
{
    return ThePlaces().content;
}

const std::string& Folders::Streaming()
{
    return ThePlaces().streaming;
}

const std::string& Folders::Application()
{
    return ThePlaces().application;
}

const std::string& Folders::SettingsFile()
{
    return ThePlaces().settingsFile;
}

void Folders::SetPersistent(const std::string& folder)
{
    PlayersFolders& folders = ThePlayersFolders();
    const Lock lock(folders.mutex);
    SetPersistentIn(folders, Paths::Full(folder));
}

void Folders::SetContent(std::string folder)
{
    ThePlaces().content = std::move(folder);
}

void Folders::SetStreaming(std::string folder)
{
    ThePlaces().streaming = std::move(folder);
}

void Folders::Restart()
{
    ThePlaces() = Places();
    PlayersFolders& folders = ThePlayersFolders();
    const Lock lock(folders.mutex);
    folders.persistent.clear();
}

} // namespace Engine
