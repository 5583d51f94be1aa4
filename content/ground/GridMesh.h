#pragma once

#include "engine/scene/Component.h"
#include "level/records/Coord.h"

#include <array>
#include <cstdint>
#include <vector>

namespace Client::Meshes {

/// Gives its mesh drawer a block on every cell, with walls only where there is no neighbour.
class GridMesh final : public Component {
public:
    using Coord = KorvaneModules::Quarlow::Coord;

    /// A mesh while it is put together.
    struct Geometry {
        std::vector<Vector3> verts;
        std::vector<uint32_t> tris;
        std::vector<Vector2> uvs;
        std::vector<Vector3> normals;
    };

    /// Something special for the cells that it is valid for.
    class MeshGridGenerator {
    public:
        virtual ~MeshGridGenerator() = default;
        virtual bool IsValid(Coord cell, const OrderedSet<Coord>& neighbours) const = 0;
        virtual void AddToMesh(Vector3 basePos, float cellSize, float blockHeight, Geometry& geometry) const = 0;
    };
    /// Knows the cells in a straight side that faces the camera; it adds nothing to them.
    class SouthSideGenerator final : public MeshGridGenerator {
    public:
        bool IsValid(Coord cell, const OrderedSet<Coord>& neighbours) const override;
        void AddToMesh(Vector3 basePos, float cellSize, float blockHeight, Geometry& geometry) const override { }
    };

    /// All occupied cells in X,Z.  Y (height) is constant here, but you can swap in per-cell heights.
    std::vector<Coord> cells;
    float cellSize = 1.0f;
    float blockHeight = 1.0f;
    // Of the two corners below.
    float cornerRadius = 0.5f;
    int cornerSegments = 6;
    bool buildWithTop = false;

    static const std::vector<const MeshGridGenerator*>& Generators();

    /// A new mesh each time.
    void BuildMesh(const std::vector<Coord>& gridCells, bool withTop);
    /// The two ways round a quad whose first vertex is `count`.
    static std::array<uint32_t, 6> GetEastWestTriangles(uint32_t count);
    static std::array<uint32_t, 6> GetNorthSouthTriangles(uint32_t count);
    /// A bent strip of wall, between angles in radians. Without segments there is none.
    void AddRoundedCorner(Vector3 center, float startAngle, float endAngle, float height, Geometry& geometry) const;
    /// The same, facing its centre.
    void AddInnerRoundedCorner(
        Vector3 center, float startAngle, float endAngle, float height, Geometry& geometry) const;

    void Start() override { BuildMesh(cells, buildWithTop); }

    static void Describe(TypeDescription<GridMesh>& type);

private:
    enum class Facing { Outwards, Inwards };
    void AddCorner(
        Vector3 center, float startAngle, float endAngle, float height, Facing facing, Geometry& geometry) const;
};

} // namespace Client::Meshes
