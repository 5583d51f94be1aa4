/*
 * Holds the geometry of a mesh and derives normals, tangents and bounds from it. Vertices come
 * first, since SetTriangles checks its indices against them and SetVertices empties sub-meshes
 * that no longer fit; the recomputing methods rely on this when they look up vertices. The setters
 * end in MarkChanged, whose new revision number tells a changed mesh from its earlier state.
 * Primitives are built on demand and then shared.
 */
#include "engine/render/Mesh.h"

#include "engine/math/Numbers.h"
#include "engine/render/internal/GpuMesh.h"
#include "engine/render/internal/MeshBuilder.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace Engine {

namespace {

constexpr MeshBuilder::Paint White = {Color::White, Color::White};

// Expects four corners in the order lower left, upper left, upper right, lower right, to match the
// texture coordinates. The two triangles share the diagonal from corner 0 to corner 2.
Ref<Mesh> MakeFlat(std::vector<Vector3> corners, Vector3 normal)
{
    const Ref<Mesh> mesh = MakeRef<Mesh>();
    mesh->SetVertices(std::move(corners));
    mesh->SetNormals(std::vector<Vector3>(4, normal));
    mesh->SetTextureCoordinates({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    return mesh;
}

Ref<Mesh> Make(Primitive primitive)
{
    MeshBuilder builder;
    switch (primitive) {
    case Primitive::Cube:
        builder.AddBox({}, Vector3::One, 0.0f, 0, White);
        break;
    case Primitive::Sphere:
        builder.AddEllipsoid({}, Vector3::One, 24, White);
        break;
    case Primitive::Capsule: {
        std::vector<Vector2> outline;
        // Two quarter circles of radius 0.5, from the bottom up. The first runs from (0, -1) to
        // (0.5, -0.5), the second from (0.5, 0.5) to (0, 1). The step between them is the straight
        // side, and the whole is 2 high.
        for (const float end : {0.0f, 1.0f}) {
            for (int i = 0; i <= 6; ++i) {
                const float angle = Pi * 0.5f * (end + static_cast<float>(i) / 6.0f);
                outline.push_back({std::sin(angle) * 0.5f, -std::cos(angle) * 0.5f + end - 0.5f});
            }
        }
        builder.AddLathe({}, outline, 0.0f, 0, 24, 180.0f, White);
        break;
    }
    case Primitive::Cylinder:
        // The outline begins and ends on the axis, which closes the cylinder with a lid at both
        // ends.
        builder.AddLathe({}, {{0, -1}, {0.5f, -1}, {0.5f, 1}, {0, 1}}, 0.0f, 0, 24, 30.0f, White);
        break;
    case Primitive::Quad: // Faces a camera that looks along +z.
        return MakeFlat({{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}}, -Vector3::Forward);
    case Primitive::Plane: // Ten units wide and long, faces up.
        return MakeFlat({{-5, 0, -5}, {-5, 0, 5}, {5, 0, 5}, {5, 0, -5}}, Vector3::Up);
    }
    return builder.Build();
}

} // namespace

Mesh::Mesh() = default;
Mesh::~Mesh() = default;

void Mesh::MarkChanged()
{
    // One counter serves all meshes, so a number also tells one mesh from another, not just its
    // own states.
    static uint32_t last = 0;
    revision = ++last;
}

// Holds until SetVertices, Clear or RecomputeBounds replaces it, so bounds set by hand come after
// the vertices.
void Mesh::SetBounds(const Box& value)
{
    bounds = value;
    MarkChanged();
}

Ref<Mesh> Mesh::Of(Primitive primitive)
{
    // One place for each primitive; at() throws for a value beyond them, so a new primitive needs
    // a larger array. All callers get the same mesh, and changing it changes it for all of them.
    static std::array<Ref<Mesh>, 6> made;
    Ref<Mesh>& mesh = made.at(static_cast<size_t>(primitive));
    if (!mesh)
        mesh = Make(primitive);
    return mesh;
}

void Mesh::SetVertices(std::vector<Vector3> values)
{
    vertices = std::move(values);
    for (std::vector<uint32_t>& indices : triangles) {
        // One index out of range empties the whole sub-mesh: going from 4 vertices to 3 clears one
        // that names vertex 3. With as many vertices as before, all triangles stay, so moving
        // points needs no new indices.
        if (std::any_of(indices.begin(), indices.end(), [this](uint32_t index) { return index >= vertices.size(); }))
            indices.clear();
    }
    RecomputeBounds();
    MarkChanged();
}

void Mesh::SetNormals(std::vector<Vector3> values)
{
    normals = std::move(values);
    MarkChanged();
}

void Mesh::SetColors(std::vector<Color> values)
{
    colors = std::move(values);
    MarkChanged();
}

void Mesh::SetTextureCoordinates(std::vector<Vector2> values)
{
    textureCoordinates = std::move(values);
    MarkChanged();
}

void Mesh::SetTriangles(std::vector<uint32_t> indices, int subMesh)
{
    // All checks come before the first change, so a mesh whose call throws stays as it was.
    if (subMesh < 0 || indices.size() % 3 != 0)
        throw std::invalid_argument(fmt::format("Mesh \"{}\": {} indices are no triangles", Name(), indices.size()));
    for (const uint32_t index : indices) {
        if (index >= vertices.size()) {
            throw std::invalid_argument(
                fmt::format("Mesh \"{}\": a triangle names vertex {} of {}", Name(), index, vertices.size()));
        }
    }
    // Sub-meshes that are skipped on the way are made empty: setting number 2 on a mesh with one
    // also makes number 1.
    if (static_cast<size_t>(subMesh) >= triangles.size())
        triangles.resize(static_cast<size_t>(subMesh) + 1);
    triangles[static_cast<size_t>(subMesh)] = std::move(indices);
    MarkChanged();
}

void Mesh::Clear()
{
    vertices.clear();
    normals.clear();
    tangents.clear();
    colors.clear();
    textureCoordinates.clear();
    // One empty sub-mesh remains, not none.
    triangles.assign(1, {});
    bounds = {};
    MarkChanged();
}

// Adds up the normals of the faces around each vertex, then brings the sums to length 1. The order
// of the corners decides the side: edges (0, 1, 0) and (1, 1, 0), as in the quad, give (0, 0, -1).
void Mesh::RecomputeNormals()
{
    normals.assign(vertices.size(), Vector3::Zero);
    for (const std::vector<uint32_t>& indices : triangles) {
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            const Vector3 a = vertices[indices[i]];
            // As long as the face is large: large faces count for more.
            const Vector3 normal = Cross(vertices[indices[i + 1]] - a, vertices[indices[i + 2]] - a);
            for (size_t corner = i; corner < i + 3; ++corner)
                normals[indices[corner]] += normal;
        }
    }
    for (Vector3& normal : normals) {
        // The faces of small meshes are smaller than what counts as a length.
        const float length = normal.Length();
        // A vertex without a face, or whose faces cancel out, has no direction and points up
        // instead of being divided by zero.
        normal = length > 0.0f ? normal / length : Vector3::Up;
    }
    MarkChanged();
}

// Finds for each vertex the direction in which the picture's x grows along the surface, with w
// telling whether the picture is mirrored there. Needs a normal and a texture coordinate for each
// vertex; otherwise the mesh is left without tangents.
void Mesh::RecomputeTangents()
{
    tangents.clear();
    if (normals.size() != vertices.size() || textureCoordinates.size() != vertices.size())
        return;
    std::vector<Vector3> alongX(vertices.size());
    std::vector<Vector3> alongY(vertices.size());
    for (const std::vector<uint32_t>& indices : triangles) {
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            const Vector3 first = vertices[indices[i + 1]] - vertices[indices[i]];
            const Vector3 second = vertices[indices[i + 2]] - vertices[indices[i]];
            const Vector2 firstInPicture = textureCoordinates[indices[i + 1]] - textureCoordinates[indices[i]];
            const Vector2 secondInPicture = textureCoordinates[indices[i + 2]] - textureCoordinates[indices[i]];
            // Twice the signed area of the triangle in the picture. At 0 the picture has no
            // direction on it, and the divisions below would fail.
            const float area = firstInPicture.x * secondInPicture.y - secondInPicture.x * firstInPicture.y;
            if (area == 0.0f)
                continue;
            for (size_t corner = i; corner < i + 3; ++corner) {
                // Solves both edges for the picture's axes. In the quad's first triangle the edges
                // (0, 1, 0) and (1, 1, 0) cover (0, 1) and (1, 1) of the picture; the area is -1,
                // so x runs along (1, 0, 0) and y along (0, 1, 0).
                alongX[indices[corner]] += (first * secondInPicture.y - second * firstInPicture.y) / area;
                alongY[indices[corner]] += (second * firstInPicture.x - first * secondInPicture.x) / area;
            }
        }
    }
    for (size_t i = 0; i < vertices.size(); ++i) {
        // Takes away the part along the normal, so that the tangent lies in the surface even where
        // the sum of several faces leans out of it.
        const Vector3 flat = (alongX[i] - normals[i] * Dot(normals[i], alongX[i])).Normalized();
        const Vector3 tangent = flat == Vector3::Zero ? Vector3::Right : flat;
        // Compares the y direction that follows from tangent and normal with the real one. For the
        // quad both are (0, 1, 0), so w is 1.
        const bool isMirrored = Dot(Cross(tangent, normals[i]), alongY[i]) < 0.0f;
        tangents.push_back({tangent.x, tangent.y, tangent.z, isMirrored ? -1.0f : 1.0f});
    }
}

void Mesh::RecomputeBounds()
{
    if (vertices.empty()) {
        bounds = {};
        return;
    }
    // Starts from a vertex rather than from zero, or the box of a mesh far from the origin would
    // reach back to it.
    Vector3 min = vertices.front();
    Vector3 max = min;
    for (const Vector3 vertex : vertices) {
        min = Min(min, vertex);
        max = Max(max, vertex);
    }
    bounds = Box::FromMinMax(min, max);
}

void Mesh::Describe(TypeDescription<Mesh>& type)
{
    // Lists no fields of its own, so vertices and triangles aren't stored through it.
    type.Is<DataAsset>();
}

} // namespace Engine
