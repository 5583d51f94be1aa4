/*
 * Condenses a level into a small record that can be stored and read without the level itself. The
 * extractor has the asset decode its level, then copies the enum names, the time, the goals and
 * the distinct element ids. These come from four separate kinds of data, and a missing one leaves
 * the defaults of its fields while the others are still filled in.
 */
#include "level/databases/CustomClientMetaData.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/BaseLevelAsset.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/TimeData.h"
#include "runtime/types/EnumName.h"

namespace Client::LevelAssetDatabase {

using KorvaneModules::Quarlow::GoalData;
using KorvaneModules::Quarlow::GoalsData;
using KorvaneModules::Quarlow::LevelObjectData;
using KorvaneModules::Quarlow::LevelObjectsData;
using KorvaneModules::Quarlow::TimeData;

void GoalMetaData::Describe(TypeDescription<GoalMetaData>& type)
{
    type.Stored<&GoalMetaData::id>("id").Stored<&GoalMetaData::amount>("amount");
}

void CustomClientMetaData::Describe(TypeDescription<CustomClientMetaData>& type)
{
    // The texts are the names under which the fields are stored, so they have to match data that
    // is already written.
    type.Is<KorvaneModules::LevelAssetFramework::LevelMetaData>()
        .Stored<&CustomClientMetaData::levelDifficulty>("levelDifficulty")
        .Stored<&CustomClientMetaData::levelType>("levelType")
        .Stored<&CustomClientMetaData::levelTheme>("levelTheme")
        .Stored<&CustomClientMetaData::levelTimeInSeconds>("levelTimeInSeconds")
        .Stored<&CustomClientMetaData::goals>("goals")
        .Stored<&CustomClientMetaData::elementIdsInLevel>("elementIdsInLevel");
}

void CustomLevelAssetDatabaseMetaData::Describe(TypeDescription<CustomLevelAssetDatabaseMetaData>& type)
{
    type.Is<KorvaneModules::LevelAssetFramework::LevelAssetDatabaseMetaData>();
}

Ref<KorvaneModules::LevelAssetFramework::LevelAssetDatabaseMetaData>
CustomMetaDataExtractor::CreateDatabaseMetaDataInstance() const
{
    // Handed out as its base type, to which it adds no fields.
    return MakeRef<CustomLevelAssetDatabaseMetaData>();
}

Ref<KorvaneModules::LevelAssetFramework::LevelMetaData> CustomMetaDataExtractor::ExtractClientData(
    KorvaneModules::LevelAssetFramework::BaseLevelAsset& levelAsset) const
{
    const auto extracted = MakeRef<CustomClientMetaData>();
    // Decodes the whole JSON text unless this asset has been read before, which makes it the
    // costly step of the extraction.
    const auto level = levelAsset.GetLevelData();
    if (const auto meta = level->GetData<KorvaneModules::Quarlow::LevelMetaData>()) {
        // Names instead of numbers: the enum values can be reordered without changing the meaning
        // of extracted data, but renaming one does change it.
        extracted->levelDifficulty = EnumName(meta->Difficulty);
        extracted->levelType = EnumName(meta->Type);
        extracted->levelTheme = EnumName(meta->Theme);
    }
    if (const auto time = level->GetData<TimeData>())
        extracted->levelTimeInSeconds = time->TimeInSeconds;
    // The list can be missing even when its record is there, hence the two tests; the objects
    // below are treated alike.
    if (const auto goals = level->GetData<GoalsData>(); goals && goals->Goals) {
        for (const GoalData& goal : *goals->Goals)
            extracted->goals.push_back({goal.Id, goal.GoalAmount});
    }
    if (const auto objects = level->GetData<LevelObjectsData>(); objects && objects->LevelObjects) {
        OrderedSet<std::string> seen;
        for (const LevelObjectData& object : *objects->LevelObjects) {
            // `Add` is true just for an id not seen yet, so the objects a, b, a give the ids a, b.
            if (seen.Add(object.Id))
                extracted->elementIdsInLevel.push_back(object.Id);
        }
    }
    return extracted;
}

} // namespace Client::LevelAssetDatabase
