#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client {

/// Walks its object along a path and turns it to where it goes. Holds it on the ground, also when it stands.
class CharacterMotor final : public Component {
public:
    /// A point of the path that is nearer than this counts as reached.
    static constexpr float DISTANCE_TO_TARGET_THRESHOLD = 0.1f;

    /// Units per second.
    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }
    /// Degrees per second.
    float RotationSpeed() const { return rotationSpeed; }
    void SetRotationSpeed(float value) { rotationSpeed = value; }
    bool HasArrived() const { return hasArrived; }
    void SetHasArrived(bool value) { hasArrived = value; }

    /// The first point is where the path begins; it heads for the second.
    void UpdatePath(std::vector<Vector3> newPathPositions);

    /// The end of its path, or where it stands.
    Vector3 Destination() const;

    void Update() override;

    static void Describe(TypeDescription<CharacterMotor>& type);

private:
    /// Passes the points that are reached. On the ground.
    Vector3 NextTarget(Vector3 position);

    float speed = 0.0f;
    float rotationSpeed = 0.0f;
    std::vector<Vector3> pathPositions;
    size_t currentTargetIndex = 0;
    bool hasArrived = false;
};

} // namespace Client
