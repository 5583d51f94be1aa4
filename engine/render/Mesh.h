#pragma once

#include "engine/math/Box.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/math/Vector4.h"
#include "engine/resources/DataAsset.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace Engine {

class GpuMesh;

enum class Primitive { Cube, Sphere, Capsule, Cylinder, Quad, Plane };

/// Triangles with colours. The visible side of a triangle (a, b, c) is the one that cross(b - a, c - a) points to.
class Mesh final : public DataAsset {
public:
    Mesh();
    ~Mesh() override;

    /// Built in; cylinder: radius 0.5, height 2. The same object each time.
    static Ref<Mesh> Of(Primitive primitive);

    const std::vector<Vector3>& Vertices() const { return vertices; }
    const std::vector<Vector3>& Normals() const { return normals; }
    /// Where the texture's x runs along the surface; w is -1 where the picture is mirrored. No shader reads them.
    const std::vector<Vector4>& Tangents() const { return tangents; }
    const std::vector<Color>& Colors() const { return colors; }
    const std::vector<Vector2>& TextureCoordinates() const { return textureCoordinates; }
    int SubMeshCount() const { return static_cast<int>(triangles.size()); }
    const std::vector<uint32_t>& Triangles(int subMesh = 0) const { return triangles.at(static_cast<size_t>(subMesh)); }

    /// Also sets the bounds, and empties sub-meshes that point beyond the new ones. Normals, colours and texture
    /// coordinates are as many as the vertices, or none.
    void SetVertices(std::vector<Vector3> values);
    void SetNormals(std::vector<Vector3> values);
    void SetColors(std::vector<Color> values);
    void SetTextureCoordinates(std::vector<Vector2> values);
    /// Three indices a triangle; one that points beyond the vertices is refused.
    void SetTriangles(std::vector<uint32_t> indices, int subMesh = 0);
    void Clear();

    void RecomputeNormals();
    /// There are none without normals and texture coordinates.
    void RecomputeTangents();
    void RecomputeBounds();
    const Box& Bounds() const { return bounds; }
    void SetBounds(const Box& value);

    /// For meshes that are written again every few frames.
    void MarkOftenChanged() { oftenChanged = true; }
    /// Another one after each change, and no two meshes ever have the same.
    uint32_t Revision() const { return revision; }

    /// The next coarser form, drawn when the mesh is small on the screen; or none.
    Ref<Mesh> coarser;

    static void Describe(TypeDescription<Mesh>& type);

private:
    friend class GpuMesh;
    void MarkChanged();

    std::vector<Vector3> vertices;
    std::vector<Vector3> normals;
    std::vector<Vector4> tangents;
    std::vector<Color> colors;
    std::vector<Vector2> textureCoordinates;
    std::vector<std::vector<uint32_t>> triangles = {{}};
    Box bounds;
    bool oftenChanged = false;
    uint32_t revision = 0;
    mutable std::unique_ptr<GpuMesh> onCard;
};

} // namespace Engine
