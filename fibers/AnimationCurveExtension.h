#pragma once

#include "engine/math/Curve.h"

class AnimationCurveExtension {
public:
    /// The time of the last key; 0 without keys.
    static float Duration(const Engine::Curve& curve) { return curve.LastTime(); }
    /// At `t` of its duration.
    static float EvaluateNormalized(const Engine::Curve& curve, float t) { return curve.Evaluate(Duration(curve) * t); }
};
