/*
 * Finds main levels of the embedded bundle by their asset names. `Load` turns a name into its
 * position in the list from `Names`, and both open the bundle anew on each call.
 */
#include "level/databases/LevelFiles.h"

#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/QuarlowLevel.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <stdexcept>

namespace KorvaneModules::Quarlow {

using LevelAssetFramework::LevelDatabaseBundle;
using LevelAssetFramework::MainLevelDatabaseInfo;

std::vector<std::string> LevelFiles::Names()
{
    const auto bundle = LevelDatabaseBundle::LoadEmbedded(MainLevelDatabaseInfo());
    std::vector<std::string> names;
    for (const auto& level : bundle->Index().levels.levels)
        names.push_back(level.assetId);
    return names;
}

Ref<QuarlowLevel> LevelFiles::Load(std::string_view name)
{
    const std::vector<std::string> names = Names();
    const auto found = std::ranges::find(names, name);
    if (found == names.end())
        throw std::invalid_argument(
            fmt::format("There is no level \"{}\"; the levels are {}", name, fmt::join(names, ", ")));
    const auto bundle = LevelDatabaseBundle::LoadEmbedded(MainLevelDatabaseInfo());
    // The position in `names` is the index in the main list, as `Names` keeps its order: the third
    // name gives 2. Had two levels the same name, the first would be taken.
    return Engine::Cast<QuarlowLevel>(
        bundle->LoadAsset(*bundle->GetEntry(static_cast<int>(found - names.begin()), "")));
}

} // namespace KorvaneModules::Quarlow
