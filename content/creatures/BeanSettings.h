#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Client {

/// How beans behave. Radii count from the hole's edge.
class BeanSettings final : public Engine::DataAsset {
public:
    float alertRadius = 3.0f;
    /// Seconds from one pose to the next.
    float transitionTime = 0.1f;
    /// Within this it is swallowed.
    float graceRadius = 0.0f;
    float collectDuration = 0.0f; // seconds
    /// Share of the way to the hole's middle, and height in the world, while it is swallowed.
    Engine::Curve collectCurve;
    Engine::Curve downCurve;
    int holeSizeLevelRequired = 0;

    // Files may hold these; beans don't walk.
    float speed = 4.0f;
    float rotationSpeed = 240.0f;

    float Speed() const { return speed; }
    float RotationSpeed() const { return rotationSpeed; }

    static void Describe(TypeDescription<BeanSettings>& type);
};

} // namespace Client
