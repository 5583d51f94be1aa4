/*
 * Checks the geometry that MeshBuilder collects and the points that Bezier calculates. A builder
 * gathers vertices, colours, texture coordinates and triangle indices, can take in another
 * builder, and hands everything to a mesh at the end. The curve tests compare the forms with given
 * control points and the form that derives them from a strength and a side.
 */
#include "engine/render/Mesh.h"
#include "runtime/tools/Bezier.h"
#include "runtime/tools/MeshBuilder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using Engine::Color;
using Engine::Matrix4;
using Engine::Vector3;
using KorvaneModules::RuntimeTools::Bezier;
using testing::ElementsAre;

TEST(MeshBuilder, QuadsFollowEachOtherInTheMesh)
{
    MeshBuilder builder;
    builder.AddQuad(Matrix4(), {1.0f, 1.0f}, {0.0f, 0.5f, 1.0f, 0.5f}, Color::White);
    EXPECT_THAT(
        builder.vertices, ElementsAre(Vector3(-1, -1, 0), Vector3(1, -1, 0), Vector3(1, 1, 0), Vector3(-1, 1, 0)));
    EXPECT_EQ(builder.uvs[2].y, 1.0f);

    MeshBuilder second;
    second.AddQuad(Matrix4(), {1.0f, 1.0f}, {}, Color::Black, true);
    builder.Combine(second);
    builder.Combine(MeshBuilder());
    // The second quad's indices move up by the 4 vertices already there. Its flip reverses the
    // winding: 0, 1, 2 instead of 0, 2, 1.
    EXPECT_THAT(builder.triangles, ElementsAre(0, 2, 1, 0, 3, 2, 4, 5, 6, 4, 6, 7));

    Engine::Mesh mesh;
    builder.ApplyToMesh(mesh);
    EXPECT_EQ(mesh.Vertices().size(), 8u);
    EXPECT_EQ(mesh.Colors()[7], Color::Black);
    // Applying replaces what the mesh held, so an empty builder clears it.
    MeshBuilder().ApplyToMesh(mesh);
    EXPECT_TRUE(mesh.Triangles().empty());
}

TEST(MeshBuilder, AnInsetQuadIsARingAroundAQuadThatFaceTheSameWay)
{
    for (const bool flip : {false, true}) {
        MeshBuilder builder;
        builder.AddInsetQuad(Matrix4(), {2.0f, 1.0f}, {}, Color::White, Color::Black, 0.5f, flip);
        EXPECT_EQ(builder.vertices[4], Vector3(-1.0f, -0.5f, 0.0f));
        EXPECT_EQ(builder.colors[0], Color::Black);
        EXPECT_EQ(builder.colors[4], Color::White);
        float area = 0.0f;
        for (size_t i = 0; i < builder.triangles.size(); i += 3) {
            const Vector3 a = builder.vertices[builder.triangles[i]];
            const Vector3 b = builder.vertices[builder.triangles[i + 1]];
            const Vector3 c = builder.vertices[builder.triangles[i + 2]];
            // The z of the cross product is twice the signed area, and its sign tells which way
            // the triangle faces.
            const float twice = Cross(b - a, c - a).z;
            EXPECT_GT(flip ? twice : -twice, 0.0f);
            area += twice / 2.0f;
        }
        // The sizes are half extents, so the outer quad covers 4 * 2 = 8. Ring and inner quad must
        // fill that without gap or overlap.
        EXPECT_FLOAT_EQ(area, flip ? 8.0f : -8.0f);
    }
}

TEST(Bezier, CurvesRunFromEndToEndAndBendSideways)
{
    const Vector3 from(1, 2, 3);
    const Vector3 to(5, 2, 3);
    const Vector3 control(0, 9, 0);
    for (const float t : {0.0f, 1.0f}) {
        const Vector3 end = t == 0.0f ? from : to;
        EXPECT_EQ(Bezier::CalculateBezierPoint(from, to, control, t), end);
        EXPECT_EQ(Bezier::CalculateBezierPoint(from, to, control, control, t), end);
        EXPECT_EQ(Bezier::CalculateBezierPoint(from, to, 2.0f, 1.0f, t), end);
    }
    EXPECT_EQ(Bezier::GetPerpendicularControlPoint(from, to, 2.0f, 1.0f), Vector3(0, -2, 0));
    // Both control points lie 2 to the side, and at t = 0.5 they weigh 0.75 together: 2 + 2 * 0.75
    // = 3.5.
    EXPECT_EQ(Bezier::CalculateBezierPoint(from, to, 2.0f, -1.0f, 0.5f), Vector3(3.0f, 3.5f, 3.0f));
    EXPECT_EQ(Bezier::CalculateBezierPoint(from, from, 2.0f, 1.0f, 0.3f), from);
    // A line along z has no sideways direction in the xy plane, so there is no offset.
    EXPECT_EQ(Bezier::GetPerpendicularControlPoint({0, 0, 1}, {0, 0, 5}, 2.0f, 1.0f), Vector3::Zero);
}
