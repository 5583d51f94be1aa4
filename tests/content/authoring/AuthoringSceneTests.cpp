/*
 * Exercises the authoring side of levels inside a test host: the scene root and its preview,
 * goals, ponds, separation and bounds measurements, saved assets and the grid overlay. The scene
 * tests share the fixture's templates and place copies of them, then compare results with sizes
 * that can be worked out by hand. The asset and overlay tests create their own host, because one
 * redirects the content folder and the other needs pictures.
 */
#include "content/authoring/LevelRecipe.h"
#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/scene/GeneratorSetups.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/utilities/Bezier.h"
#include "content/authoring/utilities/BoundsCalculations.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "content/authoring/utilities/ElementTags.h"
#include "content/authoring/utilities/PhysicsUtilities.h"
#include "content/props/WaterArea.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/runner/LevelTimeDifficultySettings.h"
#include "tests/content/authoring/AuthoringFixture.h"

#include <gmock/gmock.h>

using namespace LevelEditing;
using Code::Client::LevelEditing::ElementTagsDatabase;
using Code::Client::Quarlow::VisualObjects::BoundsCalculations;
using Engine::Resources;
using Engine::Scene;

namespace {

struct AuthoringScene : AuthoringFixture {
    SceneObject& AddCube(Vector3 position)
    {
        // A copy of the template, so moving it leaves the database entry as it was. The position
        // is the middle of the cube's underside.
        Element& cube = Scene::Copy(database.GetPrefab("Cube"));
        cube.GetTransform().SetPosition(position);
        return cube.GetSceneObject();
    }
};

} // namespace

TEST_F(AuthoringScene, ItsRootBuildsThePreviewAnewEachTimeAndKeepsTheHoleWhereItIs)
{
    // The ground is 8 by 6 from the origin, which puts the hole in its middle at (4, 0, 3).
    LevelSceneRootComponent& root =
        baker.Open(*LevelRecipe::Parse(R"({"ground": [[0, 0, 8, 6]]})"), LevelBaker::Preview::Yes);
    Transform& hole = root.hole->GetTransform();
    EXPECT_EQ(hole.GetSceneObject().Name(), "[HOLE]");
    EXPECT_TRUE(IsNear(hole.Position(), {4, 0, 3}));

    // A handle rather than a reference, since it can be tested after the object is gone.
    const Handle<SceneObject> firstGround = root.GetSceneObject().FindDescendant("Ground");
    EXPECT_FALSE(firstGround->Children().empty()) << "the edge";
    hole.SetPosition({1, 5, 2});
    // Switching the root off and on triggers the rebuild. The old ground must be gone after the
    // step, and the child count shows that no second copy was left behind.
    root.SetEnabled(false);
    root.SetEnabled(true);
    host.Step();
    EXPECT_FALSE(firstGround);
    EXPECT_EQ(root.GetSceneObject().Children().size(), 2u);
    // The hole keeps its x and z from before the rebuild, but its height returns from 5 to 0.
    EXPECT_TRUE(IsNear(root.hole->GetTransform().Position(), {1, 0, 2}));

    // Levels count from one, so level 2 reads levelSize[1]. The shader value is read after
    // drawing, which happens here with nothing selected.
    root.hole->holeLevel = 2;
    Engine::Overlay::DrawScene([](const SceneObject&) { return false; });
    EXPECT_EQ(Engine::ShaderGlobals::GetVector("GLOBAL_HoleCenterAndRadius").w,
        Resources::Load<Client::Quarlow::HoleSizesSetup>("HoleSizesSetup")->levelSize[1] * 0.5f);
}

TEST_F(AuthoringScene, AnIdIsAGoalOnce)
{
    LevelSceneRootComponent::EditorMapData map;
    map.SetAsGoal("Cube");
    map.GetGoal("Cube")->amount = 3;
    // Setting the same id again neither adds an entry nor resets the amount of 3.
    map.SetAsGoal("Cube");
    map.SetAsGoal("Die");
    // Ids are case-sensitive, so this removes nothing and both goals remain.
    map.RemoveGoal("cube");
    EXPECT_EQ(map.goals.size(), 2u);
    EXPECT_EQ(map.goals[0].amount, 3);
    map.RemoveGoal("Cube");
    EXPECT_EQ(map.goals.at(0).id, "Die");
}

TEST_F(AuthoringScene, APondFollowsAnEditedRadius)
{
    SceneObject& pond = Scene::Create("Pond");
    WaterArea& water = pond.AddComponent<WaterArea>();
    // The test added only the WaterArea; the patch and the sphere collider are found on the same
    // object.
    auto& patch = *pond.Find<Code::Client::Quarlow::CircularPatch>();
    Engine::Editing::Set(patch, "radius", 3.0f);
    // The edit is made on the patch but announced on the water. Afterwards both the mesh and the
    // collider must have the radius 3.
    Engine::Editing::TellChanged(water);
    EXPECT_NEAR(patch.GetMesh()->Bounds().Max().x, 3.0f, 0.001f);
    EXPECT_EQ(pond.Find<Engine::SphereCollider>()->Radius(), 3.0f);
    const Engine::Vector4 tangent = patch.GetMesh()->Tangents().back();
    EXPECT_TRUE(IsNear({tangent.x, tangent.y, tangent.z}, Vector3::Right));
    EXPECT_EQ(tangent.w, 1.0f);
}

TEST_F(AuthoringScene, OnlyWhatPushesSidewaysCountsAsStandingInEachOther)
{
    SceneObject& first = AddCube({});
    SceneObject& second = AddCube({0.7f, 0, 0});
    const auto sideways = [&] {
        return PhysicsUtilities::GetXZSeparationDistance(*first.Find<Engine::Body>(), *second.Find<Engine::Body>());
    };
    // Cubes 1 wide with centres 0.7 apart overlap by 0.3. They stop overlapping at a distance of
    // 1, which the search below finds.
    EXPECT_NEAR(sideways(), 0.3f, 0.001f);
    EXPECT_NEAR(PhysicsUtilities::FindMinimumSeparation(first, second, 0, 10, 0.001f, 20), 1.0f, 0.002f);
    // Only 0.1 of height overlaps now, so the shortest way out is upwards and nothing is left to
    // push sideways.
    second.GetTransform().SetPosition({0, 0.9f, 0});
    EXPECT_EQ(sideways(), 0.0f);
    second.GetTransform().SetPosition({});
    // With both cubes on the same spot the result is the upper limit that was passed in, 10.
    EXPECT_EQ(PhysicsUtilities::FindMinimumSeparation(first, second, 0, 10, 0.001f, 20), 10.0f);
}

TEST_F(AuthoringScene, BoundsAreMeasuredFromTheRoot)
{
    SceneObject& plank = Scene::Copy(database.GetPrefab("Plank")).GetSceneObject();
    plank.GetTransform().SetPositionAndRotation({3, 0, 4}, Quaternion::Euler(0, 90, 0));
    // Half of the Plank's 2 by 0.2 by 1, despite the move and the quarter turn: the measurement is
    // in the root's own axes.
    EXPECT_TRUE(IsNear(BoundsUtility::GetBoundsFromGeometryInAllChildren(plank).extents, {1, 0.1f, 0.5f}));

    const auto ofBox =
        BoundsCalculations::CalculateXZRadius(plank.Find<Engine::Collider>().Get(), AddCube({1, 0, 1}).GetTransform());
    // The centre is relative to the transform passed in: (3, 0.1, 4) minus (1, 0, 1).
    EXPECT_TRUE(IsNear(ofBox.center, {2, 0.1f, 3}));
    EXPECT_NEAR(ofBox.radius, std::hypot(1.0f, 0.5f), 0.001f);
    EXPECT_EQ(BoundsCalculations::CalculateXZRadius(nullptr, plank.GetTransform()).radius, 0.0f);

    Engine::Mesh square;
    // The vertex at height 7 must not widen the circle. With x scaled by 2 the corners lie at (2,
    // 1), which gives the square root of 5.
    square.SetVertices({{1, 0, 1}, {-1, 0, 1}, {1, 7, -1}, {-1, 0, -1}});
    EXPECT_FLOAT_EQ(BoundsCalculations::CalculateXZRadiusFromMesh(square, {2, 1, 1}).radius, std::sqrt(5.0f));
    // Matches a cubic curve whose two inner points hang 1 below its ends: at the middle each
    // weighs 0.375, so the curve sags by 0.75.
    EXPECT_TRUE(IsNear(Code::Curves::Bezier::CalculateBezierPoint({}, {1, 0, 0}, 1.0f, 1.0f, 0.5f), {0.5f, -0.75f, 0}));
}

TEST(AuthoringAssets, AreWrittenToFilesAndReadBack)
{
    const Engine::TestHost host;
    EXPECT_EQ(LevelGeneratorSetup::LoadAllSetups().size(), 1u);
    // Comes after the setups were counted, as from here on content is looked up in the host's home
    // folder, where the test's files go.
    Engine::Folders::SetContent(host.Home());
    const auto again = []<class T>(T& asset) {
        const std::string path = Engine::TypeName(typeid(T));
        Resources::Save(asset, path);
        // Without this, Load could return an asset that is already loaded instead of reading the
        // file. It lives until the load in the return statement is done.
        const Resources::FreshStart nothingIsLoaded;
        return Resources::Load<T>(path);
    };

    ElementTagsDatabase tags;
    tags.SetTags("A", {"palmtree"});
    // The repeated tag must appear only once when read back.
    tags.SetTags("A", {"x", "palmtree"});
    const Ref<ElementTagsDatabase> read = again(tags);
    EXPECT_THAT(read->GetTags("A"), testing::ElementsAre("palmtree", "x"));
    // A part of a tag is enough, so "tree" matches "palmtree", but upper and lower case differ.
    EXPECT_TRUE(read->HasTag("A", "tree"));
    EXPECT_FALSE(read->HasTag("A", "Tree") || read->HasTag("B", ""));
    // A second entry for the id "A" makes AfterLoad throw.
    read->entries.push_back({"A"});
    EXPECT_THROW(read->AfterLoad(), std::invalid_argument);

    ElementIdSet set;
    // Ids that differ only in case are separate and must both survive the round trip.
    set.ids = {"Tree", "tree"};
    EXPECT_EQ(again(set)->ids, set.ids);
    LevelGeneratorSetup setup;
    setup.steps = {{.type = LevelGeneratorSetup::StepType::Splines, .shapeType = LevelGeneratorSetup::ShapeType{9}}};
    EXPECT_EQ(again(setup)->steps.at(0).shapeType, setup.steps[0].shapeType);
    LevelGenerator2Setup second;
    second.passes = {{.num = 3}};
    EXPECT_EQ(again(second)->passes.at(0).num, 3);
    Client::LevelTimeDifficultySettings times;
    times.easyTimeMultiplier = 5.5f;
    // 3.5 is halfway between 5.5 and 1.5. A position above 1 throws instead of being clamped.
    EXPECT_EQ(again(times)->GetLerpedTimeMultiplier(0.5f), 3.5f);
    EXPECT_THROW(times.GetLerpedTimeMultiplier(1.0001f), std::out_of_range);
}

TEST(AuthoringOverlay, ShowsAGridOnlyWhileItIsSelected)
{
    Engine::TestHost host({.withPictures = true, .width = 64, .height = 64});
    auto& camera = Scene::Create("Camera").AddComponent<Engine::Camera>();
    // Looks straight down from a height of 20, so the grid at the origin falls in the middle of
    // the picture.
    camera.GetTransform().SetPositionAndRotation({0, 20, 0}, Quaternion::Euler(90, 0, 0));
    Scene::Create("Grid").AddComponent<GridGroup>();
    for (const bool isSelected : {true, false}) {
        // The overlay is drawn anew in each round, before the step whose picture is then read.
        Engine::Overlay::DrawScene([&](const SceneObject&) { return isSelected; });
        host.Step();
        const Engine::Texture picture = Engine::Renderer::ReadScreen();
        // Full blue blended over black leaves a blue value equal to the alpha. The corner pixel
        // must stay black in both rounds.
        EXPECT_NEAR(picture.GetPixel(30, 33).b, isSelected ? BaseGroup::GIZMO_COLOR.a : 0.0f, 0.02f);
        EXPECT_EQ(picture.GetPixel(2, 2).b, 0.0f);
    }
}
