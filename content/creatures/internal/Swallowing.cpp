/*
 * Draws a creature into the hole, sheds its feathers if there are any, then counts and destroys
 * it. `BeSwallowed` runs the movement, side by side with the feathers when some are set, and calls
 * `Collect` once that has ended. The level's services are reached through the creature, so it has
 * to live until then.
 */
#include "content/creatures/internal/Swallowing.h"

#include "engine/render/Particles.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "fibers/AnimationCurveExtension.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"
#include "level/hole/IHole.h"
#include "level/world/IWorld.h"

namespace Creatures {

using ::Code::Client::Quarlow::ElementComponent;
using Engine::Handle;
using Engine::Quaternion;
using Engine::Vector3;

namespace {

// Not a coroutine itself: the start pose is read at the call, and the lambda keeps its own copies,
// that of `how` included.
Fibers::Routine Sink(Handle<ElementComponent> creature, const Swallowing& how)
{
    const Vector3 start = creature->GetTransform().Position();
    const Quaternion startRotation = creature->GetTransform().Rotation();
    return FiberAnimation::Animate(how.duration, [=](float time) {
        const float share = AnimationCurveExtension::EvaluateNormalized(how.collectCurve, time);
        // The hole is asked for its place in each step while the start stays fixed, so a share of
        // 1 meets the hole even if it has moved. The blended height is replaced by the curve's.
        Vector3 position = Lerp(start, creature->Services().Hole().WorldPosition(), share);
        position.y = AnimationCurveExtension::EvaluateNormalized(how.downCurve, time);
        creature->GetTransform().SetPositionAndRotation(
            position, startRotation * Quaternion::Euler(how.rotation * time));
    });
}

Fibers::Routine LoseFeathers(Handle<ElementComponent> creature, Engine::Ref<Engine::Particles> feathers, float delay)
{
    co_yield FiberHelper::Wait(delay);
    // Below the world, so that a level that ends takes them along. Else they remove themselves.
    Engine::Particles& effect =
        Engine::Scene::Copy(feathers, &creature->Services().World().WorldRoot().GetSceneObject());
    effect.GetTransform().SetPositionAndRotation(creature->Services().Hole().WorldPosition(), Quaternion::Identity);
    effect.Play();
}

} // namespace

void Collect(ElementComponent& creature)
{
    // Counted first, because the element is reached through the creature.
    creature.Services().World().CollectElement(creature.GetElement());
    Engine::Scene::Destroy(creature.GetSceneObject());
}

Fibers::Routine BeSwallowed(Handle<ElementComponent> creature, Swallowing how)
{
    if (how.feathers)
        co_yield FiberHelper::RunParallel(Sink(creature, how), LoseFeathers(creature, how.feathers, how.featherDelay));
    else
        co_yield Sink(creature, how);
    Collect(*creature);
}

} // namespace Creatures
