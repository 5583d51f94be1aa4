/*
 * Builds, combines and blends rotations held as unit quaternions, and turns them back into angles.
 * The vector part is the axis times the sine of half the angle, and w is the cosine of that half.
 * q and -q therefore stand for the same rotation, which AngleBetween and Slerp take into account.
 * Most formulas here hold only for length 1, so results that may drift are normalised.
 */
#include "engine/math/Quaternion.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

Quaternion Quaternion::Euler(Vector3 degrees)
{
    // The rightmost factor acts first: z, then x, then y. EulerAngles undoes exactly this order,
    // so both must change together.
    return AngleAxis(degrees.y, Vector3::Up) * AngleAxis(degrees.x, Vector3::Right)
        * AngleAxis(degrees.z, Vector3::Forward);
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis)
{
    const float half = degrees * DegreesToRadians * 0.5f;
    // Half the angle, because a quaternion acts on a vector twice: 90 degrees about y gives y and
    // w of about 0.7071 each.
    const Vector3 scaled = axis.Normalized() * std::sin(half);
    return {scaled.x, scaled.y, scaled.z, std::cos(half)};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up)
{
    const Vector3 z = forward.Normalized();
    if (z.SquaredLength() == 0.0f)
        return Identity;
    // x is square to both `up` and z, and y below to z and x. Swapping the factors of either
    // product would mirror the axes.
    Vector3 x = Cross(up, z).Normalized();
    if (x.SquaredLength() == 0.0f) // Straight along `up`: any right-hand side will do, but always the same.
        x = FromTo(Vector3::Forward, z) * Vector3::Right;
    const Vector3 y = Cross(z, x);

    // From the rotation matrix with the columns x, y, z; the largest part first keeps precision.
    const float trace = x.x + y.y + z.z;
    // The trace plus 1 is four times w squared, so `s` is 4w. Here it is above 2, and the
    // divisions are well behaved.
    if (trace > 0.0f) {
        const float s = std::sqrt(trace + 1.0f) * 2.0f;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, 0.25f * s};
    }
    // w may be near zero from here on, so the largest diagonal entry picks the largest of x, y and
    // z, and `s` is four times that part.
    if (x.x > y.y && x.x > z.z) {
        const float s = std::sqrt(1.0f + x.x - y.y - z.z) * 2.0f;
        return {0.25f * s, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1.0f + y.y - x.x - z.z) * 2.0f;
        return {(y.x + x.y) / s, 0.25f * s, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1.0f + z.z - x.x - y.y) * 2.0f;
    return {(z.x + x.z) / s, (z.y + y.z) / s, 0.25f * s, (x.y - y.x) / s};
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to)
{
    const Vector3 a = from.Normalized();
    const Vector3 b = to.Normalized();
    const float cosine = Dot(a, b);
    // For nearly opposite directions the cross product and 1 + cosine both vanish. A half turn
    // about an axis square to `a` does the job; Right replaces Up when `a` runs nearly along y.
    if (cosine < -0.99999f) {
        const Vector3 axis = Cross(a, std::abs(a.y) < 0.9f ? Vector3::Up : Vector3::Right);
        return AngleAxis(180.0f, axis);
    }
    const Vector3 axis = Cross(a, b);
    // The cross product has length sin, and with 1 + cos as w this is the half-angle quaternion
    // times a common factor, which normalising removes. No arc function is needed.
    return Quaternion{axis.x, axis.y, axis.z, 1.0f + cosine}.Normalized();
}

Vector3 Quaternion::EulerAngles() const
{
    // Double precision keeps angles near straight up and down apart.
    const double qx = x, qy = y, qz = z, qw = w;
    // These three are where the rotation takes +z; `level` is the length of its horizontal part.
    const double forwardX = 2.0 * (qx * qz + qw * qy);
    const double forwardY = 2.0 * (qy * qz - qw * qx);
    const double forwardZ = 1.0 - 2.0 * (qx * qx + qy * qy);
    const double level = std::hypot(forwardX, forwardZ);
    const auto degrees = [](double sine, double cosine) {
        return static_cast<float>(std::atan2(sine, cosine) * 180.0 / std::numbers::pi);
    };
    Vector3 angles;
    // A positive turn about x tips forward down, hence the minus. As `level` is never negative, x
    // lies in -90..90 before wrapping, so -30 comes out as 330.
    angles.x = degrees(-forwardY, level);
    if (level > 1e-6) {
        angles.y = degrees(forwardX, forwardZ);
        // Both terms carry the cosine of x as a factor; it is positive here and drops out of the
        // arc tangent.
        angles.z = degrees(2.0 * (qx * qy + qw * qz), 1.0 - 2.0 * (qx * qx + qz * qz));
    } else { // Looking straight up or down: all turning goes to y.
        // y and z now turn about the same line, so only their combination is known; z stays 0.
        angles.y = degrees(2.0 * (qw * qy - qx * qz), 1.0 - 2.0 * (qy * qy + qz * qz));
    }
    for (float* angle : {&angles.x, &angles.y, &angles.z}) {
        *angle = Repeat(*angle, 360.0f);
        // Repeat can round a tiny negative angle up to 360 itself, which would break the half-open
        // range.
        if (*angle >= 360.0f)
            *angle = 0.0f;
    }
    return angles;
}

Quaternion Quaternion::Normalized() const
{
    const float length = std::sqrt(Dot(*this, *this));
    // Length zero has no direction and gives the identity; not-a-number fails the test too.
    return length > 0.0f ? Quaternion{x / length, y / length, z / length, w / length} : Identity;
}

Quaternion operator*(Quaternion a, Quaternion b)
{
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
        a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(Quaternion rotation, Vector3 vector)
{
    const Vector3 axis = {rotation.x, rotation.y, rotation.z};
    // Gives the same as rotation * vector * inverse with two cross products; it holds for unit
    // length only.
    const Vector3 twice = Cross(axis, vector) * 2.0f;
    return vector + twice * rotation.w + Cross(axis, twice);
}

bool operator==(Quaternion a, Quaternion b)
{
    // The sign counts, unlike in AngleBetween: q and -q compare as different. Unit quaternions of
    // like sign are equal up to about 0.16 degrees.
    return Dot(a, b) > 1.0f - 1e-6f;
}

float Dot(Quaternion a, Quaternion b)
{
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

float AngleBetween(Quaternion a, Quaternion b)
{
    // The absolute value treats q and -q alike, and the cap keeps rounding above 1 from giving
    // acos not-a-number. The dot is the cosine of half the angle, hence the doubling below.
    const float cosine = std::min(std::abs(Dot(a, b)), 1.0f);
    return cosine > 1.0f - 1e-6f ? 0.0f : std::acos(cosine) * 2.0f * RadiansToDegrees;
}

Quaternion Slerp(Quaternion from, Quaternion to, float factor)
{
    factor = Clamp01(factor);
    float cosine = Dot(from, to);
    // A negative dot means the long way round; flipping `to` keeps its rotation and takes the
    // short way.
    if (cosine < 0.0f) {
        to = {-to.x, -to.y, -to.z, -to.w};
        cosine = -cosine;
    }
    float fromWeight = 1.0f - factor;
    float toWeight = factor;
    // Close together, the sine nears zero and the division would lose precision. The plain weights
    // serve there, and the final normalising restores the length.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine);
        fromWeight = std::sin(fromWeight * angle) / std::sin(angle);
        toWeight = std::sin(toWeight * angle) / std::sin(angle);
    }
    return Quaternion{from.x * fromWeight + to.x * toWeight, from.y * fromWeight + to.y * toWeight,
        from.z * fromWeight + to.z * toWeight, from.w * fromWeight + to.w * toWeight}
        .Normalized();
}

Quaternion RotateTowards(Quaternion current, Quaternion target, float degrees)
{
    const float angle = AngleBetween(current, target);
    // With `degrees` at 0 or more, an angle of 0 returns here and never divides. At 90 degrees
    // apart, a step of 30 blends by a third.
    return angle <= degrees ? target : Slerp(current, target, degrees / angle);
}

} // namespace Engine
