/*
 * Holds the baker's verdict on a recipe against what happens when the level is played. FaultsOf
 * opens a recipe, collects the faults and stores the exported level; IsSwallowed then builds that
 * level in the main world, steers a hole with Driver and watches the last thing. FaultsOf
 * therefore has to run first. Two tests demand that both agree, so a change to the rules of reach
 * or to the physics shows up here; the third compares just the texts.
 */
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelForecast.h"
#include "content/authoring/LevelRecipe.h"
#include "content/authoring/internal/SceneExport.h"
#include "content/authoring/scene/Markers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/collection/PhysicalElementEater.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/Element.h"
#include "runtime/json/JsonSerializer.h"
#include "tests/support/MainWorldFixture.h"

#include <gmock/gmock.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using namespace LevelEditing;
using Engine::Resources;
using testing::StartsWith;

namespace {

// Plays in place of a finger: it steers the hole and keeps the world's systems running. Both
// fields must be set before the host goes on, since the level is used without a check.
class Driver final : public Engine::Component {
public:
    void Step() override
    {
        // Height is dropped, because the hole moves in the plane. Normalizing makes it go at full
        // speed however near the target is.
        const Vector3 way = target - level->Hole().WorldPosition();
        level->Hole().UpdateMovement(Vector2{way.x, way.z}.Normalized());
    }
    void Update() override { level->World().TickSystems(); }

    Ref<ILevelPlayServices> level;
    Vector3 target;
};

/// What the baker says of a recipe, and what becomes of the level in the game.
struct LayoutCheck : MainWorldFixture {
    // The baker and the game must judge the same elements, so the fixture's database gets the
    // prefabs of the game.
    LayoutCheck() { database->prefabs = Resources::Load<HoleObjectsDatabase>("HoleObjectsDatabase")->prefabs; }

    /// Empty when it finds nothing.
    std::string FaultsOf(const std::string& recipe)
    {
        // Opens the recipe instead of baking it, because baking throws on the first refusal, and a
        // refused level has to be playable here as well.
        LevelBaker baker(*database);
        const LevelSceneRootComponent& root = baker.Open(*LevelRecipe::Parse(recipe), LevelBaker::Preview::No);
        std::string faults;
        for (const LayoutFault& fault : baker.FindFaults())
            faults += fault.text + "\n";
        // The export has to happen while the baker still holds the scene. It finds the parent of
        // the things through any one of them, so a recipe needs at least one.
        level = ExportScene(root, *Engine::Scene::FindAny<LevelSerializableItem>()->GetSceneObject().Parent());
        return faults;
    }
    /// Whether the largest hole gets the level's last thing when it is steered right there. It grows where it starts,
    /// or where the first one is steered to before.
    bool IsSwallowed(std::optional<Vector3> placeToGrow = {})
    {
        // A test calls this once per case, and the world of the case before has to go first.
        if (services)
            services->TearDown();
        const auto asset = Engine::MakeRef<QuarlowLevel>();
        // The level takes the same way through JSON as in the game, so a loss in writing or
        // reading would show as well.
        asset->levelDataJSON = JsonSerializer::Encode(level);
        Build(asset);
        World().AddSystem(std::make_unique<Client::PhysicalElementEater>(World()));
        auto& driver = World().GetSceneObject().AddComponent<Driver>();
        driver.level = services;
        // Its own position as the target keeps the hole at its start while it grows.
        driver.target = placeToGrow.value_or(services->Hole().WorldPosition());
        // Still at its first size, the hole gets four seconds to leave a tight start. If it can't,
        // it grows where it is stuck and won't reach the thing later.
        if (placeToGrow)
            host.Run(4.0f);
        services->HoleSizeProgression().InstantGrowth(9);
        host.Run(1.1f); // until touches wake things
        // The thing in question must be the last one in the recipe; whatever carries it comes
        // before.
        const Handle<Element> thing = World().Elements().IterateElements().back();
        driver.target = thing->GetTransform().Position();
        // It counts as swallowed once it is gone or has dropped more than 1 below the ground.
        // After four seconds without either it counts as missed.
        return host.RunUntil([&] { return !thing || thing->GetTransform().Position().y < -1.0f; }, 4.0f);
    }

    // Written by FaultsOf and read by IsSwallowed and the forecast.
    Ref<KorvaneModules::LevelAssetFramework::LevelData> level;
};

} // namespace

TEST_F(LayoutCheck, RefusesWhatTheLargestHoleNeverGetsInTheGameAndAcceptsWhatItGets)
{
    // Each refusal has a near neighbour that is accepted, which pins the limit from both sides.
    // Over bare ground an Apple may hang at 0.75 but not at 1.4; at 2.3 it is accepted over three
    // Crates and refused over two.
    const struct {
        const char* groups;
        std::string fault; // empty: it is accepted
    } cases[] = {
        // A line of gaps runs from z = 11 to 12, and a lane of 3 cells leads to the right.
        {R"({"id": "Apple", "at": [8, 10.7]})"},
        {R"({"id": "Apple", "at": [8, 12.3]})", "groups[0]: Apple at (8.00, 12.30) is out of reach"},
        {R"({"id": "Apple", "at": [0.3, 0.3]})"},
        {R"({"id": "Apple", "at": [19.7, 4.3]})"},
        // In the air, on something, above it, and at its side.
        {R"({"id": "Apple", "at": [4, 4], "lift": 0.75})"},
        {R"({"id": "Apple", "at": [4, 4], "lift": 1.4})", "groups[0]: Apple at (4.00, 4.00) hangs 1.40 above the"},
        {R"({"type": "Grid", "id": "Crate", "at": [4, 4], "numY": 3}, {"id": "Apple", "at": [4, 4], "lift": 2.3})"},
        {R"({"type": "Grid", "id": "Crate", "at": [4, 4], "numY": 2}, {"id": "Apple", "at": [4, 4], "lift": 2.3})",
            "groups[1]: Apple at (4.00, 4.00) hangs 2.30 above the"},
        {R"({"id": "Bus", "at": [4, 4]}, {"id": "Apple", "at": [4, 4], "lift": 1.9})"},
        {R"({"id": "Obelisk", "at": [4, 4]}, {"id": "Apple", "at": [4.9, 4], "lift": 1.5})"},
    };
    for (const auto& [groups, fault] : cases) {
        SCOPED_TRACE(groups);
        // Rectangles are x, z, width and depth, so the lane covers x from 16 to 20 and z from 4 to
        // 7. Doubled braces are for the formatter, which turns them into single ones.
        const std::string faults = FaultsOf(fmt::format(R"({{"ground": [[0, 0, 16, 16], [16, 4, 4, 3]],
            "gaps": [[0, 11, 16, 1]], "hole": [8, 4], "goals": {{"Apple": 1}}, "groups": [{}]}})",
            groups));
        EXPECT_THAT(faults, StartsWith(fault));
        // Any text starts with an empty one, so the check above says nothing about accepted cases.
        // This one does.
        EXPECT_EQ(faults.empty(), fault.empty());
        EXPECT_EQ(IsSwallowed(), fault.empty());

        const LevelForecast forecast(*level, *database, *Resources::Load<HoleSizesSetup>("HoleSizesSetup"),
            *Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH));
        // The forecast knows about reach, but doesn't tell of things that hang too high.
        EXPECT_EQ(forecast.fault.has_value(), faults.find("out of reach") != std::string::npos);
    }
}

TEST_F(LayoutCheck, TheHoleMayStartInATightPlaceThatTheFirstOneGetsOutOf)
{
    // The start is pasted in as raw fields, so a case can bring gaps along. The gap in the fourth
    // one cuts the alley off from the square, at x from 16 to 17.
    const struct {
        const char* start;
        bool isAccepted;
    } cases[] = {
        {R"("hole": [0.3, 8])", true}, {R"("hole": [15.7, 0.3])", true},
        {R"("hole": [18, 8])", true}, // in an alley of 2 by 3 cells
        {R"("hole": [18, 8], "gaps": [[16, 7, 1, 2]])", false},
        {R"("hole": [17, 17])", false}, // Only the corners of two cells touch.
    };
    for (const auto& [start, isAccepted] : cases) {
        SCOPED_TRACE(start);
        const std::string faults =
            FaultsOf(fmt::format(R"({{"ground": [[0, 0, 16, 16], [16, 7, 3, 2], [16, 16, 2, 2]], {},
            "goals": {{"Apple": 1}}, "groups": [{{"id": "Apple", "at": [3, 3]}}]}})",
                start));
        EXPECT_EQ(faults.empty(), isAccepted) << faults;
        // (8, 8) is the middle of the large square, where the hole has room to grow before it
        // turns to the Apple.
        EXPECT_EQ(IsSwallowed(Vector3{8, 0, 8}), isAccepted);
    }
}

TEST_F(LayoutCheck, TellsOfNarrowWaysThinPolesAndCoversOverWhatALessonWaitsFor)
{
    // Two Apples, at (2, 2) and (2, 10), of which a cover may bar the second. The amount is pasted
    // in as JSON, so "All" has to bring its own quotes.
    const auto lesson = [](const char* type, const char* apples, const char* cover) {
        return fmt::format(
            R"("goals": {{"Apple": {}}}, "groups": [{{"id": "Apple", "at": [2, 2], "alsoAt": [[2, 10]]}}],
            "tutorial": [{{"type": "{}", "IdToCollect": "Apple", "patches": [{{"element": "TutorialCover", {}}}]}}])",
            apples, type, cover);
    };
    // Covers x from 1 to 5 and z from 8 to 12, and with it the second Apple.
    const char* const overOne = R"("at": [3, 10], "size": [4, 4])";
    // The gaps leave a way from z = 6 to 8, too narrow, and then from 6 to 9, just wide enough. A
    // lesson that waits for one Apple is fine, as the other lies free. A cover starting at x = 2.5
    // still bars the Apple at 2, one starting at 3 doesn't.
    const std::pair<std::string, std::string> cases[] = {
        {R"("gaps": [[11, 0, 1, 6], [11, 8, 1, 8]], "groups": [{"id": "Apple", "at": [14, 7]}])",
            "groups[0]: Apple at (14.00, 7.00) is out of reach: the largest hole needs ways 3 cells wide"},
        {R"("gaps": [[11, 0, 1, 6], [11, 9, 1, 7]], "groups": [{"id": "Apple", "at": [14, 7]}])", ""},
        {R"("gaps": [[11, 0, 1, 16]], "groups": [{"id": "Bomb", "at": [14, 7]}, {"id": "Butterfly", "at": [14, 4]}])",
            ""},
        {R"("groups": [{"id": "Lamp", "at": [14, 7]}, {"id": "Apple", "at": [14, 7], "lift": 2.6}])",
            "groups[1]: Apple at (14.00, 7.00) hangs 2.60 above the ground: nothing right under it is wide enough"},
        {lesson("CollectGoal", "2", overOne),
            "groups[0]: Apple at (2.00, 10.00) is barred by a cover of tutorial[0], which waits for 2 of them and"},
        {lesson("CollectGoal", "\"All\"", overOne), "groups[0]: Apple at (2.00, 10.00) is barred by a cover"},
        {lesson("CollectGoal", "2", R"("at": [4.5, 10], "size": [4, 4])"),
            "groups[0]: Apple at (2.00, 10.00) is barred by a cover"}, // half a cell beside it, under its walls
        {lesson("CollectGoal", "1", overOne), ""},
        {lesson("CollectGoal", "2", R"("at": [5, 10], "size": [4, 4])"), ""},
        {lesson("LevelUp", "2", overOne), ""},
    };
    for (const auto& [fields, fault] : cases) {
        const std::string faults = FaultsOf(R"({"ground": [[0, 0, 16, 16]], "hole": [8, 4], )" + fields + "}");
        EXPECT_THAT(faults, StartsWith(fault)) << fields;
        EXPECT_EQ(faults.empty(), fault.empty()) << fields;
    }
}
