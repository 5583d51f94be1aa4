/*
 * Gathers vertices, texture coordinates, colours and triangle indices in four lists that grow
 * together, and copies them into a mesh at the end. Each shape first adds its indices, counted
 * from the present number of vertices, and then its corners. Combining two builders shifts the
 * indices of the second in the same way.
 */
#include "runtime/tools/MeshBuilder.h"

#include "engine/render/Mesh.h"

using Engine::Color;
using Engine::Matrix4;
using Engine::Rect;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Counter-clockwise from the lower left. The index tables and the texture coordinates in
// AddCorners rely on this order.
constexpr Vector3 QuadCorners[] = {{-1.0f, -1.0f, 0.0f}, {1.0f, -1.0f, 0.0f}, {1.0f, 1.0f, 0.0f}, {-1.0f, 1.0f, 0.0f}};

// Clockwise with x to the right and y up: lower left, upper right, lower right, then the other
// half.
constexpr uint32_t Quad[] = {0, 2, 1, 0, 3, 2};
constexpr uint32_t FlippedQuad[] = {0, 1, 2, 0, 2, 3};

// The ring between the outer corners 0 to 3 and the inner ones 4 to 7, then the inner quad.
constexpr uint32_t InsetQuad[] = {
    0, 4, 5, 0, 5, 1, 1, 5, 6, 1, 6, 2, 2, 6, 7, 2, 7, 3, 3, 7, 4, 3, 4, 0, 4, 7, 6, 4, 6, 5};
// The same ten triangles with the last two indices of each swapped, which turns them round.
constexpr uint32_t FlippedInsetQuad[] = {
    0, 5, 4, 0, 1, 5, 1, 6, 5, 1, 2, 6, 2, 7, 6, 2, 3, 7, 3, 4, 7, 3, 0, 4, 4, 6, 7, 4, 5, 6};

} // namespace

void MeshBuilder::Clear()
{
    vertices.clear();
    uvs.clear();
    colors.clear();
    triangles.clear();
}

void MeshBuilder::Combine(const MeshBuilder& source)
{
    // A vector can't insert its own range into itself, and AddTriangles would append to the list
    // it is reading, so a copy is combined instead.
    if (&source == this) {
        Combine(MeshBuilder(source));
        return;
    }
    // Has to come before the vertices are added, as their old number is the offset: with 4
    // vertices present, index 2 of the source becomes 6.
    AddTriangles(vertices.size(), source.triangles);
    vertices.insert(vertices.end(), source.vertices.begin(), source.vertices.end());
    uvs.insert(uvs.end(), source.uvs.begin(), source.uvs.end());
    colors.insert(colors.end(), source.colors.begin(), source.colors.end());
}

void MeshBuilder::Combine(std::span<const MeshBuilder* const> sources)
{
    for (const MeshBuilder* source : sources)
        Combine(*source);
}

void MeshBuilder::ApplyToMesh(Engine::Mesh& mesh) const
{
    mesh.SetVertices(vertices);
    mesh.SetTextureCoordinates(uvs);
    mesh.SetColors(colors);
    mesh.SetTriangles(triangles);
}

void MeshBuilder::AddQuad(const Matrix4& world, Vector2 size, const Rect& textureCoords, Color color, bool flip)
{
    AddTriangles(vertices.size(), flip ? FlippedQuad : Quad);
    AddCorners(world, size, textureCoords, color);
}

void MeshBuilder::AddInsetQuad(const Matrix4& world, Vector2 size, const Rect& textureCoords, Color color,
    Color edgeColor, float edgeWidth, bool flip)
{
    AddTriangles(vertices.size(), flip ? FlippedInsetQuad : InsetQuad);
    // The outer corners go first to become 0 to 3 of the table; the inner ones follow as 4 to 7.
    AddCorners(world, size, textureCoords, edgeColor);
    // With an edgeWidth of 0.9 the inner quad takes 90 percent of each side. Its corners get the
    // same texture coordinates as the outer ones.
    AddCorners(world, size, textureCoords, color, edgeWidth);
}

void MeshBuilder::TransformVertices(const Matrix4& world)
{
    // Moves only what has been added so far; later quads keep their own matrix.
    for (Vector3& vertex : vertices)
        vertex = world.TransformPoint(vertex);
}

void MeshBuilder::AddCorners(const Matrix4& world, Vector2 size, const Rect& textureCoords, Color color, float scale)
{
    for (const Vector3 corner : QuadCorners) {
        vertices.push_back(world.TransformPoint({corner.x * size.x * scale, corner.y * size.y * scale, corner.z}));
        colors.push_back(color);
    }
    // One pair for each of QuadCorners, in the same order.
    uvs.insert(uvs.end(),
        {{textureCoords.XMin(), textureCoords.YMin()}, {textureCoords.XMax(), textureCoords.YMin()},
            {textureCoords.XMax(), textureCoords.YMax()}, {textureCoords.XMin(), textureCoords.YMax()}});
}

void MeshBuilder::AddTriangles(size_t base, std::span<const uint32_t> indices)
{
    for (const uint32_t index : indices)
        triangles.push_back(static_cast<uint32_t>(base) + index);
}
