#include "content/authoring/LevelBaker.h"

#include "content/authoring/LevelForecast.h"
#include "content/authoring/LevelRecipe.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/records/LevelObjectsData.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PhysicalElement.h"
#include "runtime/json/JsonSerializer.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Ref;
using Engine::Resources;

namespace {

struct Baking : testing::Test {
    Ref<KorvaneModules::LevelAssetFramework::LevelData> Bake() const { return LevelBaker(*database).Bake(recipe); }
    std::vector<LevelObjectData> Objects() const { return *Bake()->GetData<LevelObjectsData>()->LevelObjects; }
    std::string Refusal() const
    {
        try {
            Bake();
        } catch (const std::invalid_argument& error) {
            return error.what();
        }
        return "none";
    }

    Engine::TestHost host;
    Ref<IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    LevelRecipe recipe;

    Baking()
    {
        recipe.ground = {{0.0f, 0.0f, 8.0f, 6.0f}};
        recipe.hole = {4.0f, 1.0f};
    }
    RecipeGroup& AddGroup(const std::string& id, int count, GroupShape shape)
    {
        RecipeGroup& group = recipe.groups.emplace_back();
        group.things.Set(id, count);
        group.shape = shape;
        return group;
    }
};

} // namespace

TEST_F(Baking, ScatteredThingsStandClearOfEachOtherAndOfTheHole)
{
    AddGroup("Apple", 40, GroupShape::Scatter);
    const std::vector<LevelObjectData> apples = Objects();
    ASSERT_EQ(apples.size(), 40u);
    const float width = 2.0f * database->GetPrefab("Apple")->xzBoundingCircle.radius;
    for (const LevelObjectData& apple : apples) {
        const Engine::Vector3 place = apple.Position.ToVector3();
        EXPECT_GE(Distance(place, {4.0f, 0.0f, 1.0f}), 1.1f);
        EXPECT_TRUE(place.x > 0.0f && place.x < 8.0f && place.z > 0.0f && place.z < 6.0f);
        EXPECT_EQ(
            std::count_if(apples.begin(), apples.end(),
                [&](const LevelObjectData& other) { return Distance(other.Position.ToVector3(), place) < width; }),
            1);
    }
}

TEST_F(Baking, TheSeedDecidesWhereScatteredThingsStand)
{
    AddGroup("Apple", 10, GroupShape::Scatter);
    const std::string first = JsonSerializer::Encode(Bake());
    EXPECT_EQ(JsonSerializer::Encode(Bake()), first);
    recipe.seed = 2;
    EXPECT_NE(JsonSerializer::Encode(Bake()), first);
}

TEST_F(Baking, AStackStandsOnItself)
{
    RecipeGroup& tower = AddGroup("Crate", 3, GroupShape::Grid);
    tower.at = {4.0f, 4.0f};
    tower.stacked = 3;
    const Ref<Element> crate = database->GetPrefab("Crate");
    const float height = crate->bounds.Max().y * crate->GetTransform().LocalScale().y;
    const std::vector<LevelObjectData> crates = Objects();
    for (size_t i = 0; i < crates.size(); ++i) {
        EXPECT_EQ(crates[i].Position.X, 4.0f);
        EXPECT_FLOAT_EQ(crates[i].Position.Y, height * static_cast<float>(i));
    }
}

TEST_F(Baking, ShapesPutThingsWhereTheirLinesSay)
{
    using Places = std::vector<Engine::Vector3>;
    const struct {
        const char* what;
        std::function<void(RecipeGroup&)> write;
        Places places;
    } cases[] = {
        {"a wall, floor by floor",
            [](RecipeGroup& group) {
                group.shape = GroupShape::Wall;
                group.layers = {"RedBlock", "BlueBlock"};
            },
            {{1.5f, 0.0f, 4.0f}, {2.5f, 0.0f, 4.0f}, {2.0f, 0.5f, 4.0f}}},
        {"a picture, the far row first",
            [](RecipeGroup& group) {
                group.shape = GroupShape::Picture;
                group.rows = {"t.", ".b"};
                group.legend.Set("t", {"RedBlock", "Apple"});
                group.legend.Set("b", {"RedBlock"});
            },
            {{2.5f, 0.0f, 3.5f}, {1.5f, 0.0f, 4.5f}, {1.5f, 0.5f, 4.5f}}},
        {"an arc, from the far side clockwise",
            [](RecipeGroup& group) {
                group.shape = GroupShape::Ring;
                group.things.Set("Apple", 2);
                group.radius = 1.0f;
                group.arc = Engine::Vector2{0.0f, 90.0f};
            },
            {{2.0f, 0.0f, 5.0f}, {3.0f, 0.0f, 4.0f}}},
        {"copies, each with its mirror image",
            [](RecipeGroup& group) {
                group.things.Set("Apple", 1);
                group.alsoAt = {{1.0f, 2.0f}};
                group.mirrored = true;
            },
            {{2.0f, 0.0f, 4.0f}, {6.0f, 0.0f, 4.0f}, {1.0f, 0.0f, 2.0f}, {7.0f, 0.0f, 2.0f}}},
    };
    for (const auto& [what, write, places] : cases) {
        SCOPED_TRACE(what);
        recipe.groups = {{.at = {2.0f, 4.0f}, .spacing = 1.0f}};
        write(recipe.groups[0]);
        const std::vector<LevelObjectData> objects = Objects();
        ASSERT_EQ(objects.size(), places.size());
        for (size_t i = 0; i < places.size(); ++i)
            EXPECT_LT(Distance(objects[i].Position.ToVector3(), places[i]), 0.02f) << i;
    }
}

TEST_F(Baking, PatchesLieOnThoseBeforeThemAndPondsStayFree)
{
    recipe.patches = {{.element = "Paving", .at = {2.0f, 3.0f}, .size = {4.0f, 6.0f}},
        {.element = "Pond", .at = {2.0f, 3.0f}, .radius = 1.8f, .staysFree = true},
        {.element = "Plaza", .at = {7.0f, 3.0f}, .radius = 1.0f}};
    AddGroup("Apple", 25, GroupShape::Scatter);
    const std::vector<LevelObjectData> objects = Objects();
    EXPECT_GT(objects[1].Position.Y, objects[0].Position.Y);
    EXPECT_EQ(objects[2].Position.Y, 0.0f);
    for (size_t i = 3; i < objects.size(); ++i)
        EXPECT_GT(Distance(objects[i].Position.ToVector3(), {2.0f, 0.0f, 3.0f}), 2.0f);
}

TEST_F(Baking, ImpossibleRecipesAreRefusedWithTheReason)
{
    const struct {
        std::string reason;
        std::function<void(LevelRecipe&)> change;
    } cases[] = {
        {"there is no element \"Dragon\"", [](LevelRecipe& one) { one.groups[0].things.Set("Dragon", 1); }},
        {"the goal is 9 Apple, but the level has 1", [](LevelRecipe& one) { one.goals.Set("Apple", 9); }},
        {"there is no room for House", [](LevelRecipe& one) { one.groups[0].things.Set("House", 40); }},
        {"is not on the ground", [](LevelRecipe& one) { one.groups[0].shape = GroupShape::Grid; }},
        {"Crate at (2.0, 4.0) stands in Crate",
            [](LevelRecipe& one) {
                one.groups = {{.layers = {"Crate"}, .at = {2.0f, 4.0f}, .alsoAt = {{2.0f, 4.0f}}}};
            }},
        {"2 floors take 5 things, not 4",
            [](LevelRecipe& one) {
                one.groups[0].things.Set("Apple", 4);
                one.groups[0].shape = GroupShape::Pyramid;
            }},
        {"the legend doesn't say what \"x\" is",
            [](LevelRecipe& one) { one.groups = {{.shape = GroupShape::Picture, .rows = {".x"}}}; }},
        {"ground of", [](LevelRecipe& one) { one.ground[0].width = 2e9f; }},
        {"a side of 1 cells",
            [](LevelRecipe& one) {
                one.ground = {{0.0f, 0.0f, 1.0f, 6.0f}};
                one.groups.clear();
            }},
    };
    for (const auto& [reason, change] : cases) {
        recipe.groups.clear();
        AddGroup("Apple", 1, GroupShape::Scatter).at = {-3.0f, 0.0f};
        recipe.ground = {{0.0f, 0.0f, 8.0f, 6.0f}};
        recipe.goals.Clear();
        change(recipe);
        EXPECT_NE(Refusal().find(reason), std::string::npos) << Refusal();
    }
}

TEST_F(Baking, EveryLevelOfTheGameCanBeWon)
{
    const std::vector<std::string> paths = Resources::PathsBelow(LevelRecipe::FOLDER);
    EXPECT_GE(paths.size(), 10u);
    for (const std::string& path : paths) {
        const auto level = LevelBaker(*database).Bake(*Resources::Load<LevelRecipe>(path));
        const LevelForecast forecast(*level, *database, *Resources::Load<HoleSizesSetup>("HoleSizesSetup"),
            *Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH));
        EXPECT_EQ(forecast.fault.value_or(""), "") << path;
    }
}

TEST(ElementTemplates, TheirBoundsHoldWhatIsSeen)
{
    const Engine::TestHost host;
    const Ref<IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    EXPECT_GE(database->AllPrefabs().size(), 16u);
    for (const Ref<Element>& element : database->AllPrefabs()) {
        SCOPED_TRACE(element->id);
        const auto physics = element->GetSceneObject().Find<PhysicalElement>();
        if (!physics)
            continue;
        EXPECT_TRUE(physics->physicsBody);
        const Engine::Box seen = element->GetSceneObject().Find<Engine::MeshDrawer>()->mesh->Bounds();
        const Engine::Vector3 low = seen.Min() - element->bounds.Min();
        const Engine::Vector3 high = element->bounds.Max() - seen.Max();
        for (const float gap : {low.x, low.y, low.z, high.x, high.y, high.z})
            EXPECT_NEAR(gap, 0.0f, 0.01f);
        const Engine::Vector3 size = element->bounds.Size();
        EXPECT_TRUE(element->GetTransform().LocalScale() == Engine::Vector3::One) << "Groups measure without it.";
        EXPECT_NEAR(element->sizeMagnitude, std::max({size.x, size.y, size.z}), 0.01f);
    }
}
