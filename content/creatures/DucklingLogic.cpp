/*
 * Steers a duckling through a state machine that Start wires and Update steps once a frame. On the
 * ground it rests and hops towards a duck, and a trigger contact stored in `collided` makes it
 * step aside. When the hole is under it, it becomes a solid body and is flung up; from there it
 * comes down into the hole, drops below the ground, or settles and goes idle again. A change by
 * condition drops the running routine wherever it waits, even in the middle of a hop, so the
 * states that follow put position and physics mode right themselves.
 */
#include "content/creatures/DucklingLogic.h"

#include "content/creatures/BirdSettings.h"
#include "content/creatures/DuckLogic.h"
#include "content/creatures/HoleProximity.h"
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

#include <algorithm>
#include <cmath>
#include <utility>

using ::Code::Client::Quarlow::State;
using Creatures::OnTheGround;
using Engine::Vector3;

namespace {

constexpr float ShortestRest = 0.2f; // seconds
constexpr float LongestRest = 1.0f; // seconds
constexpr float DuckSight = 10.0f;
constexpr int ShortestWalk = 2;
constexpr int LongestWalk = 3;
constexpr float Berth = 1.25f; // from the middle of its duck
constexpr float Elbowroom = 0.4f; // round the place to which it goes
constexpr float StrollAngle = 150.0f; // degrees round its duck, half of them to either side
constexpr float FrightFade = 0.1f; // seconds
constexpr float SideStep = 0.1f;
constexpr float LeapAside = 0.45f; // from under a duck
constexpr float SideStepTime = 0.1f; // seconds, for either
// Less than Berth, so a duckling at its strolling place round a standing duck doesn't count as
// hidden.
constexpr float HidingPlace = 0.75f; // from a duck's middle
constexpr float BeyondTheEdge = 0.1f; // where the hole has it already
constexpr float AboveTheHole = 0.2f; // height from which the hole doesn't have it
constexpr float UnderTheGround = -1.0f; // height from which nothing of it is seen
constexpr float TakeOffTime = 0.5f; // seconds
constexpr float ShortestTumble = 4.0f; // seconds
constexpr float HighestRestingPlace = 0.7f;

} // namespace

void DucklingLogic::Start()
{
    const State::StateMethod idle(*this, &DucklingLogic::IdleState, "IdleState");
    const State::StateMethod startBouncing(*this, &DucklingLogic::StartBouncingState, "StartBouncingState");
    const State::StateMethod bouncing(*this, &DucklingLogic::BouncingState, "BouncingState");
    const State::StateMethod separation(*this, &DucklingLogic::SeparationState, "SeparationState");
    const State::StateMethod collect(*this, &DucklingLogic::CollectState, "CollectState");
    const State::StateMethod fallen(*this, &DucklingLogic::FallenState, "FallenState");
    const State::StateCondition hasCollided(*this, &DucklingLogic::Collided, "Collided");
    const State::StateCondition inHole(*this, &DucklingLogic::InHole, "InHole");
    const State::StateCondition isUnderTheGround(*this, &DucklingLogic::IsUnderTheGround, "IsUnderTheGround");

    // A way out may name a state that is added further down, as the machine looks it up only on
    // the change. The bump is asked about first, so with both conditions true it steps aside
    // before the hole can fling it.
    stateMachine.Add(idle).ChangeTo(separation).When(hasCollided).ChangeTo(startBouncing).When(inHole);
    // No condition here: InHole still holds at take-off and would end the flight at once.
    stateMachine.Add(startBouncing).ChangeTo(bouncing).WhenDone();
    // clang-format off
    stateMachine.Add(bouncing)
        .ChangeTo(collect).When(inHole)
        .ChangeTo(fallen).When(isUnderTheGround)
        .ChangeTo(idle).WhenDone();
    // clang-format on
    stateMachine.Add(separation).ChangeTo(idle).WhenDone();
    // Neither this state nor the next has a way out, so the machine stops when the routine ends.
    stateMachine.Add(collect);
    stateMachine.Add(fallen);
    stateMachine.debugMode = true;
    stateMachine.Start(idle);
}

void DucklingLogic::Update()
{
    // Stepped first, so that ShowFear sees the physics mode that a state has set in this frame.
    stateMachine.Step();
    ShowFear();
}

void DucklingLogic::ShowFear()
{
    // In the air it is afraid wherever the hole is, on the ground only within `proximityDistance`
    // of the edge.
    const bool isFlying = !rigidbody->IsKinematic();
    if (std::exchange(isAfraid, isFlying || proximity->IsInProximity2D()) != isAfraid)
        animator->CrossFadeInSeconds(isAfraid ? "Scared_loop" : "Idle_loop", FrightFade);
}

// Used twice: from idle it leads to the fling, from bouncing to being swallowed. With a hole of
// size 2 it holds within 1 + 0.1 units of the middle, as long as the height is below 0.2.
bool DucklingLogic::InHole() const
{
    return GetTransform().Position().y < AboveTheHole && proximity->IsWithinDistanceOfHole2D(BeyondTheEdge);
}

// Bouncing asks InHole before this, so a duckling that sinks within the hole's range is swallowed
// in the normal way.
bool DucklingLogic::IsUnderTheGround() const
{
    return GetTransform().Position().y < UnderTheGround;
}

// Contacts in flight are dropped. On the ground the latest one wins and stays until
// SeparationState takes it, so one that comes during a side step leads to another.
void DucklingLogic::TriggerEntered(Engine::Collider& other)
{
    if (rigidbody->IsKinematic() && other.GetSceneObject().Layer() != ignoreLayersForPushBack)
        collided = other;
}

// Both flags change together: either a kinematic trigger that the routines move, or a solid body
// that physics moves.
void DucklingLogic::SetMovedByPhysics(bool value)
{
    rigidbody->SetKinematic(!value);
    GetSceneObject().Find<Engine::Collider>()->SetTrigger(!value);
}

Fibers::Routine DucklingLogic::IdleState()
{
    SetMovedByPhysics(false);
    for (;;) {
        co_yield FiberHelper::Wait(Engine::Random::Range(ShortestRest, LongestRest));
        const Vector3 destination = OnTheGround(FindDestination());
        // A refused place costs only another rest, after which a new one is drawn.
        if (StaysInLevel(destination) && HasRoom(destination))
            co_yield Walk(destination);
    }
}

// Takes the first collider with a DuckLogic that the query returns, and the result may be off the
// ground: IdleState flattens and checks it.
Vector3 DucklingLogic::FindDestination() const
{
    const Vector3 position = GetTransform().Position();
    const auto near = Engine::Physics::OverlapSphere(position, DuckSight, Engine::Layers::Mask("CollectableObjects"));
    const auto duck = std::ranges::find_if(near, [](const Engine::Handle<Engine::Collider>& collider) {
        return static_cast<bool>(collider->GetSceneObject().Find<::Client::DuckLogic>());
    });
    const auto length = static_cast<float>(Engine::Random::Range(ShortestWalk, LongestWalk + 1));
    // The direction may point up or down, so the way left after flattening can be shorter than
    // `length`.
    if (duck == near.end())
        return position + Engine::Random::OnUnitSphere() * length;
    const Vector3 way = (*duck)->GetTransform().Position() - position;
    // With length 2 the limit is 3.25: a duck 5 away is approached by 2 units, while for one 3
    // away the place beside it is chosen below.
    if (way.Length() > length + Berth)
        return position + way.Normalized() * length;
    // Subtracting the turned direction from the duck's position gives a point 1.25 from its
    // middle, on the side from which the duckling comes.
    return position + way - Creatures::TurnedWithinCone(way.Normalized(), StrollAngle) * Berth;
}

bool DucklingLogic::HasRoom(Vector3 place) const
{
    const auto near = Engine::Physics::OverlapSphere(place, Elbowroom, Engine::Layers::Mask("CollectableObjects"));
    // The sphere may find the duckling itself, which mustn't block its own way. Other collectable
    // things don't count.
    return std::ranges::none_of(near, [this](const Engine::Handle<Engine::Collider>& collider) {
        const Engine::SceneObject& other = collider->GetSceneObject();
        return &other != &GetSceneObject() && (other.Find<DucklingLogic>() || other.Find<::Client::DuckLogic>());
    });
}

bool DucklingLogic::StaysInLevel(Vector3 target) const
{
    return Services().World().IsWayOnMap(GetTransform().Position(), target);
}

Fibers::Routine DucklingLogic::Walk(Vector3 target)
{
    const Vector3 start = GetTransform().Position();
    const float length = Distance(start, target); // and seconds
    GetTransform().SetForward(target - start);
    co_yield FiberAnimation::Animate(length, [this, start, target, length](float time) {
        // The sine is lifted to the range 0 to 1, so a hop stays between the ground and
        // `magnitude`. With length 2 and frequency 10 the angle runs from 0 to 20 radians, about
        // three hops.
        const float hop = magnitude * (0.5f + 0.5f * std::sin(length * time * frequency));
        GetTransform().SetPosition(Lerp(start, target, time) + Vector3::Up * hop);
    });
    // The sine rarely ends at its lowest point, so this takes the rest of the hop away.
    GetTransform().SetPosition(target);
}

Fibers::Routine DucklingLogic::SeparationState()
{
    const Engine::Handle<Engine::Collider> other = std::exchange(collided, nullptr); // The next one may come meanwhile.
    if (!other)
        co_return;
    const bool isDuck = static_cast<bool>(other->GetSceneObject().Find<::Client::DuckLogic>());
    bool hasMoved = true;
    // Anything but a duck gets one step of 0.1. A duck is left in steps of 0.45 until its middle
    // is 0.75 away: from 0.2 to 0.65, then to 1.1. The direction is taken anew each time, as the
    // duck may walk on.
    do {
        const Vector3 start = GetTransform().Position();
        const Vector3 away = OnTheGround(start - other->GetTransform().Position()).Normalized();
        const Vector3 aside = OnTheGround(start + away * (isDuck ? LeapAside : SideStep));
        // With no direction or no way on the map it stays, and that also ends the loop, which
        // would otherwise go on for as long as the duck stood there.
        hasMoved = away != Vector3::Zero && StaysInLevel(aside);
        // Even without a step it goes down to the ground, since the bump may have interrupted a
        // hop.
        const Vector3 target = hasMoved ? aside : OnTheGround(start);
        co_yield FiberAnimation::MoveTransform(GetTransform(), start, target, {}, SideStepTime);
    } while (isDuck && hasMoved && IsHiddenBy(other));
}

// An empty handle hides nothing, so SeparationState doesn't go on to read the position of a duck
// that is gone.
bool DucklingLogic::IsHiddenBy(const Engine::Handle<Engine::Collider>& duck) const
{
    return duck
        && Distance(OnTheGround(duck->GetTransform().Position()), OnTheGround(GetTransform().Position())) < HidingPlace;
}

Fibers::Routine DucklingLogic::StartBouncingState()
{
    // Comes before the pushes, which are meant for a body that physics moves.
    SetMovedByPhysics(true);
    const Vector3 away = (GetTransform().Position() - Services().Hole().WorldPosition()).Normalized();
    // Normalized after mixing, so `upwardsBounce` sets only the direction and `bounceForce` alone
    // the speed. With 0.5 and a level `away` it flies off at 45 degrees.
    rigidbody->Add(Lerp(away, Vector3::Up, upwardsBounce).Normalized() * bounceForce, Engine::Force::VelocityChange);
    rigidbody->AddTorque(Engine::Random::InUnitSphere() * bounceTorque, Engine::Force::VelocityChange);
    // Gives it time to rise above the height at which InHole holds, before bouncing starts to ask.
    co_yield FiberHelper::Wait(TakeOffTime);
}

Fibers::Routine DucklingLogic::BouncingState()
{
    co_yield FiberHelper::Wait(ShortestTumble);
    // Both tests are needed: at the top of its flight the vertical speed is near 0 too, but the
    // height isn't below 0.7. Meanwhile the machine still asks for the hole and the depth in every
    // frame.
    while (std::abs(rigidbody->Velocity().y) >= velocityThresholdForStopBouncing
        || GetTransform().Position().y >= HighestRestingPlace)
        co_yield Fibers::NextFrame;
    // It may have come to rest on its side; walking needs it upright and on the ground.
    GetTransform().SetPositionAndRotation(OnTheGround(GetTransform().Position()), Engine::Quaternion::Identity);
}

Fibers::Routine DucklingLogic::CollectState()
{
    SetMovedByPhysics(false); // A solid body that is put somewhere in every frame would throw things out of the hole.
    co_yield Creatures::BeSwallowed(
        *this, {settings->collectDuration, settings->collectCurve, settings->downCurve, settings->rotation});
}

// Collects without the swallowing, as nothing of it is seen at this depth. The co_return makes
// this a coroutine although it never waits.
Fibers::Routine DucklingLogic::FallenState()
{
    Creatures::Collect(*this);
    co_return;
}

// Lists the public fields only. The contact, the fear and the state machine are left out; Start
// sets the machine up.
void DucklingLogic::Describe(Engine::TypeDescription<DucklingLogic>& type)
{
    type.Is<ElementComponent, ICollectableForHole>()
        .Stored<&DucklingLogic::proximity>("proximity")
        .Stored<&DucklingLogic::animator>("animator")
        .Stored<&DucklingLogic::frequency>("frequency")
        .Stored<&DucklingLogic::magnitude>("magnitude")
        .Stored<&DucklingLogic::rigidbody>("rigidbody")
        .Stored<&DucklingLogic::bounceForce>("bounceForce")
        .Stored<&DucklingLogic::bounceTorque>("bounceTorque")
        .Stored<&DucklingLogic::upwardsBounce>("upwardsBounce")
        .Stored<&DucklingLogic::velocityThresholdForStopBouncing>("velocityThresholdForStopBouncing")
        .Stored<&DucklingLogic::ignoreLayersForPushBack>("ignoreLayersForPushBack")
        .Stored<&DucklingLogic::settings>("settings");
}
