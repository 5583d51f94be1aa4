#include "level/databases/LevelFiles.h"

#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "level/databases/QuarlowLevel.h"
#include "level/records/LevelChecker.h"
#include "runtime/json/JsonException.h"

#include <algorithm>
#include <fmt/format.h>
#include <fmt/ranges.h>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

using Engine::Files;
using Engine::Paths;

namespace {

constexpr int64_t LargestFile = 8 << 20; // bytes: twice what the largest level takes

std::string Folder()
{
    return Paths::Combine(Engine::Folders::Streaming(), "Levels");
}

std::string PathOf(std::string_view name)
{
    return Paths::Combine(Folder(), fmt::format("{}.json", name));
}

struct LastRead {
    std::string path;
    Ref<const LevelAssetFramework::LevelData> data;
};

class LevelInFile final : public QuarlowLevel {
public:
    LevelInFile(std::string_view name, Ref<LastRead> lastRead)
        : path(PathOf(name))
        , lastRead(std::move(lastRead))
    {
        SetName(std::string(name));
    }

    Ref<const LevelAssetFramework::LevelData> GetLevelData() override
    {
        if (lastRead->path != path)
            *lastRead = {path, LevelFiles::Read(path)->GetLevelData()};
        return lastRead->data;
    }

private:
    const std::string path;
    const Ref<LastRead> lastRead; // shared with the other levels
};

} // namespace

std::vector<std::string> LevelFiles::Names()
{
    std::vector<std::string> names;
    if (Files::FolderExists(Folder())) {
        for (const std::string& path : Files::List(Folder(), "*.json"))
            names.push_back(Paths::NameWithoutEnding(path));
    }
    return names;
}

Ref<QuarlowLevel> LevelFiles::Load(std::string_view name)
{
    const std::vector<std::string> names = Names();
    if (std::find(names.begin(), names.end(), name) == names.end())
        throw std::invalid_argument(
            fmt::format("There is no level \"{}\"; the levels are {}", name, fmt::join(names, ", ")));
    return Read(PathOf(name));
}

std::vector<Ref<QuarlowLevel>> LevelFiles::LoadAllWhenAsked()
{
    const auto lastRead = MakeRef<LastRead>();
    std::vector<Ref<QuarlowLevel>> levels;
    for (const std::string& name : Names())
        levels.emplace_back(MakeRef<LevelInFile>(name, lastRead));
    return levels;
}

Ref<QuarlowLevel> LevelFiles::Read(const std::string& path)
{
    const auto level = MakeRef<QuarlowLevel>();
    level->SetName(Paths::NameWithoutEnding(path));
    const int64_t length = Files::Length(path);
    if (length > LargestFile)
        throw std::runtime_error(fmt::format("{}: {} bytes are too many for a level", path, length));
    if (length > 0) // Devices have no length and no end.
        level->levelDataJSON = Files::ReadText(path);
    std::optional<std::string> fault;
    try {
        fault = LevelChecker::Check(level->GetLevelData().Get());
    } catch (const JSON::DataError& error) {
        fault = error.what();
    }
    if (fault)
        throw std::runtime_error(fmt::format("{}: {}", path, *fault));
    return level;
}

} // namespace KorvaneModules::Quarlow
