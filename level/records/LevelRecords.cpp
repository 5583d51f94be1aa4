// The keys and type ids of level files. Stored levels rely on every letter.

#include "engine/types/TypeDescription.h"
#include "level/records/Coord.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/records/TutorialsData.h"

#include <cmath>
#include <fmt/format.h>

namespace KorvaneModules::Quarlow {

using LevelAssetFramework::LevelFeatureData;

// Both parts become floats before they are squared, as the product of two large ints could
// overflow. (3, 4) gives 5.
float Coord::Magnitude() const
{
    return std::sqrt(static_cast<float>(x) * static_cast<float>(x) + static_cast<float>(y) * static_cast<float>(y));
}

Vector2 Coord::ToVector2() const
{
    return {static_cast<float>(x), static_cast<float>(y)};
}

// The cell's y goes into z and the height is 0: (2, 3) becomes (2, 0, 3), the cell's corner with
// the lowest x and z.
Vector3 Coord::ToVector3() const
{
    return {static_cast<float>(x), 0.0f, static_cast<float>(y)};
}

// Half a unit from that corner along x and z: (2, 3) gives (2.5, 0, 3.5), and (-1, 0) gives (-0.5,
// 0, 0.5).
Vector3 Coord::GetCenterAsVector3() const
{
    return ToVector3() + Vector3{0.5f, 0.0f, 0.5f};
}

std::string Coord::ToString() const
{
    return fmt::format("[{},{}]", x, y);
}

// Names both fields twice, through Json and through Stored, so a new field or a changed key has to
// be considered in both.
void Coord::Describe(TypeDescription<Coord>& type)
{
    type.JsonType("Coord").Json<&Coord::x>("x").Json<&Coord::y>("y").Stored<&Coord::x>("x").Stored<&Coord::y>("y");
}

void SerializableVector3::Describe(TypeDescription<SerializableVector3>& type)
{
    type.JsonType("V3")
        .Json<&SerializableVector3::X>("x")
        .Json<&SerializableVector3::Y>("y")
        .Json<&SerializableVector3::Z>("z");
}

// Has no type id of its own: goals stand in the list of GoalsData, where the element type is
// fixed.
void GoalData::Describe(TypeDescription<GoalData>& type)
{
    type.Json<&GoalData::Id>("id").Json<&GoalData::GoalAmount>("ga");
}

void GoalsData::Describe(TypeDescription<GoalsData>& type)
{
    // The id is the key under which LevelData files the record; "g" is a field inside it.
    type.Is<LevelFeatureData>().JsonType("goals").Json<&GoalsData::Goals>("g");
}

// A null list and an empty one both mean the rectangle, which starts at (0, 0). Width 2 and Height
// 2 give (0,0), (0,1), (1,0), (1,1). A Width or Height of 0 or less gives no cells. The result is
// a copy, so changing it leaves the record alone.
std::vector<Coord> MapData::Cells() const
{
    if (Tiles && !Tiles->empty())
        return *Tiles;
    std::vector<Coord> cells;
    for (int x = 0; x < Width; ++x) {
        for (int y = 0; y < Height; ++y)
            cells.push_back({x, y});
    }
    return cells;
}

void MapData::Describe(TypeDescription<MapData>& type)
{
    // Keys have to differ within one type but not between types: "t" is the cells here, the level
    // type in "meta" and the seconds in "time".
    type.Is<LevelFeatureData>()
        .JsonType("map")
        .Json<&MapData::ThemeId>("tid")
        .Json<&MapData::UseSquareMap>("s")
        .Json<&MapData::Width>("w")
        .Json<&MapData::Height>("h")
        .Json<&MapData::Tiles>("t")
        .Json<&MapData::HolePosition>("hp");
}

void LevelMetaData::Describe(TypeDescription<LevelMetaData>& type)
{
    type.Is<LevelFeatureData>()
        .JsonType("meta")
        .Json<&LevelMetaData::Difficulty>("d")
        .Json<&LevelMetaData::Type>("t")
        .Json<&LevelMetaData::Theme>("th")
        .Json<&LevelMetaData::ThemeSeed>("n");
}

// Nothing to describe. The protected constructor keeps plain instances of this base from being
// created, so it needs no type id.
void LevelObjectComponentData::Describe(TypeDescription<LevelObjectComponentData>&)
{
}

// Links the patches to their component base but names no type id, because the concrete patches
// below name theirs.
void MapPatchData::Describe(TypeDescription<MapPatchData>& type)
{
    type.Is<LevelObjectComponentData>();
}

void RectMapPatchData::Describe(TypeDescription<RectMapPatchData>& type)
{
    // Components are held through their base class, so a type id of its own is what tells this
    // patch from a round one.
    type.Is<MapPatchData>()
        .JsonType("RectPatch")
        .Json<&RectMapPatchData::width>("w")
        .Json<&RectMapPatchData::depth>("d");
}

void CircleMapPatchData::Describe(TypeDescription<CircleMapPatchData>& type)
{
    // The radius is stored, not the diameter; LevelChecker doubles it before it compares.
    type.Is<MapPatchData>().JsonType("CirclePatch").Json<&CircleMapPatchData::radius>("cr");
}

// Id, position and rotation are plain values, while "c" may be null for an element whose
// components keep nothing.
void LevelObjectData::Describe(TypeDescription<LevelObjectData>& type)
{
    type.Json<&LevelObjectData::Id>("id")
        .Json<&LevelObjectData::Position>("p")
        .Json<&LevelObjectData::EulerRotation>("r")
        .Json<&LevelObjectData::ComponentDatas>("c");
}

void LevelObjectsData::Describe(TypeDescription<LevelObjectsData>& type)
{
    // Two different names: "los" is the record's id in the level, "objs" the list inside it.
    type.Is<LevelFeatureData>().JsonType("los").Json<&LevelObjectsData::LevelObjects>("objs");
}

void TimeData::Describe(TypeDescription<TimeData>& type)
{
    // Whole seconds; LevelChecker rejects a level whose value isn't above 0.
    type.Is<LevelFeatureData>().JsonType("time").Json<&TimeData::TimeInSeconds>("t");
}

// "o" holds objects in the same form as the level's own list, so a change to LevelObjectData's
// keys reaches tutorial steps too.
void TutorialStepData::Describe(TypeDescription<TutorialStepData>& type)
{
    type.Json<&TutorialStepData::message>("m")
        .Json<&TutorialStepData::type>("t")
        .Json<&TutorialStepData::payload>("p")
        .Json<&TutorialStepData::MaskingObjects>("o")
        .Json<&TutorialStepData::IdToCollect>("id")
        .Json<&TutorialStepData::AmountToCollect>("a");
}

// Neither a feature record nor given a type id, so LevelData can't file it.
void TutorialObjectData::Describe(TypeDescription<TutorialObjectData>& type)
{
    type.Json<&TutorialObjectData::Id>("id")
        .Json<&TutorialObjectData::Position>("p")
        .Json<&TutorialObjectData::EulerRotation>("r")
        .Json<&TutorialObjectData::Scale>("s");
}

void TutorialsData::Describe(TypeDescription<TutorialsData>& type)
{
    // The one record here that a level may lack; if present, LevelChecker wants its list not to be
    // null.
    type.Is<LevelFeatureData>().JsonType("tutorials").Json<&TutorialsData::Steps>("t");
}

} // namespace KorvaneModules::Quarlow

namespace KorvaneModules::Quarlow {

// Pairs each value with its name. A value added to the enum needs its line here as well.
void Describe(TypeDescription<LevelDifficulty>& type)
{
    type.Value(LevelDifficulty::Normal, "Normal")
        .Value(LevelDifficulty::Hard, "Hard")
        .Value(LevelDifficulty::SuperHard, "SuperHard");
}

// Two values, so this name can't tell how hard a level is; that is kept apart in LevelDifficulty.
void Describe(TypeDescription<LevelType>& type)
{
    type.Value(LevelType::Normal, "Normal").Value(LevelType::Bonus, "Bonus");
}

} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

// The Bonus theme is a look and is independent of LevelType::Bonus: either can be set without the
// other.
void Describe(TypeDescription<LevelThemeType>& type)
{
    type.Value(LevelThemeType::Grass, "Grass")
        .Value(LevelThemeType::Bonus, "Bonus")
        .Value(LevelThemeType::Marketing1, "Marketing1")
        .Value(LevelThemeType::Marketing2, "Marketing2")
        .Value(LevelThemeType::Marketing3, "Marketing3")
        .Value(LevelThemeType::Snow, "Snow")
        .Value(LevelThemeType::Sand, "Sand");
}

} // namespace Client::Quarlow
