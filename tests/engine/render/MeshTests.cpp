/*
 * Checks meshes as data, without drawing: the built-in shapes, the rules for vertices and indices,
 * the props loaded from content and the forms a recipe builds. Forms hang together as a chain
 * through coarser, from the finest to the one without a successor, and several tests walk it. The
 * signed volume serves as one number for both closedness and direction of the faces.
 */
#include "engine/render/Mesh.h"
#include "engine/render/MeshRecipe.h"
#include "engine/resources/Resources.h"
#include "engine/testing/TestHost.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

/// Above 0 when the triangles look outwards.
float Volume(const Mesh& mesh)
{
    // Adds up the signed volumes of the pyramids between the origin and each triangle. One that
    // looks inwards subtracts its share, and a hole leaves one out. The index count must be a
    // multiple of 3, or the last round would read past the end.
    float volume = 0.0f;
    const std::vector<uint32_t>& triangles = mesh.Triangles();
    for (size_t i = 0; i < triangles.size(); i += 3) {
        const auto corner = [&](size_t c) { return mesh.Vertices()[triangles[i + c]]; };
        volume += Dot(corner(0), Cross(corner(1), corner(2))) / 6.0f;
    }
    return volume;
}

} // namespace

TEST(Mesh, BuiltInShapesAreClosedAndLookOutwards)
{
    struct Case {
        Primitive primitive;
        Vector3 size;
        float volume;
    };
    // With a diameter of 1 the sphere holds pi / 6 = 0.52, the cylinder 2 high pi / 2 = 1.57, and
    // the capsule a sphere plus a cylinder 1 high, 0.52 + 0.79 = 1.31. The tolerance leaves room
    // for flat facets, which cut a little off round shapes.
    for (const Case& c : {Case{Primitive::Cube, {1, 1, 1}, 1.0f}, Case{Primitive::Sphere, {1, 1, 1}, 0.52f},
             Case{Primitive::Capsule, {1, 2, 1}, 1.31f}, Case{Primitive::Cylinder, {1, 2, 1}, 1.57f}}) {
        SCOPED_TRACE(static_cast<int>(c.primitive));
        const Ref<Mesh> mesh = Mesh::Of(c.primitive);
        EXPECT_EQ(mesh->Bounds().Size(), c.size);
        EXPECT_NEAR(Volume(*mesh), c.volume, 0.04f);
    }
}

TEST(Mesh, RefusesTrianglesBeyondItsVertices)
{
    Mesh mesh;
    mesh.SetVertices({{0, 0, 0}, {0, 1, 0}, {1, 0, 0}});
    // With three vertices the highest index is 2, so 3 is the first one out of range. Two indices
    // make no whole triangle and are refused too.
    EXPECT_THROW(mesh.SetTriangles({0, 1, 3}), std::invalid_argument);
    EXPECT_THROW(mesh.SetTriangles({0, 1}), std::invalid_argument);
    mesh.SetTriangles({0, 1, 2});
    mesh.RecomputeNormals();
    // The order of the corners decides the side: (0, 1, 0) cross (1, 0, 0) is (0, 0, -1).
    EXPECT_EQ(mesh.Normals().front(), -Vector3::Forward);
}

TEST(Mesh, EveryPropStandsOnTheGroundAndHasAFormForWeakMachines)
{
    const TestHost host;
    const std::vector<Ref<Mesh>> props = Resources::LoadAll<Mesh>("Props/Meshes");
    // The picture test with a thousand props picks from the first 16 kinds, so it relies on this
    // minimum.
    EXPECT_GE(props.size(), 16u);
    for (const Ref<Mesh>& prop : props) {
        SCOPED_TRACE(prop->Name());
        const Vector3 size = prop->Bounds().Size();
        const float largest = std::max({size.x, size.y, size.z});
        EXPECT_GT(largest, 0.3f);
        EXPECT_LT(largest, 3.5f);
        EXPECT_NEAR(prop->Bounds().Min().y, 0.0f, 0.02f);
        const Mesh* coarsest = prop.Get();
        // Each step down the chain must save triangles. A prop without a coarser form skips the
        // loop and has to meet the limit below with its only form.
        while (coarsest->coarser) {
            EXPECT_LT(coarsest->coarser->Triangles().size(), coarsest->Triangles().size());
            coarsest = coarsest->coarser.Get();
        }
        EXPECT_LE(coarsest->Triangles().size() / 3, largest < 1.0f ? 220u : 900u); // Small ones come by the hundred.
    }
}

TEST(Mesh, OnlyTheCoarsestFormHasStandInsInPlaceOfDetails)
{
    constexpr Color Detail = {1, 0, 0, 1};
    constexpr Color StandIn = {0, 1, 0, 1};
    MeshRecipe recipe;
    recipe.parts = {{.shape = MeshShape::Ball, .color = Detail, .isDetail = true},
        {.shape = MeshShape::Box, .color = StandIn, .isStandIn = true}};
    const Ref<Mesh> finest = recipe.Build("Basket");
    ASSERT_TRUE(finest->coarser);
    for (const Mesh* form = finest.Get(); form; form = form->coarser.Get())
        EXPECT_THAT(form->Colors(), testing::Each(form->coarser ? Detail : StandIn)) << form->Triangles().size();
}

TEST(Mesh, LosesTheTrianglesOfVerticesThatAreTakenAway)
{
    Mesh mesh;
    mesh.SetVertices({{0, 0, 0}, {0, 1, 0}, {1, 0, 0}, {1, 1, 0}});
    mesh.SetTriangles({0, 1, 2});
    mesh.SetTriangles({1, 3, 2}, 1);
    // Vertex 3 is gone, so the second list, {1, 3, 2}, must lose its triangle, while {0, 1, 2}
    // still fits. Otherwise recomputing the normals would reach beyond the vertices.
    mesh.SetVertices({{0, 0, 0}, {0, 2, 0}, {2, 0, 0}});
    mesh.RecomputeNormals();
    EXPECT_EQ(mesh.Triangles(0).size(), 3u);
    EXPECT_TRUE(mesh.Triangles(1).empty());
}
