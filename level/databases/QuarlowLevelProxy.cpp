/*
 * Loads a level from a database and gathers what a session needs to know about it: index,
 * location, type and difficulty. The constructor does all the work, and the accessors return what
 * it stored. Type and difficulty come from the entry's metadata where given, else from the level
 * itself, else they are "Normal".
 */
#include "level/databases/QuarlowLevelProxy.h"

#include "level/databases/CustomClientMetaData.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/session/LevelLocationData.h"

#include <algorithm>

namespace Client::Quarlow {

using KorvaneModules::LevelAssetFramework::ILevelAssetDatabase;
using LevelAssetDatabase::CustomClientMetaData;
using LevelAssetDatabase::CustomMetaDataExtractor;

namespace {

class QuarlowLevelLocation final : public KorvaneModules::LevelAbstractions::LevelLocationData {
public:
    explicit QuarlowLevelLocation(const ILevelAssetDatabase& database)
        : LevelLocationData("main", database.Id(), database.GetRevision())
    {
    }
};

/// The first that is known.
std::string Known(const std::string& baked, const std::string& own)
{
    return !baked.empty() ? baked : !own.empty() ? own : "Normal";
}

} // namespace

QuarlowLevelProxy::QuarlowLevelProxy(
    int index, std::string_view flowContext, ILevelAssetDatabase& database, bool isLooping)
    : flowContext(flowContext)
    , isLooping(isLooping)
{
    const auto proxy = database.Get(std::max(0, std::min(index, database.NumAvailable() - 1)), "");
    level = proxy->LoadAsset<KorvaneModules::Quarlow::QuarlowLevel>();
    // Only now: loading may have made the database drop a download.
    this->index = proxy->Index();
    // Also made after loading, because it records the database's revision, which changes if
    // another copy takes over.
    locationData = MakeRef<QuarlowLevelLocation>(database);
    const auto known = proxy->GetCustomMetaData<CustomClientMetaData>();
    const CustomClientMetaData baked = known ? *known : CustomClientMetaData();
    const bool isAllBaked = !baked.levelType.empty() && !baked.levelDifficulty.empty();
    // The level is examined if either value is missing. With a baked type but no baked difficulty,
    // the type stays as baked and the difficulty is the extracted one. Without a level, both
    // extracted values are empty.
    const auto own = level && !isAllBaked
        ? Engine::Cast<CustomClientMetaData>(CustomMetaDataExtractor().ExtractClientData(*level))
        : MakeRef<CustomClientMetaData>();
    levelType = Known(baked.levelType, own->levelType);
    difficulty = Known(baked.levelDifficulty, own->levelDifficulty);
}

} // namespace Client::Quarlow
