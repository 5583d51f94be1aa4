#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Client::StateMachine {

/// How frogs leap.
class FrogFleeStateSettings final : public Engine::DataAsset {
public:
    /// A leap is longer than the hole's radius by a length between these two.
    float minSearchRadius = 0.0f;
    float maxSearchRadius = 0.0f;
    float fleeDuration = 0.0f; // seconds
    /// Degrees: the whole cone ahead in which it looks for a place first.
    float maxFleeAngle = 0.0f;

    // All by the progress of the leap, 0..1.
    Engine::Curve fleeYPositionCurve; // height above its start
    Engine::Curve fleeXRotationCurve; // degrees, nose down
    Engine::Curve travelCurve; // share of the way
    Engine::Curve travelScaleCurve; // factor

    float MinSearchRadius() const { return minSearchRadius; }
    float MaxSearchRadius() const { return maxSearchRadius; }
    float FleeDuration() const { return fleeDuration; }
    float MaxFleeAngle() const { return maxFleeAngle; }
    const Engine::Curve& FleeYPositionCurve() const { return fleeYPositionCurve; }
    const Engine::Curve& FleeXRotationCurve() const { return fleeXRotationCurve; }
    const Engine::Curve& TravelCurve() const { return travelCurve; }
    const Engine::Curve& TravelScaleCurve() const { return travelScaleCurve; }

    static void Describe(TypeDescription<FrogFleeStateSettings>& type);
};

} // namespace Client::StateMachine
