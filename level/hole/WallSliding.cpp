#include "level/hole/WallSliding.h"

#include "engine/math/Numbers.h"

#include <algorithm>

namespace Client::Quarlow {

namespace {

constexpr float FreeAngle = 50.0f; // degrees between way and wall up to which nothing slows the hole down
constexpr float LeastSpeed = 0.2f; // part that is left straight into a wall

/// The walls of a level run along the axes, so points of one wall share a coordinate.
bool AreOnOneWall(Vector3 a, Vector3 b)
{
    return Engine::Approximately(a.x, b.x) || Engine::Approximately(a.z, b.z);
}

} // namespace

Vector3 SlideAlongWalls(Vector3 position, Vector3 way, const std::vector<Vector3>& contacts)
{
    const Vector3 direction = way.Normalized();
    std::vector<Vector3> ahead;
    Vector3 along;
    float steepest = 0.0f;
    for (const Vector3 contact : contacts) {
        const Vector3 toWall = Vector3{contact.x - position.x, 0.0f, contact.z - position.z}.Normalized();
        // A contact right at the middle has no direction; it would hold the hole for ever.
        if (toWall == Vector3::Zero || Dot(direction, toWall) < 0.0f)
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

} // namespace Client::Quarlow
