/*
 * Implements the arithmetic of the two- and three-component vectors. The templates in the unnamed
 * namespace hold the normalizing, stepping and angle code once for both sizes, and the public
 * functions forward to them. `Lerp` clamps its factor and hands over to `LerpFree`, while
 * `RotateTowards` combines `AngleBetween`, `Cross`, a quaternion and `MoveTowards`. Arguments come
 * in by value and no state is kept, so calls need no order.
 */
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr float ShortestToNormalize = 1e-5f;

template <class Vector> Vector NormalizedOrZero(Vector vector)
{
    const float length = vector.Length();
    // A NaN length fails this comparison as well, so it gives the default vector and is not
    // divided by.
    return length > ShortestToNormalize ? vector / length : Vector();
}

template <class Vector> Vector MovedTowards(Vector current, Vector target, float step)
{
    const Vector way = target - current;
    const float distance = way.Length();
    // Arrival returns `target` itself, so repeated steps end exactly there. From (0, 0, 0) to (3,
    // 4, 0) with step 1 the distance is 5 and the result (0.6, 0.8, 0). The test for 0 matters
    // with a negative step, where equal points would otherwise divide 0 by 0.
    return distance <= step || distance == 0.0f ? target : current + way / distance * step;
}

template <class Vector> float DegreesBetween(Vector a, Vector b)
{
    const float lengths = std::sqrt(a.SquaredLength() * b.SquaredLength());
    // Written as a negation so that a NaN product also ends here.
    if (!(lengths >= 1e-15f))
        return 0.0f;
    // Rounding can push the quotient just past 1, for which `acos` would return NaN.
    return std::acos(std::clamp(Dot(a, b) / lengths, -1.0f, 1.0f)) * RadiansToDegrees;
}

} // namespace

float Vector2::Length() const
{
    return std::sqrt(SquaredLength());
}

Vector2 Vector2::Normalized() const
{
    return NormalizedOrZero(*this);
}

float Dot(Vector2 a, Vector2 b)
{
    return a.x * b.x + a.y * b.y;
}

float Distance(Vector2 a, Vector2 b)
{
    return (a - b).Length();
}

Vector2 Lerp(Vector2 from, Vector2 to, float factor)
{
    return LerpFree(from, to, Clamp01(factor));
}

Vector2 LerpFree(Vector2 from, Vector2 to, float factor)
{
    // A factor outside 0 to 1 goes beyond the ends: 2 lands as far past `to` as `from` lies before
    // it.
    return from + (to - from) * factor;
}

Vector2 MoveTowards(Vector2 current, Vector2 target, float step)
{
    return MovedTowards(current, target, step);
}

float AngleBetween(Vector2 a, Vector2 b)
{
    return DegreesBetween(a, b);
}

float Vector3::Length() const
{
    return std::sqrt(SquaredLength());
}

Vector3 Vector3::Normalized() const
{
    return NormalizedOrZero(*this);
}

bool Vector3::IsFinite() const
{
    return std::isfinite(x) && std::isfinite(y) && std::isfinite(z);
}

float Dot(Vector3 a, Vector3 b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z;
}

Vector3 Cross(Vector3 a, Vector3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

float Distance(Vector3 a, Vector3 b)
{
    return (a - b).Length();
}

Vector3 Min(Vector3 a, Vector3 b)
{
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)};
}

Vector3 Max(Vector3 a, Vector3 b)
{
    return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
}

Vector3 Lerp(Vector3 from, Vector3 to, float factor)
{
    return LerpFree(from, to, Clamp01(factor));
}

Vector3 LerpFree(Vector3 from, Vector3 to, float factor)
{
    return from + (to - from) * factor;
}

Vector3 MoveTowards(Vector3 current, Vector3 target, float step)
{
    return MovedTowards(current, target, step);
}

Vector3 RotateTowards(Vector3 current, Vector3 target, float degrees, float lengthStep)
{
    const float length = current.Length();
    const float targetLength = target.Length();
    const float angle = AngleBetween(current, target);
    // Without a direction on both sides there is no axis to turn about, and with next to no angle
    // there is nothing to turn.
    if (length <= ShortestToNormalize || targetLength <= ShortestToNormalize || angle < 1e-4f)
        return MoveTowards(current, target, lengthStep);
    Vector3 axis = Cross(current, target);
    if (axis.SquaredLength() < 1e-12f) // Opposite directions: any way round will do.
        axis = Cross(current, std::abs(current.y) < 0.9f * length ? Vector3::Up : Vector3::Right);
    // Direction and length change separately: the unit vector is turned, by no more than the whole
    // angle, and then scaled. Lengths 2 and 5 with a `lengthStep` of 1 give length 3.
    const Vector3 turned = Quaternion::AngleAxis(std::min(degrees, angle), axis.Normalized()) * (current / length);
    return turned * MoveTowards(length, targetLength, lengthStep);
}

float AngleBetween(Vector3 a, Vector3 b)
{
    return DegreesBetween(a, b);
}

float SignedAngleBetween(Vector3 a, Vector3 b, Vector3 axis)
{
    const float angle = AngleBetween(a, b);
    // From `Right` to `Up` the cross product is (0, 0, 1), so about `Forward` the angle is 90, and
    // -90 with the two swapped. A product of 0 keeps the angle positive.
    return Dot(axis, Cross(a, b)) < 0.0f ? -angle : angle;
}

} // namespace Engine
