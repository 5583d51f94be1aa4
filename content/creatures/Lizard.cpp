/*
 * Lets a lizard wait in one pose until the hole comes within the alert distance, then run under a
 * body nearby and wait there in another pose. Start wires this as a cycle between scared and hide,
 * entered from idle, and only the scared state can lead to being swallowed. ScaredLogic picks the
 * cover, then moves and turns the lizard side by side. The count of finished dashes outlives the
 * states and slows each later dash down to a lowest speed.
 */
#include "content/creatures/Lizard.h"

#include "content/creatures/HoleProximity.h"
#include "content/creatures/LizardSettings.h"
#include "content/creatures/internal/OnTheGround.h"
#include "content/creatures/internal/Swallowing.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"
#include "level/hole/IHole.h"
#include "level/world/IWorld.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>

using ::Code::Client::Quarlow::State;
using ::Code::Client::Quarlow::StateMachine;
using Engine::Handle;
using Engine::Vector3;

namespace {

constexpr float CatchDistance = 0.1f; // from the hole's edge
constexpr float TowardsTheHole = 0.5f; // cosine: no hiding place lies within 60 degrees of it
constexpr float HelplessTime = 0.5f; // seconds
constexpr float TurnTime = 0.2f; // seconds
constexpr float ShortestDash = 0.1f;
constexpr float SlowestDash = 0.1f; // units per second
constexpr float FastestDash = 100.0f; // units per second
constexpr float PoseOffset = 0.1f; // part of a pose that is skipped

} // namespace

void Lizard::Start()
{
    const State::StateMethod idle(*this, &Lizard::IdleLogic, "IdleLogic");
    const State::StateMethod hide(*this, &Lizard::HideLogic, "HideLogic");
    const State::StateMethod scared(*this, &Lizard::ScaredLogic, "ScaredLogic");
    const State::StateMethod collect(*this, &Lizard::CollectLogic, "CollectLogic");
    const State::StateCondition inAlertRange(*this, &Lizard::InAlertRange, "InAlertRange");
    const State::StateCondition canCollect(*this, &Lizard::CanCollect, "CanCollect");

    stateMachine.Add(idle).ChangeTo(scared).When(inAlertRange);
    stateMachine.Add(hide).ChangeTo(scared).When(inAlertRange);
    // The alert isn't asked for during a dash, so a hole that is still near doesn't restart it.
    // Once in hide, the lizard is scared again if the hole is in range.
    stateMachine.Add(scared).ChangeTo(collect).When(canCollect).ChangeTo(hide).WhenDone();
    stateMachine.Add(collect);
    stateMachine.Start(idle);
}

bool Lizard::InAlertRange() const
{
    return proximity->IsWithinDistanceOfHole2D(settings->alertDistance);
}

bool Lizard::CanCollect() const
{
    return proximity->IsWithinDistanceOfHole2D(CatchDistance);
}

void Lizard::Show(const std::string& pose)
{
    // No fade: the pose changes at once, a little after its beginning.
    animator->CrossFade(pose, 0.0f, PoseOffset);
}

Fibers::Routine Lizard::IdleLogic()
{
    Show("Idle_loop");
    co_yield StateMachine::WaitForever();
}

Fibers::Routine Lizard::HideLogic()
{
    Show("HidingIdle_loop");
    co_yield StateMachine::WaitForever();
}

Fibers::Routine Lizard::ScaredLogic()
{
    const Vector3 start = GetTransform().Position();
    const Handle<Engine::Body> cover = FindBodyToHideUnder(Services().Hole().WorldPosition(), start);
    // Without cover it stays in its pose and place for half a second, open to being caught, and
    // then goes through hide to try again.
    if (!cover) {
        co_yield FiberHelper::Wait(HelplessTime);
        co_return;
    }
    Show("Run_loop");
    if (const auto element = cover->GetSceneObject().Find<KorvaneModules::Quarlow::PhysicalElement>())
        element->WakeUp();
    // Taken once: if the cover moves during the dash, the lizard still runs to where it stood.
    const Vector3 end = Creatures::OnTheGround(cover->GetTransform().Position());
    debugStart = start;
    debugEnd = end;
    co_yield FiberHelper::RunParallel(FollowPath(start, end), TurnTo((end - start).Normalized()));
}

Handle<Engine::Body> Lizard::FindBodyToHideUnder(Vector3 holePos, Vector3 start) const
{
    const Vector3 toHole = (holePos - start).Normalized();
    const uint32_t things = Engine::Layers::Mask("CollectableObjects");
    const KorvaneModules::Quarlow::IWorld& world = Services().World();
    Handle<Engine::Body> best;
    // Below any distance, so the first body that passes the other tests is taken even if it lies
    // at the hole's middle.
    float furthest = -1.0f;
    for (const Handle<Engine::Collider>& near :
        Engine::Physics::OverlapSphere(start, settings->hideSeekRadius, things)) {
        // Colliders without a body offer no cover. Several may share one body, which does no harm,
        // as only a greater distance replaces the best.
        const Handle<Engine::Body> body = near->AttachedBody();
        if (!body)
            continue;
        const Vector3 place = body->GetTransform().Position();
        // With the hole straight ahead, a body at 90 degrees has cosine 0 and passes, one at 45
        // degrees has 0.71 and is dropped. The way is checked last, only for a body that would
        // win.
        if (Dot(toHole, (place - start).Normalized()) <= TowardsTheHole && Distance(place, holePos) > furthest
            && world.IsWayOnMap(start, place)) {
            furthest = Distance(place, holePos);
            best = body;
        }
    }
    return best;
}

Fibers::Routine Lizard::FollowPath(Vector3 start, Vector3 end)
{
    const float distance = Distance(start, end);
    // Already there: such a dash takes no time and isn't counted, so it costs no speed.
    if (distance < ShortestDash)
        co_return;
    const float penalty = settings->speedPenaltyPerHide * static_cast<float>(timesRunningAway);
    // With run speed 3 and penalty 0.5, the third dash runs at 3 - 2 * 0.5 = 2, so 4 units take 2
    // seconds. The eighth would get -0.5; the lower limit keeps the duration positive and finite.
    const float speed = std::clamp(settings->runSpeed - penalty, SlowestDash, FastestDash);
    co_yield FiberAnimation::MoveTransform(GetTransform(), start, end, settings->moveCurve, distance / speed);
    // Reached only when the dash is over. One that ends in the hole is dropped before this.
    ++timesRunningAway;
}

Fibers::Routine Lizard::TurnTo(Vector3 direction)
{
    // Not a coroutine itself, so `from` is the direction at the time of the call, before the
    // animation begins.
    return FiberAnimation::Animate(TurnTime, [this, from = GetTransform().Forward(), direction](float time) {
        GetTransform().SetForward(Lerp(from, direction, time));
    });
}

Fibers::Routine Lizard::CollectLogic()
{
    Show("HidingJump_once");
    co_yield Creatures::BeSwallowed(*this, {settings->collectDuration, settings->collectCurve, settings->downCurve});
}

// The number of dashes isn't listed, so the penalty is not part of what is stored.
void Lizard::Describe(Engine::TypeDescription<Lizard>& type)
{
    type.Is<ElementComponent, ICollectableForHole>()
        .Stored<&Lizard::proximity>("proximity")
        .Stored<&Lizard::settings>("settings")
        .Stored<&Lizard::animator>("animator");
}
