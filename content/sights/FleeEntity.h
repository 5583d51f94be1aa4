#pragma once

#include "engine/core/Handle.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <optional>

/// Something shy. It hops on the spot when the player comes near, and is somewhere else at once when the player comes
/// very near, again and again if need be. The hole can't take it.
class FleeEntity final : public Engine::Component {
public:
    enum class State { Idle = 0, Jumping = 1, Searching = 2 };

    /// The world fills in the hole for its elements. Without one nothing happens.
    Engine::Handle<Engine::Transform> player;
    /// Up to this distance it hops,
    float distanceA = 10.0f;
    /// and up to this one it looks for another spot, at once and then twice a second.
    float distanceB = 3.0f;
    float jumpAmplitude = 0.5f;
    float jumpFrequency = 2.0f; // radians a second
    float searchRadius = 5.0f;
    /// The layers on which it may land.
    uint32_t groundMask = 0;

    State CurrentState() const { return currentState; }
    void ChangeState(State newState);
    /// Where it stands between its hops.
    Engine::Vector3 Spot() const;

    void Start() override;
    void Update() override;

    static void Describe(Engine::TypeDescription<FleeEntity>& type);

private:
    /// False when it finds none and stays.
    bool SearchFreeSpot();
    /// The first that is safe; when none is, the one farthest from the player.
    std::optional<Engine::Vector3> FindSpot() const;
    bool IsOnLevel(Engine::Vector3 point) const;
    /// Nothing stands there, and the player isn't very near.
    bool IsSafe(Engine::Vector3 point) const;
    /// Endless without one.
    float DistanceToPlayer(Engine::Vector3 point) const;

    State currentState = State::Idle;
    float baseY = 0.0f;
    float timeElapsed = 0.0f; // seconds of hopping, or since its last search
};
