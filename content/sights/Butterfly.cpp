/*
 * Moves a butterfly by a single state that repeats itself: look for a place, fly there, rest. The
 * state machine runs the routine, which yields to `Fly` and to a wait. `Update` steps the machine
 * and also watches the thing that was chosen, restarting the state when it moves. `target` and
 * `lastColliderPos` link the two, so the routine has to set both before it flies.
 */
#include "content/sights/Butterfly.h"

#include "content/creatures/BehavioralUtility.h"
#include "engine/core/Clock.h"
#include "engine/math/Noise.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <cmath>
#include <utility>

using Engine::Random;
using Engine::Vector3;

namespace {

constexpr float SearchDistance = 4.0f;
constexpr float SearchRadius = 3.0f;
constexpr float HeightWithoutTarget = 1.0f;
constexpr float ShortestFlight = 0.1f;
constexpr float StartlingMove = 0.05f; // of its thing, in one frame
constexpr int ShortestRest = 3; // seconds
constexpr int LongestRest = 7;

} // namespace

Code::Client::Quarlow::State::StateMethod Butterfly::Wandering()
{
    // Built afresh on each call; the machine gets equal values for adding, changing and starting.
    return {*this, &Butterfly::FindTargetAndFly, "FindTargetAndFly"};
}

void Butterfly::Enabled()
{
    // Each enabling begins with a new machine, without the remains of an interrupted flight.
    stateMachine.emplace();
    stateMachine->Add(Wandering()).ChangeTo(Wandering()).WhenDone();
    activate = true;
}

void Butterfly::Update()
{
    stateMachine->Step();
    // The flag is read and cleared in one go, so the first start happens once per enabling, in
    // `Update`.
    if (std::exchange(activate, false))
        stateMachine->Start(Wandering());
    if (!target || !target->collider)
        return;
    const Vector3 place = target->collider->GetTransform().Position();
    // Compares one frame with the next, in flight as well as at rest. A thing that creeps by 0.04
    // a frame never startles it, however far it gets.
    if (Distance(std::exchange(lastColliderPos, place), place) > StartlingMove)
        stateMachine->Start(Wandering());
}

void Butterfly::SetFlutterSpeed(float flutterSpeed)
{
    // A speed of 10 becomes something from 9 to 12.
    GetSceneObject().Find<Engine::MeshDrawer>()->OwnMaterial().SetFloat(
        "_FlapSpeed", Random::Range(0.9f * flutterSpeed, 1.2f * flutterSpeed));
}

Fibers::Routine Butterfly::FindTargetAndFly()
{
    SetFlutterSpeed(flutterSpeedFly);
    const Vector3 position = GetTransform().Position();
    const Vector3 direction = Vector3{Random::Value() - 0.5f, 0.0f, Random::Value() - 0.5f}.Normalized();
    // The centre is farther away than the search radius, 4 against 3, which leads the butterfly
    // away from where it is.
    const Vector3 center = position + direction * SearchDistance;
    target = Client::BehavioralUtility::FindRandomColliderPoint(center, SearchRadius);
    if (!target) {
        // Finding nothing, it flies on to the centre at height 1 and ends without a rest, so the
        // next search follows.
        co_yield Fly(position, {center.x, HeightWithoutTarget, center.z});
        co_return;
    }
    // Without this, `Update` would compare the new thing with the place of the former one and
    // startle at once.
    lastColliderPos = target->collider->GetTransform().Position();
    co_yield Fly(position, target->point);
    SetFlutterSpeed(flutterSpeedRest);
    // The upper bound of a whole-number range is left out, so the added 1 makes 7 seconds
    // possible.
    co_yield Fibers::Fiber::Wait(static_cast<float>(Random::Range(ShortestRest, LongestRest + 1)));
}

Fibers::Routine Butterfly::Fly(Vector3 start, Vector3 end)
{
    const float distance = Distance(start, end);
    // Also keeps the division by the distance below away from zero.
    if (distance <= ShortestFlight)
        co_return;
    // Starts each flight at another stretch of the noise, so that the paths differ.
    const Vector3 noiseOffset = Vector3{Random::Value(), Random::Value(), Random::Value()} * 100.0f;
    for (float travelled = 0.0f; travelled < distance;) {
        const float part = travelled / distance;
        const auto stray = [&](float offset) {
            // Taking off 0.5 lets it stray to both sides: noise of 0.8 with a strength of 0.3
            // gives 0.09.
            return (Engine::SmoothNoise(offset + part * noiseSpeed, part) - 0.5f) * noiseStrength;
        };
        const Vector3 swerve = {stray(noiseOffset.x), flyHeight, stray(noiseOffset.z)};
        // The sine is 0 at both ends and 1 halfway, so arc and straying fade out at take-off and
        // landing. At half the way the full `flyHeight` is added.
        GetTransform().SetPosition(Lerp(start, end, part) + swerve * std::sin((1.0f - part) * Engine::Pi));
        // Measured along the straight line, not the arc. `speed` must be above 0, or the flight
        // never ends.
        travelled += Engine::Clock::FrameTime() * speed;
        AdjustOrientation();
        co_yield Fibers::NextFrame;
    }
}

void Butterfly::AdjustOrientation()
{
    Engine::Transform& transform = GetTransform();
    Vector3 move = transform.Position() - std::exchange(lastPosition, transform.Position());
    move.y = 0.0f;
    // A move straight up or down, or none, gives no heading; the old one stays.
    if (move.Normalized() == Vector3::Zero)
        return;
    // Turns by a share of the angle that is left: 0.02 seconds at a `turnSpeed` of 5 make a tenth.
    transform.SetRotation(Slerp(Engine::Quaternion::LookRotation(transform.Forward()),
        Engine::Quaternion::LookRotation(move.Normalized()), Engine::Clock::FrameTime() * turnSpeed));
}

void Butterfly::Describe(Engine::TypeDescription<Butterfly>& type)
{
    type.Is<Engine::Component>()
        .Requires<Engine::MeshDrawer>()
        .Stored<&Butterfly::speed>("speed")
        .Stored<&Butterfly::noiseStrength>("noiseStrength")
        .Stored<&Butterfly::noiseSpeed>("noiseSpeed")
        .Stored<&Butterfly::turnSpeed>("turnSpeed")
        .Stored<&Butterfly::flyHeight>("flyHeight")
        .Stored<&Butterfly::flutterSpeedFly>("flutterSpeedFly")
        .Stored<&Butterfly::flutterSpeedRest>("flutterSpeedRest");
}
