/*
 * Packs levels given as JSON into an asset bundle and puts it where the game looks for its
 * built-in ones.
 */
#include "tests/support/WrittenLevels.h"

#include "engine/resources/AssetBundleWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/QuarlowLevel.h"

#include <fmt/format.h>

std::string BundleOfLevels(const std::vector<std::string>& levels, int revision)
{
    using namespace KorvaneModules::LevelAssetFramework;
    MainLevelAssetDatabaseWithSources sources;
    for (const std::string& json : levels) {
        const auto level = Engine::MakeRef<KorvaneModules::Quarlow::QuarlowLevel>();
        // The name is made before the level joins the list, so an empty list gives "01". Two
        // digits are the least, not the limit: the hundredth is "100".
        level->SetName(fmt::format("{:02}", sources.NumAvailable() + 1));
        level->levelDataJSON = json;
        sources.mainLevels.emplace_back(level);
    }
    return LevelDatabaseBundle::Pack(sources, revision, Client::LevelAssetDatabase::CustomMetaDataExtractor())
        .ToBytes();
}

void ShipLevels(const std::vector<std::string>& levels)
{
    // Comes first, because both paths below are built from the streaming folder and would
    // otherwise point into the one set before.
    Engine::Folders::SetStreaming(Engine::Folders::Persistent() + "/streaming");
    Engine::Files::CreateFolder(Engine::Folders::Streaming() + "/Levels");
    Engine::Files::WriteText(Engine::Folders::Streaming() + "/Levels/main.assetbundle", BundleOfLevels(levels));
}

// Only the time varies. The apple at (6, 9) lies straight up from the hole at (6, 4), 5 units
// away, and the goal asks for exactly that one.
std::string TinyLevel(int seconds)
{
    return fmt::format(
        R"({{"sd":{{"goals":{{"_type_":"goals","g":[{{"id":"Apple","ga":1}}]}},"meta":{{"_type_":"meta"}},)"
        R"("los":{{"_type_":"los","objs":[{{"id":"Apple","p":{{"x":6,"y":0,"z":9}}}}]}},)"
        R"("time":{{"_type_":"time","t":{}}},)"
        R"("map":{{"_type_":"map","s":true,"w":12,"h":16,"hp":{{"x":6,"y":0,"z":4}}}}}}}})",
        seconds);
}
