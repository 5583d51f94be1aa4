/*
 * Puts the shape together from five quads, one in the middle and one along each side, and a fan of
 * triangles in each corner. Parts share no vertices: 4 segments a corner make 20 + 4 * 6 = 44 of
 * them. All triangles run clockwise as seen with x to the right and z up.
 */
#include "content/ground/RoundedRectMeshBuilder.h"

#include "engine/math/Numbers.h"

#include <cmath>

namespace Code::Client::Quarlow {

void RoundedRectMeshBuilder::BuildRoundedRectMesh(Vector2 size, float cornerRadius, int cornerSegments,
    std::vector<Vector3>& vertices, std::vector<Vector2>& uvs, std::vector<uint32_t>& triangles)
{
    vertices.clear();
    uvs.clear();
    triangles.clear();
    const Vector2 half = size * 0.5f;
    // A size of 4 by 2 with radius 0.5 gives half = {2, 1} and inner = {1.5, 0.5}.
    const Vector2 inner = half - Vector2{cornerRadius, cornerRadius}; // to the middles of the round corners
    const auto add = [&](Vector2 vertex) {
        vertices.push_back({vertex.x, 0.0f, vertex.y});
        uvs.push_back(vertex + half);
        return static_cast<uint32_t>(vertices.size() - 1);
    };
    const auto addQuad = [&](Vector2 bottomLeft, Vector2 topLeft, Vector2 topRight, Vector2 bottomRight) {
        const uint32_t first = add(bottomLeft);
        add(topLeft);
        add(topRight);
        add(bottomRight);
        triangles.insert(triangles.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
    };

    addQuad({-inner.x, -inner.y}, {-inner.x, inner.y}, {inner.x, inner.y}, {inner.x, -inner.y});
    addQuad({-inner.x, -half.y}, {-inner.x, -inner.y}, {inner.x, -inner.y}, {inner.x, -half.y});
    addQuad({-inner.x, inner.y}, {-inner.x, half.y}, {inner.x, half.y}, {inner.x, inner.y});
    // The side strips start at their top right corner instead of the bottom left, which still runs
    // clockwise.
    addQuad({-inner.x, inner.y}, {-inner.x, -inner.y}, {-half.x, -inner.y}, {-half.x, inner.y});
    addQuad({half.x, inner.y}, {half.x, -inner.y}, {inner.x, -inner.y}, {inner.x, inner.y});

    const auto addCorner = [&](Vector2 middle, float startAngle) {
        const uint32_t center = add(middle);
        for (int i = 0; i <= cornerSegments; ++i) {
            // Without segments the loop runs once and adds no triangle; the test avoids dividing
            // by 0.
            const float part = cornerSegments > 0 ? static_cast<float>(i) / static_cast<float>(cornerSegments) : 0.0f;
            const float angle = (part * 90.0f + startAngle) * Engine::DegreesToRadians;
            const uint32_t current = add(middle + Vector2{std::cos(angle), std::sin(angle)} * cornerRadius);
            // Angles grow anticlockwise, so the newer vertex comes before the older one.
            if (i > 0)
                triangles.insert(triangles.end(), {center, current, current - 1});
        }
    };
    addCorner({-inner.x, -inner.y}, 180.0f);
    addCorner({-inner.x, inner.y}, 90.0f);
    addCorner({inner.x, inner.y}, 0.0f);
    addCorner({inner.x, -inner.y}, 270.0f);
}

} // namespace Code::Client::Quarlow
