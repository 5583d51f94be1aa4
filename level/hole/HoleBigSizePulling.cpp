#include "level/hole/HoleBigSizePulling.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

void HoleBigSizePulling::Step()
{
    for (BodiesInside::Entry& entry : pullingObjects.Current()) {
        if (entry.seconds >= startPullAfterSeconds) {
            const float share = Engine::InverseLerp(startPullAfterSeconds, maxPullAfterSeconds, entry.seconds);
            const float sinking = Engine::Clamp01(-entry.body->Velocity().y);
            PullDown(*entry.body, GetTransform().Position(),
                Engine::Lerp(minimumPullVelocity, maximumPullDownVelocity, share)
                    + yDrivenPullAccelerationDelta * sinking);
        }
        entry.seconds += Engine::Clock::FrameTime();
    }
}

void HoleBigSizePulling::TriggerEntered(Engine::Collider& other)
{
    pullingObjects.Enter(other);
}

void HoleBigSizePulling::TriggerLeft(Engine::Collider& other)
{
    pullingObjects.Leave(other);
}

void HoleBigSizePulling::Describe(TypeDescription<HoleBigSizePulling>& type)
{
    type.Is<Component>()
        .Stored<&HoleBigSizePulling::startPullAfterSeconds>("startPullAfterSeconds")
        .Stored<&HoleBigSizePulling::maxPullAfterSeconds>("maxPullAfterSeconds")
        .Stored<&HoleBigSizePulling::yDrivenPullAccelerationDelta>("yDrivenPullAccelerationDelta")
        .Stored<&HoleBigSizePulling::minimumPullVelocity>("minimumPullVelocity")
        .Stored<&HoleBigSizePulling::maximumPullDownVelocity>("maximumPullDownVelocity");
}

} // namespace Client::Quarlow
