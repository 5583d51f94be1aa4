#include "level/hole/WallSliding.h"

#include "engine/math/Numbers.h"

#include <algorithm>

namespace Client::Quarlow {

namespace {

constexpr float FreeAngle = 50.0f; // degrees between way and wall up to which nothing slows the hole down
constexpr float LeastSpeed = 0.2f; // part that is left straight into a wall
constexpr float LongestApproach = 0.9f; // part of the way to a wall that one step may take

/// The walls of a level run along the axes, so points of one wall share a coordinate.
bool AreOnOneWall(Vector3 a, Vector3 b)
{
    return Engine::Approximately(a.x, b.x) || Engine::Approximately(a.z, b.z);
}

/// A box right before the hole is touched at exactly one of the hole's own coordinates.
bool IsRightBefore(Vector3 contact, Vector3 position)
{
    return contact.x == position.x || contact.z == position.z;
}

/// Several boxes may make one wall. The one right before the hole stands for all of it: the others are touched aslant,
/// as if they made a corner with it.
bool IsStoodFor(Vector3 contact, Vector3 position, const std::vector<Vector3>& contacts)
{
    return !IsRightBefore(contact, position) && std::ranges::any_of(contacts, [&](Vector3 other) {
        return IsRightBefore(other, position) && AreOnOneWall(other, contact);
    });
}

Vector3 WayTo(Vector3 contact, Vector3 position)
{
    return {contact.x - position.x, 0.0f, contact.z - position.z};
}

Vector3 Slide(Vector3 position, Vector3 way, const std::vector<Vector3>& contacts)
{
    const Vector3 direction = way.Normalized();
    std::vector<Vector3> ahead;
    Vector3 along;
    float steepest = 0.0f;
    for (const Vector3 contact : contacts) {
        const Vector3 toWall = WayTo(contact, position).Normalized();
        // A contact right at the middle has no direction; it would hold the hole for ever.
        if (toWall == Vector3::Zero || Dot(direction, toWall) < 0.0f || IsStoodFor(contact, position, contacts))
            continue;
        if (std::any_of(ahead.begin(), ahead.end(), [&](Vector3 other) { return !AreOnOneWall(contact, other); }))
            return Vector3::Zero;
        ahead.push_back(contact);

        const bool leansLeft = direction.z * toWall.x - direction.x * toWall.z >= 0.0f;
        const Vector3 wall = leansLeft ? Vector3{-toWall.z, 0.0f, toWall.x} : Vector3{toWall.z, 0.0f, -toWall.x};
        along += wall;
        const float angle = AngleBetween(direction, wall);
        steepest = std::max(steepest, std::min(angle, 180.0f - angle));
    }
    if (ahead.empty())
        return way;
    const float speed = steepest > FreeAngle ? Engine::Clamp01(1.0f - steepest / 90.0f + LeastSpeed) : 1.0f;
    return along.Normalized() * (way.Length() * speed);
}

} // namespace

Vector3 SlideAlongWalls(Vector3 position, Vector3 way, const std::vector<Vector3>& contacts)
{
    const Vector3 left = Slide(position, way, contacts);
    const bool leadsIntoAWall = std::ranges::any_of(contacts, [&](Vector3 contact) {
        const Vector3 toWall = WayTo(contact, position);
        return Dot(left, toWall.Normalized()) > LongestApproach * toWall.Length();
    });
    return leadsIntoAWall ? Vector3::Zero : left;
}

} // namespace Client::Quarlow
