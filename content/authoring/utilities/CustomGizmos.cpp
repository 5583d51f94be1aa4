/*
 * Draws circles, rings and cylinders through the engine's overlay calls. Circles are made of
 * lines; a ring gets its own flat mesh, while a cylinder scales the engine's primitive.
 */
#include "content/authoring/utilities/CustomGizmos.h"

#include "engine/math/Numbers.h"
#include "engine/render/Mesh.h"
#include "engine/render/Overlay.h"

#include <cmath>

namespace LevelEditing {

using Engine::Mesh;
using Engine::Overlay;

namespace {

constexpr uint32_t CircleSegments = 32;
constexpr uint32_t RingSegments = 64;

Vector3 OnUnitCircle(uint32_t point, uint32_t segments)
{
    // Point 16 of 64 is a quarter turn and gives (0, 0, 1).
    const float angle = static_cast<float>(point) / static_cast<float>(segments) * Engine::Pi * 2.0f;
    return {std::cos(angle), 0.0f, std::sin(angle)};
}

} // namespace

void CustomGizmos::DrawCircle(Vector3 center, float radius)
{
    for (uint32_t i = 0; i < CircleSegments; ++i) {
        Overlay::Line(
            center + OnUnitCircle(i, CircleSegments) * radius, center + OnUnitCircle(i + 1, CircleSegments) * radius);
    }
}

void CustomGizmos::DrawFilledRing(Vector3 center, float radius, float width)
{
    Overlay::FilledMesh(*MakeFilledRingMesh(radius, width), center);
}

void CustomGizmos::DrawCylinder(Vector3 center, float radius, float height)
{
    // x and z take the full diameter, while height goes in undoubled because it is the reach each
    // way.
    Overlay::FilledMesh(*Mesh::Of(Engine::Primitive::Cylinder), center, {2.0f * radius, height, 2.0f * radius});
}

Ref<Mesh> CustomGizmos::MakeFilledRingMesh(float radius, float width)
{
    std::vector<Vector3> vertices;
    for (const float edge : {radius + width * 0.5f, radius - width * 0.5f}) {
        // One point more than there are segments: the last lies on the first, so the closing quad
        // needs no wrap-around. Vertices 0 to 64 form the outer edge, 65 to 129 the inner.
        for (uint32_t i = 0; i <= RingSegments; ++i)
            vertices.push_back(OnUnitCircle(i, RingSegments) * edge);
    }
    std::vector<uint32_t> triangles;
    for (uint32_t outer = 0; outer < RingSegments; ++outer) {
        const uint32_t inner = outer + RingSegments + 1;
        // Two triangles for each segment: the first quad is 0, 65, 66 and 0, 66, 1.
        triangles.insert(triangles.end(), {outer, inner, inner + 1, outer, inner + 1, outer + 1});
    }

    const auto mesh = MakeRef<Mesh>();
    mesh->SetName("FilledRingMesh");
    mesh->SetVertices(std::move(vertices));
    mesh->SetTriangles(std::move(triangles));
    mesh->RecomputeNormals();
    return mesh;
}

} // namespace LevelEditing
