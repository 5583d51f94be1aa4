/*
 * Builds ground meshes and wall colliders from lists of cells and compares their exact places and
 * sizes. Rectangle makes the cells, Build turns them into a mesh for a given repetition size, and
 * Quads reads a mesh back as corners and sizes. Colliders are looked up by name below a fresh
 * object. Cells are 1 by 1, so areas and positions can be checked by counting cells.
 */
#include "content/ground/AroundLevelGroundMesh.h"
#include "content/ground/LevelGroundColliders.h"
#include "content/ground/LevelGroundMesh.h"
#include "content/ground/VisualLevelTheme.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/Material.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

using namespace Client::Meshes;
using Client::Quarlow::VisualLevelTheme;
using Engine::Scene;
using Engine::Vector2;
using Engine::Vector3;
using KorvaneModules::Quarlow::Coord;

namespace {

// Both ends belong to it: {0, 0} to {2, 2} gives nine cells.
std::vector<Coord> Rectangle(Coord min, Coord max)
{
    std::vector<Coord> cells;
    for (int x = min.x; x <= max.x; ++x) {
        for (int y = min.y; y <= max.y; ++y)
            cells.push_back({x, y});
    }
    return cells;
}

struct LevelGround : testing::Test {
    LevelGround() { theme.mainGroundMaterial = Engine::MakeRef<Engine::Material>("HoleGround"); }

    // Makes a new object for each call, so a test can build several grounds. The repetition size
    // must be in the theme before BuildMesh gets it.
    const Engine::Mesh& Build(const std::vector<Coord>& cells, int repetitionSize)
    {
        theme.mainGroundRepetitionSize = repetitionSize;
        auto& ground = Scene::Create("Ground").AddComponent<LevelGroundMesh>();
        ground.BuildMesh(cells, theme);
        return *ground.GetSceneObject().Find<Engine::MeshDrawer>()->GetMesh();
    }
    /// Corner and size of each quad.
    static std::vector<std::pair<Vector3, Vector3>> Quads(const Engine::Mesh& mesh)
    {
        std::vector<std::pair<Vector3, Vector3>> quads;
        // Relies on four vertices to a quad, the third lying opposite the first; their difference
        // is the size.
        for (size_t i = 0; i < mesh.Vertices().size(); i += 4)
            quads.emplace_back(mesh.Vertices()[i], mesh.Vertices()[i + 2] - mesh.Vertices()[i]);
        return quads;
    }

    Engine::TestHost host;
    VisualLevelTheme theme;
};

struct Wall {
    const char* name;
    Vector3 position;
    Vector3 size;
};

// The count covers all boxes, while the list may name just some of them. A gap's name holds its
// first and last cell, both included.
void ExpectWalls(const std::vector<Coord>& cells, const std::vector<Wall>& walls, size_t count)
{
    auto& colliders = Scene::Create("Walls").AddComponent<LevelGroundColliders>();
    colliders.layerMask = Engine::Layers::Mask("MovementPhysics");
    colliders.BuildGroundColliders(cells, 1);
    EXPECT_EQ(colliders.GetSceneObject().Children().size(), count);
    for (const Wall& wall : walls) {
        SCOPED_TRACE(wall.name);
        const auto object = colliders.GetSceneObject().FindDescendant(std::string("Collider_") + wall.name);
        ASSERT_TRUE(object);
        EXPECT_EQ(object->GetTransform().Position(), wall.position);
        EXPECT_EQ(object->Find<Engine::BoxCollider>()->Size(), wall.size);
        EXPECT_EQ(object->Layer(), Engine::Layers::ByName("MovementPhysics"));
        EXPECT_TRUE(object->Find<Engine::Body>()->IsKinematic());
    }
}

} // namespace

TEST_F(LevelGround, CoversNeighbouringCellsTogetherUpToTheRepetitionOfThePicture)
{
    const Engine::Mesh& mesh = Build(Rectangle({0, 0}, {2, 2}), 2);
    // Quads end where the picture repeats, at x = 2 and z = 2, so the 3 by 3 cells fall into four
    // pieces.
    const std::vector<std::pair<Vector3, Vector3>> expected = {
        {{0, 0, 0}, {2, 0, 2}}, {{0, 0, 2}, {2, 0, 1}}, {{2, 0, 0}, {1, 0, 2}}, {{2, 0, 2}, {1, 0, 1}}};
    EXPECT_EQ(Quads(mesh), expected);
    EXPECT_EQ(mesh.TextureCoordinates()[2], (Vector2{1.0f, 1.0f}));
    // Vertex 14 is the far corner of the last quad, which shows one cell of a picture two cells
    // wide: 1 / 2.
    EXPECT_EQ(mesh.TextureCoordinates()[14], (Vector2{0.5f, 0.5f}));

    const auto& triangles = mesh.Triangles();
    for (size_t i = 0; i < triangles.size(); i += 3) {
        const auto corner = [&](size_t which) { return mesh.Vertices()[triangles[i + which]]; };
        EXPECT_GT(Engine::Cross(corner(1) - corner(0), corner(2) - corner(0)).y, 0.0f) << "triangle " << i / 3;
    }
    // -1 / 4 = -0.25: left of zero the coordinate stays negative and does not wrap to 0.75.
    EXPECT_FLOAT_EQ(Build(Rectangle({-1, 0}, {0, 1}), 4).TextureCoordinates()[0].x, -0.25f);
}

TEST_F(LevelGround, CoversEachCellOfALevelWithGapsOnce)
{
    std::vector<Coord> cells = Rectangle({3, 3}, {40, 20});
    // Knocks out cells in a scattered pattern. A cell left uncovered would lower the sum of the
    // areas, and one covered twice would raise it.
    std::erase_if(cells, [](Coord cell) { return cell.x * 7 % 11 == cell.y % 5; });
    float area = 0.0f;
    for (const auto& [corner, size] : Quads(Build(cells, 8)))
        area += size.x * size.z;
    EXPECT_EQ(area, static_cast<float>(cells.size()));
}

TEST_F(LevelGround, LargeGroundKeepsAllItsCells)
{
    const Engine::Mesh& mesh = Build(Rectangle({0, 0}, {149, 149}), 1);
    // 150 * 150 cells make 22,500 quads, the last of which starts at vertex 22,499 * 4 = 89,996.
    // Indexes of 16 bits would end at 65,535.
    EXPECT_EQ(mesh.Vertices().size(), 90'000u);
    EXPECT_EQ(mesh.Triangles().back(), 89'996u);
}

TEST_F(LevelGround, TheGroundAroundFillsGapsAndReachesBeyondTheLevel)
{
    std::vector<Coord> cells = Rectangle({0, 0}, {4, 4});
    std::erase(cells, Coord{2, 2});
    theme.aroundGroundRepetitionSize = 4;
    auto& around = Scene::Create("Around").AddComponent<AroundLevelGroundMesh>();
    around.coverSizeAround = 3;
    around.BuildMesh(cells, theme);

    const auto quads = Quads(*around.GetSceneObject().Find<Engine::MeshDrawer>()->GetMesh());
    const auto countAt = [&](Vector3 point) {
        return std::count_if(quads.begin(), quads.end(), [&](const auto& quad) {
            const Vector3 way = point - quad.first;
            // Quads end on whole numbers and cell middles lie between them, so no point falls on
            // an edge and is lost to the strict comparisons.
            return way.x > 0.0f && way.z > 0.0f && way.x < quad.second.x && way.z < quad.second.z;
        });
    };
    for (int x = -3; x < 7; ++x) {
        for (int y = -3; y < 7; ++y) {
            const Coord cell = {x, y};
            const bool isLevel = std::find(cells.begin(), cells.end(), cell) != cells.end();
            // The gap at {2, 2} is not in the list, so it needs one quad like the cells outside.
            EXPECT_EQ(countAt(cell.GetCenterAsVector3()), isLevel ? 0 : 1) << cell.ToString();
        }
    }
}

TEST_F(LevelGround, WallsCloseTheLevelAndBoxesItsGaps)
{
    // The walls are 10 thick. Bottom and top run 10 past the level on either side, 10 + 2 * 10 =
    // 30, which closes the corners; the left wall ends at x = -5 + 10 / 2 = 0, where the level
    // begins.
    ExpectWalls(Rectangle({0, 0}, {9, 9}),
        {{"Bottom", {5, 0, -5}, {30, 1, 10}}, {"Top", {5, 0, 15}, {30, 1, 10}}, {"Left", {-5, 0, 5}, {10, 1, 10}},
            {"Right", {15, 0, 5}, {10, 1, 10}}},
        4);
    ExpectWalls({{0, 0}, {2, 0}, {0, 1}, {1, 1}, {2, 1}}, {{"Hole_1_0_to_1_0", {1.5f, 0, 0.5f}, {1, 1, 1}}}, 5);

    std::vector<Coord> notched = Rectangle({0, 0}, {4, 4});
    std::erase_if(notched, [](Coord cell) { return cell.x >= 3 && cell.y >= 3; });
    // The notch is open to the outside but lies within the level's bounding rectangle, so it is
    // filled like a gap, its four cells joined in one box.
    ExpectWalls(notched, {{"Hole_3_3_to_4_4", {4, 0, 4}, {2, 1, 2}}}, 5);
}
