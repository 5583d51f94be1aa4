#pragma once

#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <vector>

namespace Engine {

class Mesh;

/// What differs between the copies of a mesh that are drawn in one call.
struct MeshInstance {
    std::array<float, 12> rows; // of the placement
    std::array<uint8_t, 4> tint;

    static MeshInstance From(const Matrix4& placement, Color tint);
};

/// A mesh on the graphics card.
class GpuMesh {
public:
    /// Brings it up to date first.
    static const GpuMesh& Of(const Mesh& mesh);
    ~GpuMesh();
    GpuMesh(const GpuMesh&) = delete;

    /// Draws one sub-mesh once for each instance, from `first` on in the bound array buffer of instances.
    void Draw(int subMesh, size_t first, size_t count) const;
    size_t TriangleCount(int subMesh) const { return ranges[static_cast<size_t>(subMesh)].count / 3; }

private:
    struct Range {
        size_t first;
        size_t count;
    };

    GpuMesh();
    void Upload(const Mesh& mesh);

    uint32_t context;
    std::optional<uint32_t> revision; // of the mesh, as last uploaded
    unsigned vertexArray = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
    bool wideIndices = false;
    std::vector<Range> ranges;
};

} // namespace Engine
