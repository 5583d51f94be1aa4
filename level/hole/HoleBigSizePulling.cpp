/*
 * Pulls down the bodies that linger in the hole's trigger and frees those that are stuck. The
 * trigger's callbacks fill `pullingObjects`, and each `Step` adds to the time and way of its
 * entries. `IsStuck` judges by these, by `restedSeconds` and by the element's shape. The layers
 * excluded from a stuck body are not given back in this class.
 */
#include "level/hole/HoleBigSizePulling.h"

#include "content/props/WaterAreaFloater.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Client::Quarlow {

namespace {

/// Part of the hole's width: what is narrower is held up by other things, not by the ring.
constexpr float NarrowestStuck = 0.9f;
constexpr float StuckSpeed = 0.2f; // up or down, at most
// Units. A plug hangs in the hole at least so deep, and goes along with it or has sunk about half.
constexpr float PlugDepth = 0.5f;
constexpr float PlugWay = 3.0f;
constexpr float HalfSunk = 0.1f; // the middle's height

} // namespace

void HoleBigSizePulling::Step()
{
    const float way =
        Engine::Distance(GetTransform().Position(), std::exchange(lastPosition, GetTransform().Position()));
    // The slightest movement of the hole starts the rest anew.
    restedSeconds = way > 0.0f ? 0.0f : restedSeconds + Engine::Clock::FrameTime();
    for (BodiesInside::Entry& entry : pullingObjects.Current()) {
        if (entry.seconds >= startPullAfterSeconds) {
            // With the default values, a body that has been inside for 1.25 seconds has a share of
            // 0.5 and is pulled with 12.5. If it sinks at 0.4 units a second, 5 * 0.4 = 2 is
            // added. A rising body gets nothing extra.
            const float share = Engine::InverseLerp(startPullAfterSeconds, maxPullAfterSeconds, entry.seconds);
            const float sinking = Engine::Clamp01(-entry.body->Velocity().y);
            PullDown(*entry.body, GetTransform().Position(),
                Engine::Lerp(minimumPullVelocity, maximumPullDownVelocity, share)
                    + yDrivenPullAccelerationDelta * sinking);
        }
        if (IsStuck(entry)) {
            Engine::Scene::Destroy(entry.body->GetSceneObject().Find<WaterAreaFloater>()); // It would bring it back up.
            entry.body->SetExcludedLayers(Engine::Layers::Mask("Default") | Engine::Layers::Mask("GroundCollider"));
        }
        // Counted after use, so a body has 0 seconds in its first step.
        entry.seconds += Engine::Clock::FrameTime();
        entry.way += way;
    }
}

bool HoleBigSizePulling::IsStuck(const BodiesInside::Entry& entry) const
{
    // Hole and body must both have waited. If the hole has rested for 5 seconds but the body came
    // in 0.2 seconds ago, 0.2 counts.
    const bool hasRested = std::min(restedSeconds, entry.seconds) >= letThroughAfterSeconds;
    const bool mayBePlug = entry.seconds >= unplugAfterSeconds;
    if ((!hasRested && !mayBePlug) || std::abs(entry.body->Velocity().y) > StuckSpeed)
        return false;
    const Handle<KorvaneModules::Quarlow::Element> element =
        entry.body->GetSceneObject().Find<KorvaneModules::Quarlow::Element>();
    const float diameter = GetTransform().WorldScale().x;
    // In a hole 2 units wide, an element narrower than 1.8 is left alone.
    if (!element || element->XZBoundingCircle().radius * 2.0f < diameter * NarrowestStuck)
        return false;
    const Engine::Box box = element->LocalBounds().Transformed(element->GetTransform().LocalToWorld());
    const Vector3 way = box.center - GetTransform().Position();
    // Negative when the middle lies outside the opening.
    const float room = diameter * 0.5f - std::hypot(way.x, way.z); // between its middle and the ring
    const Vector3 extents = element->LocalBounds().extents;
    // The element fits through the hole and its narrower side fits beside the ring. In a hole 2
    // wide, with the middle 0.3 off the centre, the room is 0.7: half a side of 0.6 passes, 0.8
    // doesn't.
    if (hasRested && element->SmallestHole() <= diameter && std::min(extents.x, extents.z) <= room)
        return true; // Further aside it stands on the ground.
    // No test of size here, as a plug may be too big for the hole. Its middle must be over the
    // opening, though, and its bottom deep enough.
    return mayBePlug && room > 0.0f && box.Min().y < -PlugDepth && (entry.way > PlugWay || box.center.y < HalfSunk);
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
        .Stored<&HoleBigSizePulling::letThroughAfterSeconds>("letThroughAfterSeconds")
        .Stored<&HoleBigSizePulling::unplugAfterSeconds>("unplugAfterSeconds")
        .Stored<&HoleBigSizePulling::yDrivenPullAccelerationDelta>("yDrivenPullAccelerationDelta")
        .Stored<&HoleBigSizePulling::minimumPullVelocity>("minimumPullVelocity")
        .Stored<&HoleBigSizePulling::maximumPullDownVelocity>("maximumPullDownVelocity");
}

} // namespace Client::Quarlow
