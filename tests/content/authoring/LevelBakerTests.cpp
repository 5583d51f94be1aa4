/*
 * Bakes recipes written as JSON and checks the level that comes out, or the reason why none does.
 * Objects opens a recipe and exports its things for the tests of positions; other tests call Bake
 * or Play, which do the whole way at once. Refusals arrive as std::invalid_argument, and their
 * texts are part of what is checked, since they lead an author to the faulty line. The last tests
 * use the main database, to forecast whether goals can be reached and to bake the examples of the
 * guide.
 */
#include "content/authoring/LevelBaker.h"

#include "content/authoring/LevelForecast.h"
#include "content/authoring/LevelRecipe.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/records/GoalsData.h"
#include "level/records/TutorialsData.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/json/JsonSerializer.h"
#include "tests/content/authoring/AuthoringFixture.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::Quarlow;
using namespace LevelEditing;
using testing::HasSubstr;

namespace {

// Adds the fields to a recipe that is otherwise in order. The goal of 0 Planks asks for nothing,
// so the things in a test need not fit it, and the hole starts at (10, 18), which things must keep
// clear of.
Ref<LevelRecipe> RecipeWith(const std::string& fields)
{
    return LevelRecipe::Parse(
        R"({"ground": [[0, 0, 20, 20]], "hole": [10, 18], "goals": {"Plank": 0}, )" + fields + "}");
}

struct Baking : AuthoringFixture {
    std::vector<LevelObjectData> Objects(const std::string& fields)
    {
        baker.Open(*RecipeWith(fields), LevelBaker::Preview::No);
        // Returned as a copy, because the exported level is gone at the end of this line.
        return *baker.Export()->GetData<LevelObjectsData>()->LevelObjects;
    }
};

} // namespace

TEST_F(Baking, LinesOfARecipePutThingsWhereTheySay)
{
    // The places are in the order of the export, which is compared too. Mirroring is at x = 10, so
    // 2 becomes 18, and a mirrored thing follows its original before the next place of alsoAt. Of
    // a Picture's rows the first lies farthest back, at the larger z, and the ids of one letter
    // are stacked, here a Cube at 0.4 on a Die. Two children in a Circle of four take the first
    // two quarters, while CircularLayout spreads them over the whole round.
    const struct {
        const char* group;
        std::vector<Vector3> places;
    } cases[] = {
        {R"({"id": "Cube", "at": [2, 4], "alsoAt": [[1, 2]], "mirrored": true})",
            {{2, 0, 4}, {18, 0, 4}, {1, 0, 2}, {19, 0, 2}}},
        {R"({"type": "Grid", "id": "Cube", "at": [5, 5], "numX": 2, "numY": 2, "padding": 0.2})",
            {{4.4f, 0, 5}, {4.4f, 1, 5}, {5.6f, 0, 5}, {5.6f, 1, 5}}},
        {R"({"type": "Grid", "id": "Cube", "at": [5, 5], "depth": 2.5})", {{5, 0, 4.375f}, {5, 0, 5.625f}}},
        {R"({"type": "Row", "id": "Cube", "at": [2, 2], "to": [5, 6], "numX": 3})",
            {{2, 0, 2}, {3.5f, 0, 4}, {5, 0, 6}}},
        {R"({"type": "Wall", "ids": ["Cube", "Die"], "at": [2, 4], "step": 1})",
            {{1.5f, 0, 4}, {2.5f, 0, 4}, {2, 1, 4}}},
        {R"({"type": "Picture", "at": [2, 4], "step": 1, "legend": {"t": ["Die", "Cube"], "c": ["Cube"]},
            "rows": ["t.", ".c"], "mirrored": true})",
            {{1.5f, 0, 4.5f}, {1.5f, 0.4f, 4.5f}, {2.5f, 0, 3.5f}, {17.5f, 0, 3.5f}, {18.5f, 0, 4.5f},
                {18.5f, 0.4f, 4.5f}}},
        {R"({"type": "LegacyCone", "id": "Cube", "at": [5, 5], "amountPerLayer": [1, 1]})", {{5, 0, 5}, {5, 1, 5}}},
        {R"({"type": "Spline", "id": "Die", "through": [[2, 2], [3.5, 2]], "mirrored": true})",
            {{2, 0, 2}, {3, 0, 2}, {18, 0, 2}, {17, 0, 2}}},
        {R"({"at": [5, 5], "mirrored": true, "children": [{"id": "Cube", "at": [1, 2], "lift": 1}]})",
            {{6, 1, 7}, {14, 1, 7}}},
        {R"({"type": "Grid", "at": [5, 5], "numZ": 2, "step": 4, "children": [
            {"type": "Grid", "numX": 2, "step": 2, "children": [{"id": "Cube"}]}]})",
            {{4, 0, 3}, {6, 0, 3}, {4, 0, 7}, {6, 0, 7}}},
        {R"({"type": "Circle", "at": [5, 5], "amount": 4, "radius": 2, "mode": "LayoutOnly",
            "children": [{"id": "Cube"}, {"id": "Die"}]})",
            {{7, 0, 5}, {5, 0, 7}}},
        {R"({"type": "CircularLayout", "at": [5, 5], "radius": 2, "children": [{"id": "Cube"}, {"id": "Die"}]})",
            {{7, 0, 5}, {3, 0, 5}}},
    };
    for (const auto& [group, places] : cases) {
        SCOPED_TRACE(group);
        const std::vector<LevelObjectData> objects = Objects(fmt::format(R"("groups": [{}])", group));
        // Stops here when the count is wrong, since the loop below would read past the end.
        ASSERT_EQ(objects.size(), places.size());
        for (size_t i = 0; i < places.size(); ++i)
            EXPECT_TRUE(IsNear(objects[i].Position.ToVector3(), places[i])) << i;
    }
}

TEST_F(Baking, PatchesKeepTheirSizeAndLieOnThoseBeforeThem)
{
    const std::vector<LevelObjectData> patches = Objects(R"("patches": [
        {"element": "Rug", "at": [2, 3], "size": [4, 6]},
        {"element": "Puddle", "at": [2, 3], "radius": 1.5, "alsoAt": [[9, 3]]}])");
    // The second number of a size runs along z and becomes the depth.
    EXPECT_EQ(Engine::Cast<RectMapPatchData>(patches[0].ComponentDatas->at(0))->depth, 6.0f);
    EXPECT_EQ(Engine::Cast<CircleMapPatchData>(patches[1].ComponentDatas->at(0))->radius, 1.5f);
    // Both have the same centre, so the later one has to lie higher to be seen.
    EXPECT_GT(patches[1].Position.Y, patches[0].Position.Y);
    // The second Puddle reaches from x = 7.5 to 10.5 and the Rug ends at 4. With nothing beneath
    // it, it stays on the ground: height comes from overlap, not from the order alone.
    EXPECT_EQ(patches[2].Position.Y, 0.0f);
}

TEST_F(Baking, GroundGoalsAndTutorialReachTheLevel)
{
    const auto level = baker.Bake(*LevelRecipe::Parse(R"({
        "ground": [[-2, 0, 10, 6]], "gaps": [[-2, 0, 1, 2]], "roundGround": [[8, 3, 1]], "hole": [6, 2],
        "goals": {"Die": "All", "Cube": 1},
        "groups": [{"type": "Grid", "ids": ["Die", "Cube"], "at": [2, 3], "numZ": 5}],
        "tutorial": [{"type": "TimedMessage"},
            {"type": "CollectGoal", "IdToCollect": "Die", "patches": [{"element": "Rug", "at": [6, 5], "size": [2, 2]}]}]
    })"));
    // The rectangle has 10 x 6 = 60 cells and the gap takes 2 away. The round piece covers 4 cells
    // about (8, 3), but two of them are already in the rectangle, which ends at x = 8.
    EXPECT_EQ(level->GetData<MapData>()->Cells().size(), 60u - 2u + 2u);
    EXPECT_EQ(level->GetData<LevelObjectsData>()->LevelObjects->size(), 5u);
    const std::vector<GoalData>& goals = *level->GetData<GoalsData>()->Goals;
    // The five places take turns between the two ids, which makes three Dice and two Cubes. "All"
    // becomes the number found, while a plain number stays as written.
    EXPECT_EQ(goals.at(0).GoalAmount, 3);
    EXPECT_EQ(goals.at(1).GoalAmount, 1);
    const std::vector<TutorialStepData>& steps = *level->GetData<TutorialsData>()->Steps;
    // A step without patches gets an empty list, not a null one.
    EXPECT_TRUE(steps.at(0).MaskingObjects->empty());
    EXPECT_EQ(steps.at(1).IdToCollect, "Die");
    EXPECT_EQ(steps.at(1).MaskingObjects->at(0).Id, "Rug");
}

TEST_F(Baking, TutorialStepsWithAnUnknownTypeBoosterOrGoalAreRefused)
{
    // A valid step comes first in the recipe, so the step under test is tutorial[1]. Types are
    // compared with upper and lower case, and a goal that is named is checked even for a type that
    // doesn't collect.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"type": "booster"})", "tutorial[1]: \"booster\" is no type"},
        {R"({"type": "Booster", "payload": "TimeIncrease"})", "\"TimeIncrease\" is no booster"},
        {R"({"type": "CollectGoal"})", "\"\" is no goal"},
        {R"({"type": "LevelUp", "IdToCollect": "Cube"})", "\"Cube\" is no goal"}};
    for (const auto& [step, reason] : cases) {
        const std::string recipe = std::string(R"({"ground": [[0, 0, 10, 6]], "hole": [6, 2], "goals": {"Die": 1},
            "groups": [{"id": "Die", "at": [2, 3]}], "tutorial": [{"type": "Bomb"}, )")
            + step + "]}";
        EXPECT_THAT([&] { baker.Bake(*LevelRecipe::Parse(recipe)); },
            testing::ThrowsMessage<std::invalid_argument>(testing::HasSubstr(reason)));
    }
}

TEST_F(Baking, ImpossibleGroupsAreRefusedWithTheirLineAndTheReason)
{
    // A Cube at (5, 5) is always groups[0], so the group under test is groups[1], though a
    // collision may be reported from the side of the first. At 5.75 two Cubes overlap by 1 - 0.75
    // = 0.25; a Die lifted to 0.9 sinks 0.1 into the Cube's top. The two nested circles have 1000
    // things each, within the limit, but multiply to a million.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"id": "Unicorn"})", "groups[1]: there is no element \"Unicorn\""},
        {R"({"type": "Cone", "id": "Cube", "height": 3, "name": "Tower"})",
            "groups[1] \"Tower\": height: ConeGroup has no such field"},
        {R"({"type": "Heap"})", "groups[1].type: \"Heap\" is no RecipeGroupType"},
        {R"({"children": [{"type": "Circle", "id": "Die", "rise": 1}]})",
            "groups[1].children[0]: \"rise\" means nothing"},
        {R"({"type": "Grid", "randomizer": {"availableIds": ["Die"]}})", "availableIds, but there are 1"},
        {R"({"type": "Grid", "id": "Die", "numX": 1000, "numZ": 1000})", "groups[1]: with it the level has more than"},
        {R"({"type": "Circle", "id": "Die", "amount": 2000000000})", "more than 10000 things"},
        {R"({"type": "Circle", "amount": 1000, "children": [{"type": "Circle", "id": "Die", "amount": 1000}]})",
            "more than 10000 things"},
        {R"({"type": "SuperCircle", "id": "Shed", "radius": 1})", "there is room for nothing"},
        {R"({"type": "Picture", "rows": [".x"]})", "the legend doesn't say what \"x\" is"},
        {R"({"type": "Grid", "at": [9, 9], "children": [{"id": "Die"}, {"id": "Cube"}]})",
            "has no place in the pattern"},
        {R"({"id": "Cube", "at": [5.75, 5]})", "groups[0]: Cube at (5.00, 5.00) stands 0.25 deep in Cube of groups[1]"},
        {R"({"id": "Cube", "at": [5, 5]})", "stands in Cube of groups[1]"},
        {R"({"id": "Die", "at": [5, 5], "lift": 0.9})", "stands 0.10 deep in Die"},
        {R"({"id": "Cube", "at": [0.4, 5]})", "groups[1]: Cube at (0.40, 5.00) is not on the ground"},
        {R"({"id": "Cube", "at": [9, 9], "lift": -1})", "groups[1]: Cube at (9.00, 9.00) lies under the ground"},
        {R"({"type": "Pyramid", "id": "Cube", "floors": 0})", "groups[1]: needs one floor at least"},
        {R"({"id": "Cube", "at": [11, 18]})", "to the hole's start"},
    };
    for (const auto& [group, reason] : cases) {
        // Opening and exporting are both inside the lambda, so it doesn't matter which of them
        // refuses.
        EXPECT_THAT([&] { Objects(fmt::format(R"("groups": [{{"id": "Cube", "at": [5, 5]}}, {}])", group)); },
            testing::ThrowsMessage<std::invalid_argument>(HasSubstr(reason)));
    }
}

TEST_F(Baking, ImpossibleLevelsAreRefusedWithTheReason)
{
    // These are whole recipes, because ground and hole are themselves at fault in some. A ground
    // of 2e9 by 8 cells has more than a 32-bit integer can count, so it must be refused before any
    // cell is made.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"ground": [[0, 0, 8, 8]], "goals": {"Die": 9}})", "the goal is 9 Die, but the level has 0"},
        {R"({"ground": [[0, 0, 8, 8]], "goals": {"Die": -5}})", "the goal is -5 Die"},
        {R"({"ground": [[0, 0, 8, 8]], "goals": {"Die": "All"}})", "the goal is all Die"},
        {R"({"ground": [[0, 0, 8, 8]], "patches": [{"element": "Rug", "radius": 1}]})", "patches[0]: Rug needs"},
        {R"({"ground": [[0, 0, 8, 8]], "minutes": 2})", "minutes: LevelRecipe has no such field"},
        {R"({"ground": [[0, 0, 2e9, 8]]})", "ground of"},
        {R"({"ground": [[0, 0, 1, 6]]})", "a side of 1 cells"},
        {R"({"ground": [[0, 0, 8, 8]], "hole": [81, 2], "goals": {"Die": 1}, "groups": [{"id": "Die", "at": [2, 3]}]})",
            "the hole starts where there is no ground"},
        {R"({})", "there is no ground"},
    };
    for (const auto& [recipe, reason] : cases) {
        EXPECT_THAT([&] { baker.Bake(*LevelRecipe::Parse(recipe)); },
            testing::ThrowsMessage<std::invalid_argument>(HasSubstr(reason)));
    }
}

TEST_F(Baking, InPlayModeTheSceneIsExportedAtItsStartAndMakesRoomForTheLevel)
{
    LevelBaker::Level played;
    baker.Play(*RecipeWith(R"("groups": [{"id": "Cube", "at": [5, 5]}])"), [&](const auto& level) { played = level; });
    // Play just prepares the scene. The level is handed over when the scene starts, in the next
    // frame, so whatever the callback refers to has to live until then.
    EXPECT_FALSE(played);
    host.Step();
    EXPECT_EQ(played->GetData<LevelObjectsData>()->LevelObjects->size(), 1u);
    // The authored scene must be gone by now, or its things would stand in the played level as
    // well.
    EXPECT_FALSE(Engine::Scene::FindAny<LevelSceneRootComponent>());
}

TEST(ForecastOfARecipe, TellsWhyItsGoalsCannotBeReached)
{
    using namespace Client::Quarlow;
    const Engine::TestHost host;
    const Ref<IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    const auto sizes = Engine::Resources::Load<HoleSizesSetup>("HoleSizesSetup");
    const auto scores = Engine::Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH);
    LevelBaker baker(*database);

    // All the goals are asked of one level, which does hold an Apple, a Bomb, a House and a
    // Blanket. So none is refused for being absent, except the Unicorn, which is reported even
    // with an amount of 0. Asking for nothing is a fault in a normal level but not in one of type
    // Bonus.
    const std::pair<std::string, const char*> cases[] = {
        {R"("goals": {"Apple": 1})", "can be won"},
        {R"("goals": {"Apple": 0}, "levelType": "Bonus")", "can be won"},
        {R"("goals": {})", "no goal asks for anything"},
        {R"("goals": {"Apple": 0})", "no goal asks for anything"},
        {R"("goals": {"Apple": 1, "Unicorn": 0})", "there is no element \"Unicorn\""},
        {R"("goals": {"Blanket": 1})", "Blanket is a patch of ground"},
        {R"("goals": {"Bomb": 1})", "whoever swallows Bomb loses"},
        {R"("goals": {"House": 1})", "House needs a hole of"},
    };
    for (const auto& [goals, verdict] : cases) {
        const auto level = baker.Bake(*LevelRecipe::Parse(R"({"ground": [[0, 0, 20, 20]],
            "patches": [{"element": "Blanket", "at": [4, 4], "size": [2, 2]}],
            "groups": [{"id": "Apple", "at": [4, 4]}, {"id": "Bomb", "at": [15, 4]}, {"id": "House", "at": [5, 15]}], )"
            + goals + "}"));
        // No fault means that the level can be won; the stand-by text lets both outcomes go
        // through the same check.
        EXPECT_THAT(LevelForecast(*level, *database, *sizes, *scores).fault.value_or("can be won"), HasSubstr(verdict))
            << goals;
    }
}

TEST(BakingTheGuide, ItsGroupsCanBeBakedAsTheyAreWrittenAndGiveTheSameBytesTwice)
{
    const Engine::TestHost host;
    const std::string guide = Engine::Files::ReadText(Engine::Folders::Content() + "/../docs/levels.md");
    // Looks for the heading, then the first jsonc block after it, then the end of that line, where
    // the groups begin. If the guide loses one of these, substr throws and the test fails.
    const size_t first = guide.find('\n', guide.find("```jsonc", guide.find("## Groups")));
    // The ground runs from -4 to 36 on both axes. The examples have to fit on it, keep clear of
    // the hole at (33, 33) and hold at least one Apple for the goal.
    const auto recipe = LevelRecipe::Parse(R"({"ground": [[-4, -4, 40, 40]], "hole": [33, 33], "goals": {"Apple": 1},
        "groups": [)"
        + guide.substr(first, guide.find("```", first) - first) + "]}");
    const Ref<IElementsDatabase> database = Client::Quarlow::ElementsDatabaseLoader().Load("main");
    LevelBaker baker(*database);
    const std::string bytes = JsonSerializer::Encode(baker.Bake(*recipe));
    // The same baker bakes again, so neither chance nor anything left over from the first time may
    // find its way into the level.
    EXPECT_EQ(JsonSerializer::Encode(baker.Bake(*recipe)), bytes);
}
