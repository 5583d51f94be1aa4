/*
 * Decodes small level texts to check how records fill in what is left out, and sends an object
 * with components to text and back.
 */
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "runtime/json/JsonSerializer.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::Quarlow;
using KorvaneModules::LevelAssetFramework::LevelData;

namespace {

// Wraps the features into a whole level text, so decoding goes through LevelData as for a real
// level. A record that isn't there comes back as a null Ref.
template <class Record> Engine::Ref<Record> Read(const std::string& features)
{
    return JsonSerializer::Decode<LevelData>("{\"sd\":{" + features + "}}")->GetData<Record>();
}

} // namespace

TEST(LevelRecords, AbsentKeysKeepTheirDefaults)
{
    const auto map = Read<MapData>(R"("map":{"_type_":"map","w":3,"h":2})");
    // Cells come column by column: x is the outer loop, y the inner. Without any sizes there are
    // 100 of them, as the next check shows.
    const std::vector<Coord> cells = {{0, 0}, {0, 1}, {1, 0}, {1, 1}, {2, 0}, {2, 1}};
    EXPECT_EQ(map->Cells(), cells);
    EXPECT_EQ(Read<MapData>(R"("map":{"_type_":"map"})")->Cells().size(), 100u);

    const auto meta = Read<LevelMetaData>(R"("meta":{"_type_":"meta","t":1})");
    EXPECT_EQ(meta->Type, LevelType::Bonus);
    EXPECT_EQ(meta->Difficulty, LevelDifficulty::Normal);
    EXPECT_EQ(meta->Theme, ::Client::Quarlow::LevelThemeType::Grass);
    EXPECT_EQ(meta->ThemeSeed, 42);

    EXPECT_EQ(Read<TimeData>(R"("time":{"_type_":"time"})")->TimeInSeconds, 120);
    EXPECT_FALSE(Read<TimeData>(R"("map":{"_type_":"map"})"));
}

TEST(LevelRecords, AListThatIsNullStaysNull)
{
    // An explicit null replaces the default, which is a list that exists. LevelChecker relies on
    // the difference to report a null list.
    EXPECT_FALSE(Read<GoalsData>(R"("goals":{"_type_":"goals","g":null})")->Goals.has_value());
    EXPECT_TRUE(Read<GoalsData>(R"("goals":{"_type_":"goals"})")->Goals.has_value());
}

TEST(LevelRecords, ObjectsKeepTheRecordsOfTheirComponents)
{
    LevelObjectData object;
    object.Id = "Pond";
    object.Position = {1.5f, 0.0f, 2.0f};
    auto circle = Engine::MakeRef<CircleMapPatchData>();
    circle->radius = 2.5f;
    auto rectangle = Engine::MakeRef<RectMapPatchData>();
    rectangle->width = 3.0f;
    object.ComponentDatas = {circle, rectangle};

    const std::string text = JsonSerializer::Encode(object);
    EXPECT_EQ(text,
        R"({"id":"Pond","p":{"x":1.5,"y":0,"z":2},"r":{"x":0,"y":0,"z":0},)"
        R"("c":[{"_type_":"CirclePatch","cr":2.5},{"_type_":"RectPatch","w":3,"d":0}]})");
    const auto back = JsonSerializer::Decode<LevelObjectData>(text);
    // Each cast succeeds only if the _type_ key brought back the right class for its entry.
    EXPECT_EQ(Engine::Cast<CircleMapPatchData>((*back->ComponentDatas)[0])->radius, 2.5f);
    EXPECT_EQ(Engine::Cast<RectMapPatchData>((*back->ComponentDatas)[1])->width, 3.0f);
}
