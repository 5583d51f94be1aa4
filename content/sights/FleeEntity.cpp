/*
 * Picks one of three states in each frame from the distance to the player, and acts on it: rest,
 * hop on the spot, or look for another place. Spot() joins the current x and z to baseY, the
 * height of the ground, so hops never shift the place the entity belongs to. A search casts rays
 * down at random points nearby and moves the entity there at once; FleeEntityFigure sees the
 * changed Spot() and shows the move as a leap. ChangeState() resets the timer that hops and
 * repeated searches share.
 */
#include "content/sights/FleeEntity.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BaseWorld.h"

#include <cmath>
#include <limits>

using Engine::Log;
using Engine::Vector3;

namespace {

constexpr int MostTries = 10;
constexpr float RayHeight = 10.0f; // It looks as far below itself as above.
constexpr float Elbowroom = 0.4f; // radius
constexpr float SearchInterval = 0.5f; // seconds

} // namespace

void FleeEntity::Start()
{
    // Needed before the first hop, as Spot() takes its height from here.
    baseY = GetTransform().Position().y;
    ChangeState(State::Idle);
}

void FleeEntity::Update()
{
    if (!player)
        return;
    const float distance = DistanceToPlayer(GetTransform().Position());
    // The limits themselves belong to the nearer state. With the defaults, a distance of 12 means
    // Idle, 10 and 6 mean Jumping, and 3 means Searching.
    const State near = distance > distanceB ? State::Jumping : State::Searching;
    if (const State wanted = distance > distanceA ? State::Idle : near; wanted != currentState)
        ChangeState(wanted);
    timeElapsed += Engine::Clock::FrameTime();
    if (currentState == State::Jumping) {
        // Set from Spot() and not added to the current position, so the offsets of single frames
        // don't pile up. With the defaults the height runs from 0.5 above baseY to 0.5 below it,
        // once in about 3.1 seconds.
        GetTransform().SetPosition(Spot() + Vector3::Up * (jumpAmplitude * std::sin(timeElapsed * jumpFrequency)));
    } else if (currentState == State::Searching && timeElapsed >= SearchInterval) {
        timeElapsed = 0.0f;
        SearchFreeSpot();
    }
}

Vector3 FleeEntity::Spot() const
{
    const Vector3 position = GetTransform().Position();
    return {position.x, baseY, position.z};
}

void FleeEntity::ChangeState(State newState)
{
    // Puts it back on its base height; otherwise it would stay where its last hop left it, and a
    // search would start from there.
    if (currentState == State::Jumping)
        GetTransform().SetPosition(Spot());
    timeElapsed = 0.0f;
    switch (newState) {
    case State::Idle:
        Log::Plain("Entering Idle State");
        break;
    case State::Jumping:
        Log::Plain("Entering Jumping State");
        break;
    case State::Searching:
        Log::Plain("Entering Searching State");
        if (!SearchFreeSpot())
            Log::Warning("No free spot found"); // Only here: the searches that follow would repeat it.
        break;
    }
    currentState = newState;
}

bool FleeEntity::SearchFreeSpot()
{
    const std::optional<Vector3> spot = FindSpot();
    if (!spot)
        return false;
    GetTransform().SetPosition(*spot);
    // Must follow the move, or the next hop would take it back to the height of the old spot.
    baseY = spot->y;
    Log::Plain("Moved to new spot");
    return true;
}

std::optional<Vector3> FleeEntity::FindSpot() const
{
    std::optional<Vector3> farthest;
    for (int i = 0; i < MostTries; ++i) {
        const Engine::Vector2 way = Engine::Random::InUnitDisc() * searchRadius;
        const Vector3 above = GetTransform().Position() + Vector3{way.x, RayHeight, way.y};
        // Starts 10 above the entity and is 20 long, so ground up to 10 higher or lower is found.
        const auto ground = Engine::Physics::RayCast(above, -Vector3::Up, 2.0f * RayHeight, groundMask);
        if (!ground || !IsOnLevel(ground->point))
            continue;
        // The first safe point ends the search; the remaining tries serve only when none has been
        // safe so far.
        if (IsSafe(ground->point))
            return ground->point;
        if (!farthest || DistanceToPlayer(ground->point) > DistanceToPlayer(*farthest))
            farthest = ground->point;
    }
    return farthest;
}

bool FleeEntity::IsSafe(Vector3 point) const
{
    if (DistanceToPlayer(point) <= distanceB)
        return false;
    const uint32_t things = Engine::Layers::Mask("CollectableObjects");
    // The sphere is raised by its own radius so that it rests on the point: it covers heights from
    // 0 to 0.8 above it.
    return Engine::Physics::OverlapSphere(point + Vector3::Up * Elbowroom, Elbowroom, things).empty();
}

float FleeEntity::DistanceToPlayer(Vector3 point) const
{
    // Infinity lets every point pass the distance test in IsSafe(), so a search also works without
    // a player.
    return player ? Distance(point, player->Position()) : std::numeric_limits<float>::infinity();
}

bool FleeEntity::IsOnLevel(Vector3 point) const
{
    // Outside a BaseWorld there is no map to leave, and every point counts.
    const auto world = GetSceneObject().FindAbove<KorvaneModules::Quarlow::BaseWorld>();
    return !world || world->IsOnMap(point);
}

void FleeEntity::Describe(Engine::TypeDescription<FleeEntity>& type)
{
    type.Is<Engine::Component>()
        .Stored<&FleeEntity::player>("player", Engine::Optional)
        .Stored<&FleeEntity::distanceA>("distanceA")
        .Stored<&FleeEntity::distanceB>("distanceB")
        .Stored<&FleeEntity::jumpAmplitude>("jumpAmplitude")
        .Stored<&FleeEntity::jumpFrequency>("jumpFrequency")
        .Stored<&FleeEntity::searchRadius>("searchRadius")
        .Stored<&FleeEntity::groundMask>("groundMask");
}
