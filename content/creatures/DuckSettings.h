#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace Client {

/// How ducks behave. Distances count from the hole's edge; a flight is longer than the hole's radius by a length
/// between the two search radii.
class DuckSettings final : public Engine::DataAsset {
public:
    float speed = 5.0f; // units per second
    float rotationSpeed = 270.0f; // degrees per second
    /// A smaller hole only annoys it.
    int holeSizeLevelRequired = 3;

    float featherEffectDelay = 0.5f; // seconds
    float collectDuration = 1.0f; // seconds
    /// Share of the way to the hole's middle, and height in the world, while it is swallowed.
    Engine::Curve collectCurve;
    Engine::Curve collectionDownCurve;
    /// Degrees by which it turns while it is swallowed.
    Vector3 collectionRotation;

    float stressedDistance = 4.0f;
    float collectionDistance = -0.15f;
    float scaredMinSearchRadius = 1.0f;
    float scaredMaxSearchRadius = 5.0f;
    /// Degrees: the whole cone in which it looks for a way out first.
    float scaredMaxFleeAngle = 90.0f;
    float scaredDistance = 3.0f;
    float annoyedMinSearchRadius = 1.5f;
    float annoyedMaxSearchRadius = 2.5f;
    float annoyedDistance = 0.5f;

    // On water.
    float bobAngleSpeed = 1.0f; // radians per second
    float bobMoveSpeed = 1.0f; // radians per second
    float bobMoveMagnitude = 1.0f;
    float bobAngleMagnitude = 1.0f; // degrees

    float Speed() const { return speed; }
    float RotationSpeed() const { return rotationSpeed; }
    int HoleSizeLevelRequired() const { return holeSizeLevelRequired; }
    float FeatherEffectDelay() const { return featherEffectDelay; }
    float CollectDuration() const { return collectDuration; }
    const Engine::Curve& CollectCurve() const { return collectCurve; }
    const Engine::Curve& CollectionDownCurve() const { return collectionDownCurve; }
    Vector3 CollectionRotation() const { return collectionRotation; }
    float StressedDistance() const { return stressedDistance; }
    float CollectionDistance() const { return collectionDistance; }
    float ScaredMinSearchRadius() const { return scaredMinSearchRadius; }
    float ScaredMaxSearchRadius() const { return scaredMaxSearchRadius; }
    float ScaredMaxFleeAngle() const { return scaredMaxFleeAngle; }
    float ScaredDistance() const { return scaredDistance; }
    float AnnoyedMinSearchRadius() const { return annoyedMinSearchRadius; }
    float AnnoyedMaxSearchRadius() const { return annoyedMaxSearchRadius; }
    float AnnoyedDistance() const { return annoyedDistance; }
    float BobAngleSpeed() const { return bobAngleSpeed; }
    float BobMoveSpeed() const { return bobMoveSpeed; }
    float BobMoveMagnitude() const { return bobMoveMagnitude; }
    float BobAngleMagnitude() const { return bobAngleMagnitude; }

    static void Describe(TypeDescription<DuckSettings>& type);
};

} // namespace Client
