/*
 * Fills the caller's lists with a flat disc in the local XZ plane. Vertices are laid ring by ring
 * from the centre outwards, and the triangles then find them by index, so both loops depend on the
 * same order. Positions stay local while texture coordinates use the world place, so moving the
 * transform calls for a new build.
 */
#include "content/ground/CircleMeshBuilder.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace Code::Client::Quarlow {

namespace {

constexpr float FullTurn = 2.0f * Engine::Pi;
constexpr float MinSegments = 3.0f;
constexpr float MaxSegments = 512.0f;
constexpr float MaxRings = 256.0f;

} // namespace

void CircleMeshBuilder::BuildCircleMesh(float radius, float maxSegmentLength, const Transform& transform,
    std::vector<Vector3>& vertices, std::vector<Vector2>& uvs, std::vector<uint32_t>& triangles)
{
    vertices.clear();
    uvs.clear();
    triangles.clear();
    const Engine::Matrix4& toWorld = transform.LocalToWorld();
    const auto add = [&](Vector3 vertex) {
        const Vector3 place = toWorld.TransformPoint(vertex);
        vertices.push_back(vertex);
        uvs.push_back({place.x, place.z});
    };
    // Written as a negation so that NaN ends here too. The result is one vertex at the origin and
    // no triangles.
    if (!(radius > 0.0f)) {
        add({});
        return;
    }

    // A radius of 0.5 with a length of 0.5 gives 6.28, so 7 segments, and 1 ring: 16 vertices in
    // all.
    const auto segments =
        static_cast<uint32_t>(std::clamp(std::ceil(FullTurn * radius / maxSegmentLength), MinSegments, MaxSegments));
    const auto rings = static_cast<uint32_t>(std::clamp(std::ceil(radius / maxSegmentLength), 1.0f, MaxRings));
    const uint32_t verticesPerRing = segments + 1; // The first and the last one meet.
    const float angleStep = FullTurn / static_cast<float>(segments);
    const float ringStep = radius / static_cast<float>(rings);
    for (uint32_t ring = 0; ring <= rings; ++ring) {
        const float distance = static_cast<float>(ring) * ringStep;
        for (uint32_t i = 0; i < verticesPerRing; ++i) {
            const float angle = static_cast<float>(i) * angleStep;
            add({distance * std::cos(angle), 0.0f, distance * std::sin(angle)});
        }
    }
    for (uint32_t ring = 0; ring < rings; ++ring) {
        for (uint32_t i = 0; i < segments; ++i) {
            const uint32_t inner = ring * verticesPerRing + i;
            const uint32_t outer = inner + verticesPerRing;
            // Ring 0 lies wholly in the centre, so the second triangle has no area there.
            triangles.insert(triangles.end(), {inner, outer + 1, outer, inner, inner + 1, outer + 1});
        }
    }
}

} // namespace Code::Client::Quarlow
