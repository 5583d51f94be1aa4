#pragma once

#include "engine/math/Quaternion.h"

#include <vector>

/// Smooth curves through points.
class SplineBuilder {
public:
    struct SplineSample {
        Engine::Vector3 position;
        /// Looks back along the curve.
        Engine::Quaternion rotation;
    };

    /// From the first point on, `linearSpacing` or a little more apart; the last point is never reached. None for fewer
    /// than two points, and for no spacing.
    static std::vector<SplineSample> CalculateSplinePointsLinear(
        const std::vector<Engine::Vector3>& controlPoints, float linearSpacing);
    /// From p1 at t = 0 to p2 at t = 1.
    static Engine::Vector3 CatmullRom(
        Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2, Engine::Vector3 p3, float t);
    static Engine::Vector3 CatmullRomTangent(
        Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2, Engine::Vector3 p3, float t);
};
