#pragma once

#include "engine/math/Vector3.h"

namespace KorvaneModules::RuntimeTools {

/// Curves from one point to another; `t` runs from 0 to 1 and is not held to it.
class Bezier {
public:
    static Engine::Vector3 BezierInterpolation(Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2, float t);
    static Engine::Vector3 BezierInterpolation(
        Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2, Engine::Vector3 p3, float t);

    static Engine::Vector3 CalculateBezierPoint(
        Engine::Vector3 from, Engine::Vector3 to, Engine::Vector3 controlA, float t);
    static Engine::Vector3 CalculateBezierPoint(
        Engine::Vector3 from, Engine::Vector3 to, Engine::Vector3 controlA, Engine::Vector3 controlB, float t);
    /// Bent sideways by `weight`; the sign of `direction` picks the side.
    static Engine::Vector3 CalculateBezierPoint(
        Engine::Vector3 from, Engine::Vector3 to, float weight, float direction, float t);
    /// What bends such a curve: at right angles to the line between the ends, in the plane of the screen.
    static Engine::Vector3 GetPerpendicularControlPoint(
        Engine::Vector3 from, Engine::Vector3 to, float weight, float direction);
};

} // namespace KorvaneModules::RuntimeTools
