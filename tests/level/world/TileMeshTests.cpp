/*
 * Checks the geometry that TileMeshUtilities makes from map cells: areas and heights of the wall
 * and the top, the outline traced from boundary segments, and how many triangles a broken polygon
 * may yield. The expected numbers follow from the small maps given here.
 */
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "level/world/TileMeshUtilities.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace KorvaneModules::Quarlow;

namespace {

/// What faces down counts against it.
float AreaFromAbove(const Mesh& mesh)
{
    float area = 0.0f;
    const auto corner = [&](size_t i) { return mesh.Vertices()[mesh.Triangles()[i]]; };
    for (size_t i = 0; i < mesh.Triangles().size(); i += 3)
        area += Cross(corner(i + 1) - corner(i), corner(i + 2) - corner(i)).y * 0.5f;
    return area;
}

} // namespace

TEST(TileMesh, TheTableTopOfAnLShapedMapHasTheMapsAreaLessItsCutCorners)
{
    const TestHost host;
    auto& wall = Scene::Create("Wall").AddComponent<MeshDrawer>();
    auto& top = Scene::Create("Top").AddComponent<MeshDrawer>();
    std::vector<Coord> cells;
    for (int i = 0; i < 36; ++i) {
        // Two columns of 6 and three rows of 6 share 6 cells: 12 + 18 - 6 = 24 cells, with 24
        // outer edges. The wall has 4 vertices for each edge.
        if (i % 6 < 2 || i / 6 < 3)
            cells.push_back({i % 6, i / 6});
    }
    for (const int arcSegments : {1, 4}) {
        TileMeshUtilities::GenerateGroundMeshes(cells, 2.0f, 3.0f, 0.0f, arcSegments, wall, top);
        EXPECT_FLOAT_EQ(AreaFromAbove(*top.mesh), 24.0f) << arcSegments;
    }
    EXPECT_EQ(wall.mesh->Vertices().size(), 4u * 24);
    EXPECT_EQ(wall.mesh->Bounds().Max().y, 2.0f);
    EXPECT_EQ(top.mesh->Bounds().Min().y, 3.0f);

    TileMeshUtilities::GenerateGroundMeshes(cells, 2.0f, 3.0f, 0.3f, 4, wall, top);
    EXPECT_NEAR(AreaFromAbove(*top.mesh), 23.75f, 0.1f);
}

TEST(TileMesh, OnlyOneLoopIsFollowedAndTheOthersStayInTheList)
{
    std::vector<LineSegment> segments = TileMeshUtilities::GetBoundarySegments({{0, 0}, {5, 5}});
    // The two cells do not touch, so there are 8 segments: the loop takes 4 out of the list and 4
    // remain.
    EXPECT_TRUE(
        TileMeshUtilities::BuildOrderedOutline(segments) == (std::vector<Vector2>{{0, 0}, {0, 1}, {1, 1}, {1, 0}}));
    EXPECT_EQ(segments.size(), 4u);
}

TEST(TileMesh, APolygonThatIsNoneDoesNotHangTheTriangulator)
{
    const std::vector<Vector2> cases[] = {{}, {{0, 0}, {1, 1}}, {{0, 0}, {1, 0}, {2, 0}, {3, 0}},
        {{0, 0}, {2, 2}, {2, 0}, {0, 2}}, {{0, 3}, {2, -3}, {-3, 1}, {3, 1}, {-2, -3}}, {{0, 0}, {NAN, 1}, {1, 0}}};
    // A polygon of n points has at most n - 2 triangles, so 5 points may give 3. The floor of 2
    // makes the empty polygon demand none.
    for (const std::vector<Vector2>& polygon : cases)
        EXPECT_LE(TileMeshUtilities::TriangulatePolygon(polygon).size() / 3 + 2, std::max<size_t>(polygon.size(), 2));
}
