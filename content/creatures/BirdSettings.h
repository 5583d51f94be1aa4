#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Code::Client::Quarlow {

/// How birds behave, and how ducklings go down. Radii count from the hole's edge.
class BirdSettings final : public Engine::DataAsset {
public:
    float collectDuration = 1.0f; // seconds
    /// Share of the way to the hole's middle, and height in the world, while it is swallowed.
    Engine::Curve collectCurve;
    Engine::Curve downCurve;
    /// Degrees by which it turns while it is swallowed.
    Vector3 rotation;
    /// Within this it is swallowed.
    float graceRadius = 0.0f;
    float alertRadius = 1.0f;
    float featherEffectDelay = 0.0f; // seconds
    /// As a part of the next pose's length.
    float animationTransitionTime = 0.1f;
    /// Units per second, by the seconds of the fall.
    Engine::Curve fallSpeedCurve;

    // Files may hold these; they have no effect.
    Engine::Curve scaleCurve;
    float angleFromHole = 0.0f;
    float stretch = 0.0f;
    float rollVariation = 0.0f;

    static void Describe(TypeDescription<BirdSettings>& type);
};

} // namespace Code::Client::Quarlow
