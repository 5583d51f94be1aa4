/*
 * Checks what the layout groups make of their fields: where things go, which id they get and when
 * the children are made again. Many tests read GetPlacements() through All, IndexesOf and RingsOf,
 * which needs no frame. Others change a field and step the host, because children are rebuilt in
 * the next frame. The expected numbers rest on the sizes of the fixture's elements: a Cube
 * measures 1, a Die is 0.4 high and a Plank is 2 long. One test leaves the fixture and lets crates
 * from the main database fall under physics.
 */
#include "content/authoring/groups/CircleGroup.h"
#include "content/authoring/groups/CircularLayout.h"
#include "content/authoring/groups/ConeGroups.h"
#include "content/authoring/groups/Formations.h"
#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/groups/GroupRandomizers.h"
#include "content/authoring/groups/LayoutListener.h"
#include "content/authoring/groups/PlacementUtility.h"
#include "content/authoring/groups/SplineGroup.h"
#include "content/authoring/groups/SuperCircleGroup.h"
#include "engine/resources/Resources.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "tests/content/authoring/AuthoringFixture.h"

#include <gmock/gmock.h>

using namespace LevelEditing;
using Engine::Editing;
using Engine::Resources;
using Engine::Scene;
using testing::ElementsAre;

namespace {

// Gathers the placements in a vector, so that tests can index them and compare two runs of the
// same group.
std::vector<Placement> All(Placements placements)
{
    std::vector<Placement> all;
    for (const Placement placement : placements)
        all.push_back(placement);
    return all;
}

std::vector<int> IndexesOf(BaseGroup& group)
{
    std::vector<int> indexes;
    for (const Placement placement : group.GetPlacements())
        indexes.push_back(placement.itemIndex);
    return indexes;
}

/// How many stand on each ring, in the order of the rings.
std::vector<int> RingsOf(BaseGroup& group)
{
    std::vector<int> counts;
    // No radius is negative, so the first placement opens a ring and counts.back() never meets an
    // empty vector.
    float last = -1.0f;
    for (const Placement placement : group.GetPlacements()) {
        const float radius = std::hypot(placement.localPosition.x, placement.localPosition.z);
        // The exchange keeps this radius for the next round and hands back the one before. Height
        // plays no part, so layers stacked at the same radius count as one ring as long as they
        // follow each other.
        if (std::abs(radius - std::exchange(last, radius)) > 0.01f)
            counts.push_back(0);
        ++counts.back();
    }
    return counts;
}

struct Groups : AuthoringFixture {
    /// Without variation.
    template <class Group> Group& Add(std::vector<ElementId> ids)
    {
        Group& group = Scene::Create("Group").AddComponent<Group>();
        group.SetIds(std::move(ids));
        // Groups without variation lack the field, so the assignment must not even be compiled for
        // them. With custom variance switched on and its values left alone, the placements come
        // out exact.
        if constexpr (std::derived_from<Group, BaseGroupWithVariation>)
            group.useCustomVariance = true;
        return group;
    }
};

} // namespace

TEST_F(Groups, AChangedFieldRegeneratesOnceInTheNextFrameAndLeavesNoOldChild)
{
    CircleGroup& circle = CircleGroup::CreateInScene("Cube", {});
    host.Step();
    // The copied handles outlive the children: they turn false once their objects are gone, which
    // is how the test later sees that no old child is left.
    const std::vector<Handle<SceneObject>> old = circle.GetChildren();
    ASSERT_EQ(old.size(), 10u);
    EXPECT_EQ(circle.ConstructDescriptiveName(), "CircleGroup - Cube [10]");

    // Both changes fall into the same frame. The children stay as they are until the step, which
    // then makes 4 x 2 = 8 of them at once.
    Editing::Set(circle, "amount", 4);
    Editing::Set(circle, "layers", 2);
    EXPECT_EQ(circle.GetChildren(), old);
    host.Step();
    const std::vector<Handle<SceneObject>> fresh = circle.GetChildren();
    EXPECT_EQ(fresh.size(), 8u);
    EXPECT_TRUE(std::ranges::none_of(old, [](const auto& child) { return static_cast<bool>(child); }));
    EXPECT_EQ(circle.ConstructDescriptiveName(), "CircleGroup - Cube [4] [stacked]");
    // Another frame without a change must keep the same objects, not equal new ones.
    host.Step();
    EXPECT_EQ(circle.GetChildren(), fresh);
    // The value must have the type of the field: 4.0f is refused for an integer, although it would
    // convert without loss.
    EXPECT_THROW(Editing::Set(circle, "amount", 4.0f), std::invalid_argument);
}

TEST_F(Groups, MasterChildrenAreUsedFirstThenClonedAndThoseWithoutAPlaceWait)
{
    GridGroup& grid = Add<GridGroup>({});
    grid.mode = BaseGroup::Mode::RepeatFirstChild;
    grid.pattern = MakeRef<GridPatternCheckered>();
    // Three places on a width of 6 lie 2 apart, at x = -2, 0 and 2. The two children made by hand
    // take the first two, and a clone of the first one fills the third.
    grid.numX = 3;
    grid.numZ = 1;
    grid.width = 6.0f;
    SceneObject& first = Scene::Create("First", &grid.GetSceneObject());
    SceneObject& second = Scene::Create("Second", &grid.GetSceneObject());
    host.Step();
    ASSERT_EQ(grid.GetChildren().size(), 3u);
    EXPECT_TRUE(IsNear(first.GetTransform().Position(), {-2, 0, 0}));
    EXPECT_TRUE(IsNear(second.GetTransform().Position(), {0, 0, 0}));
    EXPECT_EQ(grid.GetChildren()[2]->Name(), "First(Clone)");
    EXPECT_FALSE(BaseGroup::IsMasterChild(*grid.GetChildren()[2]));
    EXPECT_EQ(grid.gridMode, GridMode::ByAmount);

    // A plain assignment tells the group nothing. The change reported below it, a new part inside
    // a master child, is what makes the group lay out again.
    grid.numX = 1;
    LayoutListener::ObjectChanged(Scene::Create("Part", &second));
    host.Step();
    // One place is left for two master children. The clone is removed, but children made by hand
    // are never deleted: the second one is parked out of sight until there is a place for it.
    EXPECT_EQ(grid.GetChildren().size(), 2u);
    EXPECT_TRUE(IsNear(second.GetTransform().Position(), BaseGroup::OutOfSight));
}

TEST_F(Groups, ChanceFollowsFromTheBitsOfAPosition)
{
    // A position of zeros gives -1, also when one of them is -0.0f, whose bits differ from those
    // of 0.0f.
    EXPECT_EQ(BaseGroup::DeterministicRandom({0.0f, -0.0f, 0.0f}), -1.0f);
    // Floats of this magnitude lie 0.125 apart, so 1065353.216 becomes 1065353.25, and its
    // fraction is the result. Computing in double precision would give 0.216 and change which
    // things are chosen.
    EXPECT_EQ(BaseGroup::DeterministicRandom({1, 0, 0}), 0.25f); // 1065353216 / 1000 is 1065353.25 in single precision
}

TEST_F(Groups, VariationStaysInsideThePresetAndSparesSingleItemsAndTheTurnOfCircles)
{
    CircleGroup& circle = Add<CircleGroup>({"Cube"});
    const std::vector<Placement> exact = All(circle.GetPlacements());
    // Without custom variance the preset applies. It moves things sideways, but neither lifts them
    // nor turns them on a circle.
    circle.useCustomVariance = false;
    const std::vector<Placement> varied = All(circle.GetPlacements());
    for (size_t i = 0; i < exact.size(); ++i) {
        EXPECT_TRUE(IsNear(varied[i].localPosition, exact[i].localPosition, 0.071f));
        EXPECT_EQ(varied[i].localPosition.y, 0.0f);
        EXPECT_TRUE(varied[i].localRotation == exact[i].localRotation);
    }
    // Keeps the loop above from passing with a variation that does nothing.
    EXPECT_FALSE(varied[1].localPosition == exact[1].localPosition);
    // A single thing stands right in the middle, and the preset, which is still on, must not push
    // it away.
    circle.amount = 1;
    EXPECT_TRUE(IsNear(All(circle.GetPlacements())[0].localPosition, {}));

    GridGroup& grid = Add<GridGroup>({"Cube"});
    grid.useCustomVariance = false;
    // The largest turn has to exceed 5 degrees, or nothing was varied, and must stay within the 15
    // that the preset allows, with a little room for rounding.
    float mostTurn = 0.0f;
    for (const Placement placement : grid.GetPlacements())
        mostTurn = std::max(mostTurn, AngleBetween(placement.localRotation, Quaternion::Identity));
    EXPECT_THAT(mostTurn, testing::AllOf(testing::Gt(5.0f), testing::Le(15.01f)));
}

TEST_F(Groups, RingsOfACircleGoRoundTheIdsAndLayersRestOnEachOther)
{
    CircleGroup& circle = Add<CircleGroup>({"Cube", "Die"});
    circle.amount = 2;
    circle.rings = 3;
    circle.layers = 2;
    circle.radius = 2.0f;
    // Each ring holds 2 x 2 = 4 things, and the id changes from ring to ring, not from thing to
    // thing. The third ring starts again with the first id.
    EXPECT_THAT(IndexesOf(circle), ElementsAre(0, 0, 0, 0, 1, 1, 1, 1, 0, 0, 0, 0));
    const std::vector<Placement> all = All(circle.GetPlacements());
    // Number 7 is the last of the middle ring: the second Die in the upper layer. It lies on the
    // opposite side, hence the negative x, and 0.4 up, on top of the Die below it.
    EXPECT_TRUE(IsNear(all[7].localPosition, {-2.8f, 0.4f, 0}));
    EXPECT_TRUE(IsNear(all[7].localRotation * Vector3::Right, {-1, 0, 0}));
    circle.ApplyChanges(0.0f);
    EXPECT_TRUE(circle.GetChildren().empty());

    // A thing as wide as the ring's diameter still fits once, and a wider one not at all. On a
    // radius of 10 the way round is 62.8, which leaves room for 62 whole things of size 1.
    EXPECT_EQ(PlacementUtility::CalculateMostItemsToFitOnRing(1, 2), 1);
    EXPECT_EQ(PlacementUtility::CalculateMostItemsToFitOnRing(1, 3), 0);
    EXPECT_EQ(PlacementUtility::CalculateMostItemsToFitOnRing(10, 1), 62);
}

TEST_F(Groups, AnItemThatIsLaidDownRestsOnItsSide)
{
    GridGroup& grid = Add<GridGroup>({"Post"});
    grid.gridMode = GridMode::ByAmount;
    grid.numX = grid.numZ = 1;
    grid.axis = StandAxis::Y;
    const Placement placement = All(grid.GetPlacements()).at(0);
    // The item's own up axis now points along z. Its origin therefore moves back by 0.75 and up by
    // 0.25, so that the item lies centred over its place instead of sticking out to one side.
    EXPECT_TRUE(IsNear(placement.localPosition, {0, 0.25f, -0.75f}));
    EXPECT_TRUE(IsNear(placement.localRotation * Vector3::Up, Vector3::Forward));
}

TEST_F(Groups, ADiscHoldsAsManyAsFitOnEachRing)
{
    SuperCircleGroup& disc = Add<SuperCircleGroup>({"Cube"});
    disc.radius = 3.0f;
    EXPECT_THAT(RingsOf(disc), ElementsAre(13, 7, 1));
    disc.pattern = MakeRef<CirclePatternAlternating>();
    // The alternating pattern gives up one place on each of the outer rings, 13 to 12 and 7 to 6,
    // but leaves the single one in the middle.
    EXPECT_THAT(RingsOf(disc), ElementsAre(12, 6, 1));
    disc.pattern = nullptr;
    disc.hollow = true;
    disc.layers = 3;
    // Only the outer ring remains, and its three layers share one radius: 3 x 13 = 39.
    EXPECT_THAT(RingsOf(disc), ElementsAre(39));
    EXPECT_EQ(disc.LastGeneratedAmount(), 39);
    disc.layers = 1;
    disc.insideOut = true;
    // hollow is still set, yet all the rings are expected: counting from the inside takes
    // precedence over it. The order is reversed too, with the middle first.
    EXPECT_THAT(RingsOf(disc), ElementsAre(1, 7, 14));
}

TEST_F(Groups, PatternsSayWhichIdGoesWhere)
{
    SuperCircleGroup& disc = Add<SuperCircleGroup>({"Cube", "Cube"});
    disc.radius = 3.0f;
    const auto firstOfEachRing = [&] {
        // The rings hold 13, 7 and 1 things, so they begin at 0, 13 and 20. Both ids are the same
        // element, which keeps these counts the same whichever id a ring gets.
        return std::vector{IndexesOf(disc)[0], IndexesOf(disc)[13], IndexesOf(disc)[20]};
    };
    EXPECT_THAT(firstOfEachRing(), ElementsAre(0, 1, 1));
    disc.pattern = Resources::Load<CirclePatternBase>("CirclePatternByRing");
    // Going by ring, the third one wraps round to the first of the two ids.
    EXPECT_THAT(firstOfEachRing(), ElementsAre(0, 1, 0));

    GridGroup& grid = Add<GridGroup>({"Cube", "Die", "Tile"});
    grid.gridMode = GridMode::ByAmount;
    grid.numX = grid.numZ = 3;
    grid.pattern = Resources::Load<GridPatternBase>("GridPatternBevel");
    // The rim gets the first id and the middle, number 4 of 9, the second. The third id goes
    // unused on a grid this small.
    EXPECT_THAT(IndexesOf(grid), ElementsAre(0, 0, 0, 0, 1, 0, 0, 0, 0));
    grid.pattern = Resources::Load<GridPatternBase>("GridPatternCheckered");
    grid.hollow = true;
    // The id is the sum of column and row, modulo 3. Hollow drops the middle cell, so eight remain
    // and the row 1, 2, 0 becomes 1, 0.
    EXPECT_THAT(IndexesOf(grid), ElementsAre(0, 1, 2, 1, 0, 2, 0, 1));
    grid.pattern = Resources::Load<GridPatternBase>("GridPatternTopDressing");
    grid.numX = grid.numZ = 1;
    grid.numY = 5;
    // The first id fills the column from below, and the others lie once each on top. Three Cubes
    // and a Die put the last thing at 3 + 0.4 = 3.4.
    EXPECT_THAT(IndexesOf(grid), ElementsAre(0, 0, 0, 1, 2));
    EXPECT_TRUE(IsNear(All(grid.GetPlacements()).back().localPosition, {0, 3.4f, 0}));
}

TEST_F(Groups, AGridBySpaceHoldsAsManyAsFitAndSpreadsThem)
{
    GridGroup& grid = Add<GridGroup>({"Cube"});
    grid.ApplyChanges(5.0f, 1.2f);
    std::vector<float> xs;
    for (const Handle<SceneObject>& child : grid.GetChildren())
        xs.push_back(child->GetTransform().Position().x);
    // Four Cubes fit into 5, and what is left over is shared out: 5 / 4 = 1.25 from one to the
    // next, centred on 0. These values are exact in binary, so they can be compared without a
    // tolerance.
    EXPECT_THAT(xs, ElementsAre(-1.875f, -0.625f, 0.625f, 1.875f));
    EXPECT_EQ(grid.ConstructDescriptiveName(), "GridGroup - Cube [4x1]");

    grid.SetId("Unknown");
    grid.padding = 0.0f;
    host.Step();
    // The amount is negative here, so whatever loops over it or reserves memory by it has to take
    // it as nothing.
    EXPECT_EQ(grid.numX, INT32_MIN);
    EXPECT_TRUE(grid.GetChildren().empty());
}

TEST_F(Groups, NeighboursInAConeJustTouch)
{
    ConeGroup& cone = Add<ConeGroup>({"Cube"});
    // The empty layer in the middle still takes up its height, so the top one stands at 2 x (1 +
    // 0.1) = 2.2.
    cone.amountPerLayer = {4, 0, 1};
    cone.spacingY = 0.1f;
    const std::vector<Placement> all = All(cone.GetPlacements());
    ASSERT_EQ(all.size(), 5u);
    // Cubes at (1, 0) and (0, 1) reach inwards by half their size and meet in the point (0.5,
    // 0.5).
    EXPECT_TRUE(IsNear(all[0].localPosition, {1, 0, 0})); // at their inner corners
    EXPECT_TRUE(IsNear(all[4].localPosition, {0, 2.2f, 0}));
    EXPECT_NEAR(cone.BiggestRadius(), 1.0f, 0.002f);
    EXPECT_THROW(cone.CalculateExactDistance(1, {}), std::out_of_range);

    ConeGroupLegacy& legacy = Add<ConeGroupLegacy>({"Cube"});
    EXPECT_TRUE(All(legacy.GetPlacements()).empty());
    Scene::Create("By hand", &legacy.GetSceneObject());
    legacy.amountPerLayer = {6};
    legacy.equalRotation = true;
    // The fourth of six is 3 x 60 = 180 degrees round from the first. With equal rotation it isn't
    // turned along.
    const Placement opposite = All(legacy.GetPlacements()).at(3);
    EXPECT_TRUE(IsNear(opposite.localPosition, {-1.419f, 0.5f, 0}));
    EXPECT_TRUE(opposite.localRotation == Quaternion::Identity);
}

TEST(ConeOfCrates, StandsWhenItIsWoken)
{
    Engine::TestHost host;
    const Ref<IElementsDatabase> database = Client::Quarlow::ElementsDatabaseLoader().Load("main");
    LevelBaker baker(*database);
    ConeGroup& cone = ConeGroup::CreateInScene("Crate", {});
    cone.rotation.y = 30.0f; // Unturned cubes overhang by half, and lean on nothing but each other's corners.
    const std::vector<Placement> placements = All(cone.GetPlacements());
    ASSERT_EQ(placements.size(), 18u);

    auto& ground = Scene::Create("Ground").AddComponent<Engine::BoxCollider>();
    ground.SetSize({20.0f, 1.0f, 20.0f});
    // The box is 1 high, so its top lies at y = 0, where the lowest crates stand.
    ground.SetCenter({0.0f, -0.5f, 0.0f});
    std::vector<Handle<Transform>> crates;
    for (const Placement& placement : placements) {
        crates.emplace_back(Scene::Copy(database->GetPrefab("Crate")).GetTransform());
        // The cone stands unturned at the origin, so local positions can serve as world positions.
        crates.back()->SetPositionAndRotation(placement.localPosition, placement.localRotation);
        // A kinematic body would stay wherever it is put and the test would prove nothing.
        crates.back()->GetSceneObject().Find<Engine::Body>()->SetKinematic(false);
    }
    host.Run(5.0f);
    for (size_t i = 0; i < crates.size(); ++i)
        EXPECT_TRUE(IsNear(crates[i]->Position(), placements[i].localPosition, 0.05f)) << i;
}

TEST_F(Groups, ItemsOfASplineKeepTheirIntervalAndLookBack)
{
    SplineGroup& spline = Add<SplineGroup>({"Plank", "Die"});
    spline.controlPoints = {{0, 0, 0}, {10, 0, 0}};
    spline.autoInterval = true;
    const std::vector<Placement> all = All(spline.GetPlacements());
    // The interval is worked out while the placements are made, so it can be read only after the
    // call. It is the length of the Plank, the longer of the two.
    EXPECT_EQ(spline.interval, 2.0f);
    EXPECT_THAT(IndexesOf(spline), ElementsAre(0, 1, 0, 1, 0));
    EXPECT_TRUE(IsNear(all[0].localPosition, {}));
    // The first thing has none before it to look back at or to measure from. Steps may run from
    // the interval of 2 up to 2.25, but must not fall short of it, or Planks would overlap.
    for (size_t i = 1; i < all.size(); ++i) {
        EXPECT_NEAR(all[i].localPosition.x - all[i - 1].localPosition.x, 2.125f, 0.126f);
        EXPECT_TRUE(IsNear(all[i].localRotation * Vector3::Forward, {-1, 0, 0}));
    }
    spline.SetInterval(0.0f, false);
    EXPECT_TRUE(All(spline.GetPlacements()).empty());
    // With both ends doubled, the derivative in the middle is half of 10 + 30 - 15, that is 12.5.
    EXPECT_TRUE(IsNear(SplineBuilder::CatmullRomTangent({}, {}, {10, 0, 0}, {10, 0, 0}, 0.5f), {12.5f, 0, 0}));
}

TEST_F(Groups, ARandomizerChoosesAtTheEndOfTheFrameAndTheGroupFollowsInTheNext)
{
    auto& randomizer = Scene::Create("Grid").AddComponent<GridGroupRandomizer>();
    // Adding the randomizer is enough: the group is found on the same object.
    GridGroup& grid = *randomizer.GetSceneObject().Find<GridGroup>();
    // From the smallest to the largest. The ids given to the randomizer below are in another
    // order, so it has to sort them itself.
    const std::vector<std::string> bySize = {"Die", "Tile", "Cube", "Post", "Plank", "Shed"};
    randomizer.availableIds = {"Shed", "Cube", "Die", "Plank", "Post", "Tile"};
    Editing::Set(randomizer, "mandatoryIds", std::vector<ElementId>{"Rug", "Puddle"});
    host.Step();
    // The randomizer writes to the group at the end of this frame, too late for the group to
    // rebuild in it.
    EXPECT_TRUE(grid.IsDirty());
    host.Step();
    EXPECT_FALSE(grid.GetChildren().empty());

    OrderedSet<std::string> patterns;
    // The seed itself is the loop variable, so each round draws anew from the same lists. Twenty
    // seeds are enough to meet all three patterns.
    for (randomizer.seed = 0; randomizer.seed < 20; ++randomizer.seed) {
        randomizer.Randomize();
        patterns.Add(grid.pattern->Name());
        EXPECT_EQ(grid.numY > 1, grid.pattern->Name() == "GridPatternTopDressing");
        // The two mandatory ids come first, and the drawn ones follow them.
        std::vector<std::string> drawn(grid.ids.begin() + 2, grid.ids.end());
        EXPECT_EQ(grid.ids[0].Value(), "Puddle");
        EXPECT_THAT(drawn.size(), testing::AllOf(testing::Ge(1u), testing::Le(4u)));
        // The drawn ids must be an unbroken stretch of the list by size, read either upwards or
        // downwards.
        EXPECT_TRUE(!std::ranges::search(bySize, drawn).empty()
            || std::search(bySize.rbegin(), bySize.rend(), drawn.begin(), drawn.end()) != bySize.rend())
            << "They are neighbours in size.";
    }
    EXPECT_EQ(patterns.Count(), 3u);
}

TEST_F(Groups, ARandomizerWithTooFewIdsStopsAndKeepsWhatItHasSet)
{
    SuperCircleGroup& disc = Add<SuperCircleGroup>({"Cube"});
    auto& randomizer = disc.GetSceneObject().AddComponent<SuperCircleGroupRandomizer>();
    randomizer.availableIds = {"Die"};
    randomizer.mandatoryIds = {"Shed"};
    EXPECT_THROW(randomizer.Randomize(), std::out_of_range);
    // This was set before the draw failed and isn't taken back, while the ids are replaced only
    // after a successful draw.
    EXPECT_TRUE(disc.insideOut);
    EXPECT_THAT(disc.Ids(), ElementsAre(ElementId("Cube")));
}

TEST_F(Groups, AFormationHoldsItsElementWhileItIsEnabledAndALayoutTurnsItToTheMiddle)
{
    SingleFormation& single = SingleFormation::CreateInScene("Plank", {7, 0, 7});
    EXPECT_TRUE(IsNear(single.Bounds().Size(), {2, 0.2f, 1}));
    EXPECT_EQ(single.GetSceneObject().Children().size(), 1u);

    auto& layout = Scene::Create("Layout").AddComponent<CircularLayout>();
    Scene::Create("Other", &layout.GetSceneObject());
    // The layout moves it away from where it was created. As the second of two children it gets
    // the place 180 degrees round, at x = -3, and faces the middle.
    single.GetSceneObject().SetParent(&layout.GetSceneObject());
    Editing::Set(layout, "radius", 3.0f);
    EXPECT_TRUE(IsNear(single.GetTransform().Position(), {-3, 0, 0}));
    EXPECT_TRUE(IsNear(single.GetTransform().Forward(), Vector3::Right));

    single.SetEnabled(false);
    // Disabling removes the element at once, without a step of the host.
    EXPECT_TRUE(single.GetSceneObject().Children().empty());
}
