/*
 * Hands a level's records, their parts and their enumerations to a type module. The types bring
 * their own Describe, as a static member or, for enums, as a free function. A type that
 * Types::Find doesn't know has no id, and LevelData throws when asked for its record.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/records/Coord.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelData.h"
#include "level/records/LevelEnumerations.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/SerializableVector3.h"
#include "level/records/TimeData.h"
#include "level/records/TutorialsData.h"

namespace KorvaneModules::Quarlow {

void RegisterRecordTypes(Engine::TypeModule& module)
{
    module.Add<LevelAssetFramework::LevelFeatureData, LevelAssetFramework::LevelData>();
    module.Add<LevelDifficulty, LevelType, ::Client::Quarlow::LevelThemeType, Coord, SerializableVector3>();
    module.Add<GoalData, GoalsData, MapData, LevelMetaData, TimeData>();
    module.Add<LevelObjectComponentData, MapPatchData, RectMapPatchData, CircleMapPatchData>();
    module.Add<LevelObjectData, LevelObjectsData, TutorialStepData, TutorialsData, TutorialObjectData>();
}

} // namespace KorvaneModules::Quarlow
