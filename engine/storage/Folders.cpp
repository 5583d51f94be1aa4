#include "engine/storage/Folders.h"

#include "engine/storage/Files.h"

#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {

namespace {

struct Places {
    std::string persistent;
    std::string temporary;
    std::string content = QUARLOW_DATA_FOLDER;
    std::string streaming = QUARLOW_STREAMING_FOLDER;
    std::string settingsFile = QUARLOW_SETTINGS_FILE;
    std::string application = Paths::Parent(std::filesystem::read_symlink("/proc/self/exe").string());
};

std::string FromEnvironment(const char* name)
{
    const char* const value = std::getenv(name);
    return value ? value : "";
}

/// A folder that is there already keeps its rights: the player may have named one that others use too.
void MakePrivate(const std::string& folder)
{
    if (Files::FolderExists(folder))
        return;
    Files::CreateFolder(folder);
    chmod(folder.c_str(), 0700);
}

void SetPersistentIn(Places& places, std::string folder)
{
    places.persistent = std::move(folder);
    MakePrivate(places.persistent);
    places.temporary = Paths::Combine(places.persistent, "temporary");
    MakePrivate(places.temporary);
}

/// The user's data folder; without a home at least this user's own corner of the machine's temporary folder.
std::string DefaultPersistent()
{
    std::string data = FromEnvironment("XDG_DATA_HOME");
    if (!data.starts_with('/')) {
        const std::string home = FromEnvironment("HOME");
        data = home.empty() ? "" : Paths::Combine(home, ".local/share");
    }
    return data.empty() ? "/tmp/quarlow-" + std::to_string(getuid()) : Paths::Combine(data, "quarlow");
}

Places& ThePlaces()
{
    static auto* const places = new Places; // Threads may ask while the process ends.
    return *places;
}

/// The player's folder is made when first asked for, not by tools that never need it.
Places& PlacesWithPersistent()
{
    Places& places = ThePlaces();
    static std::mutex mutex;
    const std::lock_guard lock(mutex);
    if (places.persistent.empty())
        SetPersistentIn(places, DefaultPersistent());
    return places;
}

} // namespace

const std::string& Folders::Persistent()
{
    return PlacesWithPersistent().persistent;
}

const std::string& Folders::Temporary()
{
    return PlacesWithPersistent().temporary;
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
    SetPersistentIn(ThePlaces(), Paths::Full(folder));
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
}

} // namespace Engine
