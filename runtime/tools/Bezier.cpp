#include "runtime/tools/Bezier.h"

namespace KorvaneModules::RuntimeTools {

using Engine::Vector3;

Vector3 Bezier::BezierInterpolation(Vector3 p0, Vector3 p1, Vector3 p2, float t)
{
    const float rest = 1.0f - t;
    return rest * rest * p0 + 2.0f * rest * t * p1 + t * t * p2;
}

Vector3 Bezier::BezierInterpolation(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
{
    const float rest = 1.0f - t;
    return rest * rest * rest * p0 + 3.0f * rest * rest * t * p1 + 3.0f * rest * t * t * p2 + t * t * t * p3;
}

Vector3 Bezier::CalculateBezierPoint(Vector3 from, Vector3 to, Vector3 controlA, float t)
{
    return BezierInterpolation(from, controlA, to, t);
}

Vector3 Bezier::CalculateBezierPoint(Vector3 from, Vector3 to, Vector3 controlA, Vector3 controlB, float t)
{
    return BezierInterpolation(from, controlA, controlB, to, t);
}

Vector3 Bezier::CalculateBezierPoint(Vector3 from, Vector3 to, float weight, float direction, float t)
{
    const Vector3 bend = GetPerpendicularControlPoint(from, to, weight, direction);
    return BezierInterpolation(from, from + bend, to + bend, to, t);
}

Vector3 Bezier::GetPerpendicularControlPoint(Vector3 from, Vector3 to, float weight, float direction)
{
    return Cross((to - from).Normalized(), Vector3::Forward).Normalized() * weight * direction;
}

} // namespace KorvaneModules::RuntimeTools
