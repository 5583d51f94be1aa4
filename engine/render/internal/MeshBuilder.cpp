/*
 * Turns boxes, lathed outlines, balls and tubes into corners and triangles that together make one
 * mesh. A shape notes how long the shared arrays are, adds its corners round its own origin, joins
 * them, and then lets `Finish` colour and place just that stretch. Joining has to come before
 * `Finish`, because triangles are turned by positions and normals that aren't placed yet. An
 * ellipsoid is a lathe whose normals are replaced afterwards. `Build` moves everything into the
 * mesh and leaves the builder empty.
 */
#include "engine/render/internal/MeshBuilder.h"

#include "engine/math/Numbers.h"
#include "engine/render/Mesh.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace Engine {

uint32_t MeshBuilder::Add(Vector3 position, Vector3 normal)
{
    positions.push_back(position);
    normals.push_back(normal);
    inStripe.push_back(false);
    return static_cast<uint32_t>(positions.size() - 1);
}

void MeshBuilder::AddTriangle(uint32_t a, uint32_t b, uint32_t c)
{
    // The length of this vector is twice the area, its direction tells which way round the corners
    // run. Rings that shrink to a point on a lathe's axis lose their empty triangles here, so
    // callers needn't treat the poles apart.
    const Vector3 face = Cross(positions[b] - positions[a], positions[c] - positions[a]);
    if (face.SquaredLength() < 1e-14f)
        return;
    // The normals know which side is outside.
    if (Dot(face, normals[a] + normals[b] + normals[c]) < 0.0f)
        std::swap(b, c);
    indices.insert(indices.end(), {a, b, c});
}

void MeshBuilder::AddQuad(uint32_t a, uint32_t b, uint32_t c, uint32_t d)
{
    AddTriangle(a, b, c);
    AddTriangle(a, c, d);
}

// Has to run exactly once for each stretch of corners: it appends one colour per corner, and a
// second run would place them twice.
void MeshBuilder::Finish(size_t firstVertex, size_t firstIndex, const Matrix4& placement, Paint paint)
{
    float lowest = 1e30f;
    float highest = -1e30f;
    for (size_t i = firstVertex; i < positions.size(); ++i) {
        lowest = std::min(lowest, positions[i].y);
        highest = std::max(highest, positions[i].y);
    }
    const Vector3 x = placement.TransformDirection(Vector3::Right);
    const Vector3 y = placement.TransformDirection(Vector3::Up);
    const Vector3 z = placement.TransformDirection(Vector3::Forward);
    const float mirror = Dot(Cross(x, y), z) < 0.0f ? -1.0f : 1.0f;
    for (size_t i = firstVertex; i < positions.size(); ++i) {
        // Read before the corner is placed below, so the colours follow the shape's own y axis
        // even when it lies on its side.
        const Color own = Lerp(paint.bottom, paint.top, InverseLerp(lowest, highest, positions[i].y));
        colors.push_back(inStripe[i] ? paint.stripe : own);
        const Vector3 normal = normals[i];
        // The cross products keep a normal at right angles to its surface when the axes are
        // stretched unevenly. With x doubled, (1, 1, 0) becomes (1, 2, 0) before it is normalized;
        // the plain matrix would give (2, 1, 0). `mirror` takes back the sign that a mirroring
        // placement brings in.
        normals[i] = ((Cross(y, z) * normal.x + Cross(z, x) * normal.y + Cross(x, y) * normal.z) * mirror).Normalized();
        positions[i] = placement.TransformPoint(positions[i]);
    }
    // Mirroring reverses the way round of the triangles; exchanging two corners restores it, from
    // `firstIndex` on, so that earlier shapes stay as they are.
    if (mirror < 0.0f) {
        for (size_t i = firstIndex; i + 2 < indices.size(); i += 3)
            std::swap(indices[i + 1], indices[i + 2]);
    }
}

// Sharp boxes and those with one slanted face take a short way with 24 corners. Rounder ones get a
// grid for each side, and as that needs two steps or more, `steps - 1` is never zero there.
void MeshBuilder::AddBox(const Matrix4& placement, Vector3 size, float bevel, int steps, Paint paint)
{
    const size_t firstVertex = positions.size();
    const size_t firstIndex = indices.size();
    const Vector3 half = size * 0.5f;
    // At most half the thinnest side: a size of (2, 0.2, 2) with a bevel of 0.3 gets a radius of
    // 0.1, and `inner` becomes (0.9, 0, 0.9).
    const float radius = std::min({bevel, half.x, half.y, half.z});
    const bool isSharp = steps <= 0 || radius <= 0.0f;
    const Vector3 inner = isSharp ? half : half - Vector3::One * radius;

    const auto axis = [](int i, float length) {
        return Vector3{i == 0 ? length : 0.0f, i == 1 ? length : 0.0f, i == 2 ? length : 0.0f};
    };
    const auto part = [](Vector3 v, int i) { return i == 0 ? v.x : i == 1 ? v.y : v.z; };

    if (steps <= 1 || isSharp) {
        // One face for each side; between them, slanted faces that take over the sides' normals and so look round.
        std::array<std::array<uint32_t, 8>, 3> corners{}; // by axis of the normal, then by the corner's signs
        for (int a = 0; a < 3; ++a) {
            // The bits of `corner` are the signs along x, y and z, so 5 is (+, -, +). Each corner
            // exists three times, once with the normal of each side that meets there.
            for (int corner = 0; corner < 8; ++corner) {
                const Vector3 signs = {corner & 1 ? 1.0f : -1.0f, corner & 2 ? 1.0f : -1.0f, corner & 4 ? 1.0f : -1.0f};
                const Vector3 normal = axis(a, part(signs, a));
                const Vector3 place = inner * signs;
                corners[a][corner] = Add(isSharp ? place : place + normal * radius, normal);
            }
        }
        for (int a = 0; a < 3; ++a) {
            const int u = 1 << (a + 1) % 3;
            const int v = 1 << (a + 2) % 3;
            // `u` and `v` are the bits of the other two axes, so the four numbers go once round
            // the side: 1, 3, 7, 5 for the positive x side.
            for (const int side : {0, 1 << a}) {
                const auto& ring = corners[a];
                AddQuad(ring[side], ring[side | u], ring[side | u | v], ring[side | v]);
            }
            if (isSharp)
                continue;
            // The edges along this axis lie between the sides of the other two.
            const int b = (a + 1) % 3;
            const int c = (a + 2) % 3;
            const int along = 1 << a;
            for (const int edge : {0, u, v, u | v})
                AddQuad(corners[b][edge], corners[b][edge | along], corners[c][edge | along], corners[c][edge]);
        }
        if (!isSharp) {
            for (int corner = 0; corner < 8; ++corner)
                AddTriangle(corners[0][corner], corners[1][corner], corners[2][corner]);
        }
        Finish(firstVertex, firstIndex, placement, paint);
        return;
    }

    // Each side reaches half-way round its edges, where it meets its neighbour.
    std::vector<std::pair<float, float>> lines; // tangent of the angle, and which end of the flat part
    // Equal steps of angle up to 45 degrees, as slopes to be added to the side's axis. Two steps
    // give -1, 0, 0, 1, and the flat part lies between the two zeros, which differ only in their
    // end.
    for (int i = steps - 1; i >= 0; --i)
        lines.emplace_back(-std::tan(Pi * 0.25f * static_cast<float>(i) / static_cast<float>(steps - 1)), -1.0f);
    for (int i = 0; i < steps; ++i)
        lines.emplace_back(std::tan(Pi * 0.25f * static_cast<float>(i) / static_cast<float>(steps - 1)), 1.0f);
    const auto count = static_cast<uint32_t>(lines.size());
    for (int a = 0; a < 3; ++a) {
        for (const float side : {-1.0f, 1.0f}) {
            const auto first = static_cast<uint32_t>(positions.size());
            for (const auto& [uSlope, uEnd] : lines) {
                for (const auto& [vSlope, vEnd] : lines) {
                    // At slope 1 the normal leans equally towards the neighbouring side, whose
                    // outermost line therefore has the same places and normals, and no seam shows.
                    const Vector3 normal =
                        (axis(a, side) + axis((a + 1) % 3, uSlope) + axis((a + 2) % 3, vSlope)).Normalized();
                    const Vector3 signs = axis(a, side) + axis((a + 1) % 3, uEnd) + axis((a + 2) % 3, vEnd);
                    Add(inner * signs + normal * radius, normal);
                }
            }
            for (uint32_t u = 0; u + 1 < count; ++u) {
                for (uint32_t v = 0; v + 1 < count; ++v) {
                    const uint32_t corner = first + u * count + v;
                    AddQuad(corner, corner + 1, corner + count + 1, corner + count);
                }
            }
        }
    }
    Finish(firstVertex, firstIndex, placement, paint);
}

std::vector<Vector2> MeshBuilder::Rounded(const std::vector<Vector2>& outline, float bevel, int steps)
{
    if (bevel <= 0.0f || steps <= 0)
        return outline;
    std::vector<Vector2> rounded;
    for (size_t i = 0; i < outline.size(); ++i) {
        const Vector2 corner = outline[i];
        const bool isEnd = i == 0 || i + 1 == outline.size();
        if (isEnd) {
            rounded.push_back(corner);
            continue;
        }
        const Vector2 before = outline[i - 1] - corner;
        const Vector2 after = outline[i + 1] - corner;
        // At most 45 hundredths of either line, so that the curves at both ends of a line never
        // meet.
        const float reach = std::min({bevel, before.Length() * 0.45f, after.Length() * 0.45f});
        if (AngleBetween(-before, after) < 15.0f) {
            rounded.push_back(corner);
            continue;
        }
        const Vector2 start = corner + before.Normalized() * reach;
        const Vector2 end = corner + after.Normalized() * reach;
        // One step gives only `start` and `end`, a slanted cut; two add a middle point from a
        // quarter of `start`, half of `corner` and a quarter of `end`.
        for (int step = 0; step <= steps; ++step) {
            // A curve that leaves and reaches the lines along their direction.
            const float t = static_cast<float>(step) / static_cast<float>(steps);
            rounded.push_back(start * ((1 - t) * (1 - t)) + corner * (2 * t * (1 - t)) + end * (t * t));
        }
    }
    return rounded;
}

// At a sharp turn the point is given out twice, once with each normal, and the second begins a new
// strip, so the light breaks at the edge. Elsewhere one shared normal smooths the bend.
std::vector<MeshBuilder::OutlinePoint> MeshBuilder::WithNormals(const std::vector<Vector2>& outline, float sharpDegrees)
{
    // From the bottom up the outside lies to the right of the line.
    const auto normalOf = [&](size_t i) {
        // A line straight up, (0, 1), gets the normal (1, 0), away from the axis.
        const Vector2 along = (outline[i + 1] - outline[i]).Normalized();
        return Vector2{along.y, -along.x};
    };
    std::vector<OutlinePoint> points;
    for (size_t i = 0; i < outline.size(); ++i) {
        if (i == 0 || i + 1 == outline.size()) {
            Vector2 normal = normalOf(i == 0 ? 0 : i - 1);
            // The surface is flat where it crosses the axis.
            if (outline[i].x < 1e-5f && std::abs(normal.y) > 0.3f)
                normal = {0.0f, normal.y < 0.0f ? -1.0f : 1.0f};
            points.push_back({outline[i], normal, i == 0});
            continue;
        }
        const Vector2 before = normalOf(i - 1);
        const Vector2 after = normalOf(i);
        if (AngleBetween(before, after) > sharpDegrees) {
            points.push_back({outline[i], before, false});
            points.push_back({outline[i], after, true});
        } else {
            // A short slanted piece between two long ones takes over their normals: it looks round.
            const float lengthBefore = (outline[i] - outline[i - 1]).Length();
            const float lengthAfter = (outline[i + 1] - outline[i]).Length();
            points.push_back({outline[i], (before * lengthBefore + after * lengthAfter).Normalized(), false});
        }
    }
    return points;
}

void MeshBuilder::AddLathe(const Matrix4& placement, const std::vector<Vector2>& outline, float bevel, int steps,
    int segments, float sharpDegrees, Paint paint)
{
    if (outline.size() < 2)
        return;
    const size_t firstVertex = positions.size();
    const size_t firstIndex = indices.size();
    // Rounding comes first: its smaller turns can then stay below `sharpDegrees` and be smoothed.
    const std::vector<OutlinePoint> points = WithNormals(Rounded(outline, bevel, steps), sharpDegrees);
    // Stripes begin and end between two segments, so these have corners of their own.
    const bool hasStripes = paint.stripes > 0;
    // Segments for each stripe and each gap, rounded to the nearest whole number. With 32 segments
    // and 5 stripes this is 37 / 10 = 3, so 30 segments are drawn.
    const int perStripe = hasStripes ? std::max((segments + paint.stripes) / (paint.stripes * 2), 1) : 0;
    if (hasStripes)
        segments = perStripe * paint.stripes * 2;
    uint32_t previous = 0;
    for (const OutlinePoint& point : points) {
        const auto ring = static_cast<uint32_t>(positions.size());
        const auto addCorner = [&](int i) {
            // The remainder gives the last corner exactly the angle of the first, so the ring
            // closes without a crack.
            const float angle = 2.0f * Pi * static_cast<float>(i % segments) / static_cast<float>(segments);
            const Vector3 outwards = {std::cos(angle), 0.0f, std::sin(angle)};
            Add(outwards * point.position.x + Vector3::Up * point.position.y,
                outwards * point.normal.x + Vector3::Up * point.normal.y);
        };
        for (int i = 0; i < segments; ++i) {
            addCorner(i);
            if (!hasStripes)
                continue;
            addCorner(i + 1);
            if (i / perStripe % 2 == 1)
                inStripe[inStripe.size() - 1] = inStripe[inStripe.size() - 2] = true;
        }
        if (!hasStripes)
            addCorner(segments);
        // The first point begins a strip, so `previous` is a real ring before it is used. With
        // stripes a ring holds two corners for each segment, hence the doubled index.
        if (!point.startsStrip) {
            for (uint32_t i = 0; i < static_cast<uint32_t>(segments); ++i) {
                const uint32_t corner = hasStripes ? i * 2 : i;
                AddQuad(previous + corner, previous + corner + 1, ring + corner + 1, ring + corner);
            }
        }
        previous = ring;
    }
    Finish(firstVertex, firstIndex, placement, paint);
}

void MeshBuilder::AddEllipsoid(const Matrix4& placement, Vector3 size, int segments, Paint paint)
{
    const int rings = std::max(segments / 2, 3);
    std::vector<Vector2> outline;
    for (int i = 0; i <= rings; ++i) {
        const float angle = Pi * static_cast<float>(i) / static_cast<float>(rings);
        outline.push_back({std::sin(angle) * 0.5f, -std::cos(angle) * 0.5f});
    }
    // In floating point the sine of pi isn't quite 0, so both ends are put on the axis by hand.
    outline.front().x = 0.0f;
    outline.back().x = 0.0f;
    const Matrix4 stretched = placement * Matrix4::Placement(Vector3::Zero, Quaternion::Identity, size);
    const size_t firstVertex = positions.size();
    AddLathe(stretched, outline, 0.0f, 0, segments, 180.0f, paint);
    // The exact normals of a ball are smoother than those of its rings.
    const Vector3 x = stretched.TransformDirection(Vector3::Right);
    const Vector3 y = stretched.TransformDirection(Vector3::Up);
    const Vector3 z = stretched.TransformDirection(Vector3::Forward);
    const float mirror = Dot(Cross(x, y), z) < 0.0f ? -1.0f : 1.0f;
    const Matrix4 back = stretched.Inverse();
    // On the unstretched ball a point's place is also the direction of its normal. It is then
    // carried over just as `Finish` carries normals, as the corners are already placed.
    for (size_t i = firstVertex; i < positions.size(); ++i) {
        const Vector3 own = back.TransformPoint(positions[i]);
        normals[i] = ((Cross(y, z) * own.x + Cross(z, x) * own.y + Cross(x, y) * own.z) * mirror).Normalized();
    }
}

void MeshBuilder::AddTube(const Matrix4& placement, const std::vector<Vector3>& path, float startRadius,
    float endRadius, int segments, Paint paint)
{
    if (path.size() < 2)
        return;
    const size_t firstVertex = positions.size();
    const size_t firstIndex = indices.size();
    const auto ringLength = static_cast<uint32_t>(segments) + 1;
    // The start must not run along the path: for a nearly upright beginning, hardly anything of
    // `Up` would be left once the part along the path is taken away.
    Vector3 side = std::abs((path[1] - path[0]).Normalized().y) > 0.9f ? Vector3::Right : Vector3::Up;
    for (size_t i = 0; i < path.size(); ++i) {
        const Vector3 along = (path[std::min(i + 1, path.size() - 1)] - path[i == 0 ? 0 : i - 1]).Normalized();
        // Carried on from ring to ring, so that the tube doesn't twist.
        side = (side - along * Dot(side, along)).Normalized();
        const Vector3 other = Cross(along, side);
        const float radius = Lerp(startRadius, endRadius, static_cast<float>(i) / static_cast<float>(path.size() - 1));
        const auto ring = static_cast<uint32_t>(positions.size());
        for (int s = 0; s <= segments; ++s) {
            const float angle = 2.0f * Pi * static_cast<float>(s % segments) / static_cast<float>(segments);
            const Vector3 outwards = side * std::cos(angle) + other * std::sin(angle);
            Add(path[i] + outwards * radius, outwards);
        }
        // Counts on the ring before lying directly ahead of this one. The first flat end comes
        // between them, which is why its ring is added once more below.
        for (uint32_t s = 0; i > 0 && s + 1 < ringLength; ++s)
            AddQuad(ring - ringLength + s, ring - ringLength + s + 1, ring + s + 1, ring + s);
        if (i == 0 || i + 1 == path.size()) {
            // A flat end.
            const Vector3 normal = i == 0 ? -along : along;
            const uint32_t middle = Add(path[i], normal);
            const uint32_t rim = middle + 1;
            // The rim gets corners of its own with the flat normal, so the edge stays sharp. `Add`
            // takes its arguments by value, so the arrays may move as they grow.
            for (uint32_t s = 0; s < ringLength; ++s)
                Add(positions[ring + s], normal);
            for (uint32_t s = 0; s + 1 < ringLength; ++s)
                AddTriangle(middle, rim + s, rim + s + 1);
            if (i == 0) {
                // The next ring continues from the side, not from the end's corners.
                for (uint32_t s = 0; s < ringLength; ++s)
                    Add(positions[ring + s], normals[ring + s]);
            }
        }
    }
    Finish(firstVertex, firstIndex, placement, paint);
}

// The reset at the end also clears the stripe flags, which aren't handed to the mesh; left over,
// they would be out of step with the next shape's corners.
Ref<Mesh> MeshBuilder::Build()
{
    const Ref<Mesh> mesh = MakeRef<Mesh>();
    mesh->SetVertices(std::move(positions));
    mesh->SetNormals(std::move(normals));
    mesh->SetColors(std::move(colors));
    mesh->SetTriangles(std::move(indices));
    *this = {};
    return mesh;
}

} // namespace Engine
