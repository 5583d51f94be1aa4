#pragma once

#include "engine/scene/Component.h"
#include "level/hole/BodiesInside.h"

namespace Client::Quarlow {

/// Sits on a trigger of the hole and pulls down what hangs in the opening: the harder, the longer it has been there.
/// What the ring holds up all the same, it lets through in the end.
class HoleBigSizePulling final : public Component {
public:
    float startPullAfterSeconds = 0.5f;
    float maxPullAfterSeconds = 2.0f;
    /// Added for a body that sinks at 1 unit a second or faster.
    float yDrivenPullAccelerationDelta = 5.0f;
    // Accelerations at those two times.
    float minimumPullVelocity = 0.0f;
    float maximumPullDownVelocity = 25.0f;

    /// The ring lets through what lies across it though it fits, once the hole has rested so long,
    float letThroughAfterSeconds = 0.6f;
    /// and what doesn't fit but has plugged the hole for this time.
    float unplugAfterSeconds = 2.5f;

    void Step() override;
    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

    static void Describe(TypeDescription<HoleBigSizePulling>& type);

private:
    bool IsStuck(const BodiesInside::Entry& entry) const;

    BodiesInside pullingObjects;
    Vector3 lastPosition;
    float restedSeconds = 0.0f;
};

} // namespace Client::Quarlow
