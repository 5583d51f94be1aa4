#pragma once

#include "content/sights/FleeEntity.h"

#include <string_view>

namespace Engine {
class Animator;
}

/// What is seen of a `FleeEntity`, on a child of it. It leaps after the entity when that has changed its spot, stays
/// above the ground while it hops, and plays the states "Idle", "Afraid" and "Leap".
class FleeEntityFigure final : public Engine::Component {
public:
    Engine::Handle<FleeEntity> entity;
    Engine::Handle<Engine::Animator> animator;
    float leapSeconds = 0.5f;
    float leapHeight = 1.5f;

    void Start() override;
    void LateUpdate() override;

    static void Describe(Engine::TypeDescription<FleeEntityFigure>& type);

private:
    void Leap();
    void Stand();
    /// A frame's worth.
    void TurnTowards(Engine::Vector3 point);
    void Show(std::string_view state);

    Engine::Vector3 spot; // the entity's, when last seen
    Engine::Vector3 place; // its own, in the world
    Engine::Vector3 takeOff;
    float leapDone = 1.0f; // 0..1
    std::string_view shownState;
};
