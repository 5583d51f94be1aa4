/*
 * Works out which ground an element covers and whether two such areas overlap. A footprint is the
 * part common to a circle and a turned rectangle, so one form serves discs, rectangles and other
 * things. Of picks the measures, ReachAlong gives the extent in one direction, and the remaining
 * tests are built on that reach.
 */
#include "content/authoring/internal/Footprint.h"

#include "content/authoring/utilities/BoundsUtility.h"
#include "content/ground/Resizable.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"

#include <algorithm>
#include <cmath>

namespace LevelEditing {

Footprint Footprint::Of(const Element& element)
{
    const Transform& transform = element.GetTransform();
    const Vector2 middle = BoundsUtility::GetXZ(transform.ToWorld(element.bounds.center));
    const Vector2 right = BoundsUtility::GetXZ(transform.Right());
    if (const auto disc = element.GetSceneObject().Find<ICircleResizable>())
        return Circle(middle, disc->Radius());
    if (const auto rectangle = element.GetSceneObject().Find<IRectangleResizable>()) {
        const Vector2 half = Vector2{rectangle->Width(), rectangle->Depth()} * 0.5f;
        // The circle runs through the corners and so cuts nothing off: half sides of 1.5 and 2
        // give a radius of 2.5.
        return {middle, half.Length(), half, right};
    }
    // Up to a tilt of about 8 degrees the element counts as upright, and its own box is used,
    // turned by `right`.
    if (transform.Up().y > 0.99f)
        return {middle, element.xzBoundingCircle.radius, BoundsUtility::GetXZ(element.bounds.extents), right};
    // It has been laid down.
    const Vector2 half = BoundsUtility::GetXZ(element.bounds.Transformed(transform.LocalToWorld()).extents);
    // This box is already aligned with the world's axes, so `right` keeps its default; turning it
    // again would be wrong.
    return {middle, half.Length(), half};
}

float Footprint::ReachAlong(Vector2 axis) const
{
    // The axis must have length 1. For a circle of radius 1 the square reaches 1.41 along the
    // diagonal, and the minimum brings that back to 1.
    return std::min(radius, half.x * std::abs(Dot(right, axis)) + half.y * std::abs(Dot(Forward(), axis)));
}

bool Footprint::Meets(const Footprint& other) const
{
    const Vector2 way = other.middle - middle;
    if (way.Length() >= radius + other.radius)
        return false;
    // One axis along which the two reaches leave a gap, or just touch, is enough to keep them
    // apart. For rectangles the directions of their sides are the only ones to try.
    return std::ranges::none_of(std::array{right, Forward(), other.right, other.Forward()},
        [&](Vector2 axis) { return std::abs(Dot(way, axis)) >= ReachAlong(axis) + other.ReachAlong(axis); });
}

std::array<Vector2, 4> Footprint::Corners() const
{
    const float x = ReachAlong({1.0f, 0.0f});
    const float z = ReachAlong({0.0f, 1.0f});
    return {middle + Vector2{x, z}, middle + Vector2{x, -z}, middle + Vector2{-x, z}, middle + Vector2{-x, -z}};
}

bool Footprint::IsFencedIn(Vector2 point, float margin) const
{
    const Vector2 way = point - middle;
    return std::abs(way.x) < ReachAlong({1.0f, 0.0f}) + margin && std::abs(way.y) < ReachAlong({0.0f, 1.0f}) + margin;
}

} // namespace LevelEditing
