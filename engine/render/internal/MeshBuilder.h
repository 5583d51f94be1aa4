#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

#include <cstdint>
#include <vector>

namespace Engine {

class Mesh;

/// Puts rounded shapes together into one mesh. Every shape stands round its own origin and is placed by the matrix that
/// is handed in with it; its colour runs from `bottom` to `top` over its own height.
class MeshBuilder {
public:
    struct Paint {
        Color bottom;
        Color top;
        /// Round shapes only: so many stripes of another colour from end to end.
        int stripes = 0;
        Color stripe;
    };

    /// How finely edges are rounded: 0 sharp, 1 one slanted face, more for real rounding.
    void AddBox(const Matrix4& placement, Vector3 size, float bevel, int steps, Paint paint);
    /// Turns an outline round the y axis. `outline` holds radius and height from the bottom up; its corners are rounded
    /// by `bevel` in so many steps and stay sharp where the line turns by more than `sharpDegrees`.
    void AddLathe(const Matrix4& placement, const std::vector<Vector2>& outline, float bevel, int steps, int segments,
        float sharpDegrees, Paint paint);
    void AddEllipsoid(const Matrix4& placement, Vector3 size, int segments, Paint paint);
    /// A round stick along a path; the radius runs from `startRadius` to `endRadius`.
    void AddTube(const Matrix4& placement, const std::vector<Vector3>& path, float startRadius, float endRadius,
        int segments, Paint paint);

    size_t TriangleCount() const { return indices.size() / 3; }
    /// Hands over everything added so far.
    Ref<Mesh> Build();

private:
    struct OutlinePoint {
        Vector2 position;
        Vector2 normal;
        bool startsStrip; // not joined to the point before
    };
    static std::vector<Vector2> Rounded(const std::vector<Vector2>& outline, float bevel, int steps);
    static std::vector<OutlinePoint> WithNormals(const std::vector<Vector2>& outline, float sharpDegrees);

    /// Colours and places what was added since `firstVertex`; a placement that mirrors turns the triangles round.
    void Finish(size_t firstVertex, size_t firstIndex, const Matrix4& placement, Paint paint);
    uint32_t Add(Vector3 position, Vector3 normal);
    /// Joins corners that are given in order round the visible side; triangles without area are left out.
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c);
    void AddQuad(uint32_t a, uint32_t b, uint32_t c, uint32_t d);

    std::vector<Vector3> positions;
    std::vector<Vector3> normals;
    std::vector<Color> colors;
    std::vector<bool> inStripe;
    std::vector<uint32_t> indices;
};

} // namespace Engine
