/*
 * Checks how a level's rim is dressed: VisualLevelEdge puts pieces on the cells around the level,
 * by the direction in which they face it, and scatters props farther out. The fixture fills a
 * theme with one piece of length 1 for each direction, named by the number of that direction, and
 * with one prop, the tree. Decorate builds an edge and turns its children into lines of text,
 * which the tests count, search or compare as a whole. Tests that count pieces empty the prop list
 * first.
 */
#include "content/ground/VisualLevelEdge.h"
#include "content/ground/VisualLevelTheme.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/math/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using namespace Client::Quarlow;
using Engine::Scene;
using Engine::Vector3;
using KorvaneModules::Quarlow::Coord;

namespace {

std::vector<Coord> Rectangle(int width, int height)
{
    std::vector<Coord> cells;
    for (int x = 0; x < width; ++x) {
        for (int y = 0; y < height; ++y)
            cells.push_back({x, y});
    }
    return cells;
}

struct LevelEdge : testing::Test {
    LevelEdge()
    {
        // The pieces go in by rising direction, so a piece's index in theme.prefabs equals its
        // direction's value. ADirectionWithoutPieceStaysBareAndIsReported erases by that index.
        for (int i = 0; i <= static_cast<int>(EdgeDirection::InnerDownRightCorner); ++i)
            AddPiece(std::to_string(i), 1, {static_cast<EdgeDirection>(i)});
        theme.minDistanceFromEdgeToOutsideSpawming = 1.0f;
        theme.maxDistanceFromEdgeToOutsideSpawming = 4.0f;
        theme.minOutsideAreaDiameter = 1.5f;
        theme.maxOutsideAreaDiameter = 4.0f;
        theme.chanceOfSpawningInAnArea = 0.6f;
        theme.outsideEdgePrefabs.push_back({Scene::CreateTemplate("Tree"), 1.0f, 1.0f, 0.0f, 360.0f});
    }
    void AddPiece(const std::string& name, int length, const std::vector<EdgeDirection>& directions)
    {
        EdgePrefab piece;
        piece.prefab = Scene::CreateTemplate(name);
        piece.tileLength = length;
        for (const EdgeDirection direction : directions)
            piece.edgeDirections.push_back({direction, 0.0f, {}});
        theme.prefabs.push_back(piece);
    }
    /// One line for each thing that was placed.
    std::vector<std::string> Decorate(const std::vector<Coord>& cells, int seed)
    {
        // A new edge object for each call, so the children of earlier calls don't mix in.
        auto& edge = Scene::Create("Edge").AddComponent<VisualLevelEdge>();
        edge.Build(cells, theme, seed);
        std::vector<std::string> placed;
        for (const auto& child : edge.GetSceneObject().Children()) {
            const Vector3 position = child->GetTransform().Position();
            // The lines keep the order of the children, so comparing two results compares the
            // order of placing too.
            placed.push_back(fmt::format(
                "{} {} {} {}", child->CleanName(), position.x, position.z, child->GetTransform().LocalEulerAngles().y));
        }
        return placed;
    }
    static std::string At(EdgeDirection direction, float x, float z)
    {
        // fmt writes floats in their shortest form, so -0.5f becomes "-0.5" and an angle of zero
        // "0". The search compares text: a piece that is turned, or off by a rounding error, isn't
        // found.
        return fmt::format("{} {} {} 0", static_cast<int>(direction), x, z);
    }
    static bool Has(const std::vector<std::string>& placed, const std::string& line)
    {
        return std::find(placed.begin(), placed.end(), line) != placed.end();
    }
    static std::vector<std::string> WithoutTrees(std::vector<std::string> placed)
    {
        std::erase_if(placed, [](const std::string& line) { return line.starts_with("Tree"); });
        return placed;
    }

    Engine::TestHost host;
    VisualLevelTheme theme;
};

} // namespace

TEST_F(LevelEdge, EachCellBesideTheLevelGetsThePieceOfItsDirection)
{
    theme.outsideEdgePrefabs.clear();
    const auto square = Decorate(Rectangle(3, 3), 42);
    // The ring around 3 by 3 cells has 5 * 5 - 9 = 16 cells, corners included.
    EXPECT_EQ(square.size(), 16u);
    // A piece stands in the middle of its cell: cell (-1, -1) gives (-0.5, -0.5), and cell (3, 3)
    // gives (3.5, 3.5).
    EXPECT_TRUE(Has(square, At(EdgeDirection::DownLeftCorner, -0.5f, -0.5f)));
    EXPECT_TRUE(Has(square, At(EdgeDirection::UpRightCorner, 3.5f, 3.5f)));
    EXPECT_TRUE(Has(square, At(EdgeDirection::LeftEdge, -0.5f, 1.5f)));
    EXPECT_TRUE(Has(square, At(EdgeDirection::UpEdge, 0.5f, 3.5f)));

    // The level reaches round the corner at (4, 4).
    auto bent = Rectangle(8, 8);
    std::erase_if(bent, [](Coord cell) { return cell.x >= 4 && cell.y >= 4; });
    // Cell (4, 4) is outside but has the level to its left and below it, so it takes an inner
    // corner.
    EXPECT_TRUE(Has(Decorate(bent, 42), At(EdgeDirection::InnerDownLeftCorner, 4.5f, 4.5f)));

    // Far from the origin the grid begins at cell 0.
    auto far = Rectangle(3, 3);
    for (Coord& cell : far)
        cell = cell + Coord{5, 9};
    // The lowest cell is now (5, 9), so the corner piece belongs to cell (4, 8), with its middle
    // at (4.5, 8.5).
    EXPECT_TRUE(Has(Decorate(far, 42), At(EdgeDirection::DownLeftCorner, 4.5f, 8.5f)));
}

TEST_F(LevelEdge, LongPiecesLieOverTheMiddleOfTheirCells)
{
    theme.outsideEdgePrefabs.clear();
    // With the short left piece gone, only the hedge can fill that side. Looking at front() is
    // enough, as the pieces so far have one direction each.
    std::erase_if(theme.prefabs,
        [](const EdgePrefab& piece) { return piece.edgeDirections.front().direction == EdgeDirection::LeftEdge; });
    AddPiece("Hedge", 3, {EdgeDirection::LeftEdge});
    const auto placed = Decorate(Rectangle(3, 3), 42);
    // The hedge covers the cells at z = 0.5, 1.5 and 2.5 and stands at the middle one. One thing
    // in place of three makes 16 - 2 = 14.
    EXPECT_TRUE(Has(placed, "Hedge -0.5 1.5 0"));
    EXPECT_EQ(placed.size(), 14u);
}

TEST_F(LevelEdge, SameSeedSameDecorationAnotherSeedAnother)
{
    // Gives two sides a choice between a short and a long piece, so that the seed has something to
    // decide there.
    AddPiece("Hedge", 2, {EdgeDirection::LeftEdge, EdgeDirection::UpEdge});
    const auto cells = Rectangle(12, 16);
    const auto first = Decorate(cells, 42);
    // Draws a number from the engine's shared generator between two builds with the same seed. The
    // decoration must come out the same, so it can't depend on that generator's state.
    Engine::Random::Value();
    EXPECT_EQ(Decorate(cells, 42), first);
    EXPECT_NE(Decorate(cells, 43), first);
    EXPECT_GT(first.size(), WithoutTrees(first).size());

    theme.chanceOfSpawningInAnArea = 0.1f;
    // Fewer trees must not shift the choice of pieces: the random numbers spent on props may not
    // influence those spent on the rim.
    EXPECT_EQ(WithoutTrees(Decorate(cells, 42)), WithoutTrees(first));
}

TEST_F(LevelEdge, PropsStandBesideTheLevel)
{
    theme.chanceOfSpawningInAnArea = 1.0f;
    size_t count = 0;
    for (int seed = 0; seed < 20; ++seed) {
        auto& edge = Scene::Create("Edge").AddComponent<VisualLevelEdge>();
        edge.Build(Rectangle(2, 2), theme, seed);
        for (const auto& prop : edge.GetSceneObject().Children()) {
            if (prop->CleanName() != "Tree")
                continue;
            ++count;
            const Vector3 position = prop->GetTransform().Position();
            // The level covers 0 to 2 on both axes and the least distance is 1, so a tree has to
            // stand below -1 or above 3 on at least one axis.
            EXPECT_TRUE(position.x < -1.0f || position.x > 3.0f || position.z < -1.0f || position.z > 3.0f)
                << position.x << " " << position.z;
        }
    }
    // Makes sure that the check above ran on real trees, more than one per seed on average.
    EXPECT_GT(count, 20u);
}

TEST_F(LevelEdge, ADirectionWithoutPieceStaysBareAndIsReported)
{
    host.AllowErrors("No suitable edge prefab");
    theme.outsideEdgePrefabs.clear();
    theme.prefabs.erase(theme.prefabs.begin() + static_cast<int>(EdgeDirection::UpEdge));
    // Of the 4 * 4 - 4 = 12 cells around the level, the two on the upper side stay empty.
    EXPECT_EQ(Decorate(Rectangle(2, 2), 42).size(), 10u);
    EXPECT_EQ(host.Lines().back().text, "No suitable edge prefab found for direction: UpEdge");
}

TEST_F(LevelEdge, ThemesWithoutALookOfTheirOwnWearGrass)
{
    VisualLevelThemeFactory factory;
    EXPECT_EQ(factory.Create(LevelThemeType::Grass)->theme, LevelThemeType::Grass);
    // A theme that has no look gets the very result that Grass gives, rather than nothing.
    EXPECT_EQ(factory.Create(static_cast<LevelThemeType>(99)), factory.Create(LevelThemeType::Grass));
}
