/*
 * Cuts triangles down to what lies inside a chain of nested masks. The constructor turns the
 * outline of each mask into edges in the world, all in one list, since a point is visible only if
 * it is inside every one of them. `Hides` is the cheap test for a whole rectangle, and `Cut` trims
 * geometry edge by edge. At most one sprite is kept for the shader, with the matrix that
 * `PictureCoordinate` uses.
 */
#include "engine/ui/internal/MaskCut.h"

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "engine/ui/internal/Outline.h"
#include "engine/ui/internal/Working.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

/// Round corners are cut as finely as if a pixel were this many canvas units.
constexpr float CornerPixelSize = 3.0f;

UiVertex Between(const UiVertex& from, const UiVertex& to, float part)
{
    // Everything is interpolated linearly, as across the triangle itself, so a cut doesn't change
    // how the rest looks.
    return {Lerp(from.position, to.position, part), Lerp(from.color, to.color, part),
        Lerp(from.textureCoordinate, to.textureCoordinate, part), Lerp(from.edge, to.edge, part)};
}

} // namespace

MaskCut::MaskCut(const DrawingOrder::Masks& masks)
{
    for (const DrawingOrder::Masks* one = &masks; one; one = one->outer)
        Add(*one->innermost);
}

void MaskCut::Add(const Mask& mask)
{
    const Rect rect = mask.GetUiRect().GetRect();
    const Matrix4& placement = mask.GetUiRect().LocalToWorld();
    const auto* const image = Working<Image>(mask.GetSceneObject());
    const bool hasSprite = image && image->GetSprite();

    const Outline outline = Outline::RoundRect(rect, image && !hasSprite ? image->cornerRadius : 0.0f, CornerPixelSize);
    const std::vector<Vector2>& points = outline.Points();
    // Taken from the transformed axes, so that `inwards` points into the mask even when the
    // placement mirrors it. Its length isn't 1, so `Side` is good for signs and ratios, not for
    // distances.
    const Vector3 facing =
        Cross(placement.TransformDirection(Vector3::Right), placement.TransformDirection(Vector3::Up));
    for (size_t i = 0; i < points.size(); ++i) {
        const Vector2 along = points[(i + 1) % points.size()] - points[i];
        edges.push_back({placement.TransformPoint({points[i].x, points[i].y, 0.0f}),
            Cross(facing, placement.TransformDirection({along.x, along.y, 0.0f}))});
    }

    // The chain is walked from the innermost mask outwards, so the innermost sprite wins. Outer
    // ones cut only with their rectangles.
    if (!hasSprite || picture)
        return;
    picture = image->GetTexture().Get();
    const auto over = [](const Rect& r) {
        return Matrix4::Placement({r.x, r.y, 0.0f}, Quaternion(), {r.width, r.height, 1.0f});
    };
    // From the world to the unit square of the mask, then into the sprite's part of the texture:
    // the centre of the mask meets the centre of `TextureRect`.
    worldToPicture = over(image->GetSprite()->TextureRect()) * (placement * over(rect)).Inverse();
}

Vector2 MaskCut::PictureCoordinate(Vector3 worldPoint) const
{
    const Vector3 point = worldToPicture.TransformPoint(worldPoint);
    return {point.x, point.y};
}

bool MaskCut::Hides(const Rect& bounds, const Matrix4& placement) const
{
    const std::array corners = {placement.TransformPoint({bounds.XMin(), bounds.YMin(), 0.0f}),
        placement.TransformPoint({bounds.XMin(), bounds.YMax(), 0.0f}),
        placement.TransformPoint({bounds.XMax(), bounds.YMax(), 0.0f}),
        placement.TransformPoint({bounds.XMax(), bounds.YMin(), 0.0f})};
    // One edge must have all corners on or beyond it. False therefore doesn't promise that
    // something is visible, for instance near a corner of the mask. An edge without length gives 0
    // for every point, so a mask without width or height hides everything.
    return std::ranges::any_of(edges, [&corners](const Edge& edge) {
        return std::ranges::all_of(corners, [&edge](Vector3 corner) { return edge.Side(corner) <= 0.0f; });
    });
}

void MaskCut::Cut(UiGeometry& geometry) const
{
    for (const Edge& edge : edges) {
        const auto isOutside = [&edge](const UiVertex& vertex) { return edge.Side(vertex.position) < 0.0f; };
        if (std::ranges::any_of(geometry.vertices, isOutside))
            CutAt(edge, geometry);
    }
}

void MaskCut::CutAt(const Edge& edge, UiGeometry& geometry)
{
    const std::vector<uint32_t> whole = std::exchange(geometry.indices, {});
    for (size_t first = 0; first + 2 < whole.size(); first += 3) {
        // What an edge leaves of a triangle has four corners at most.
        std::array<uint32_t, 4> left = {};
        size_t count = 0;
        for (size_t i = 0; i < 3; ++i) {
            // Copies, because `push_back` below may move the vertices.
            const UiVertex from = geometry.vertices[whole[first + i]];
            const UiVertex to = geometry.vertices[whole[first + (i + 1) % 3]];
            const float sideOfFrom = edge.Side(from.position);
            const float sideOfTo = edge.Side(to.position);
            if (sideOfFrom >= 0.0f)
                left[count++] = whole[first + i];
            if ((sideOfFrom >= 0.0f) != (sideOfTo >= 0.0f)) {
                left[count++] = static_cast<uint32_t>(geometry.vertices.size());
                // The signs differ, so the divisor isn't 0. Sides of 1 and -3 put the new corner a
                // quarter of the way along.
                geometry.vertices.push_back(Between(from, to, sideOfFrom / (sideOfFrom - sideOfTo)));
            }
        }
        // A fan that keeps the winding: four corners give 0, 1, 2 and 0, 2, 3, and fewer than
        // three give nothing. Vertices that were cut off stay in the list without an index.
        for (size_t i = 2; i < count; ++i)
            geometry.indices.insert(geometry.indices.end(), {left[0], left[i - 1], left[i]});
    }
}

} // namespace Engine
