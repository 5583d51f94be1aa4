#pragma once

#include "content/creatures/StateMachine.h"
#include "engine/render/Overlay.h"
#include "level/world/ElementComponent.h"
#include "level/world/ICollectableForHole.h"

#include <string>

class LizardSettings;

namespace Engine {
class Animator;
class Body;
} // namespace Engine

namespace Code::Client::Quarlow {
class HoleProximity;
}

/// Dashes under a thing when the hole comes near, a little slower each time, until the hole catches it on its way.
class Lizard final : public ::Code::Client::Quarlow::ElementComponent,
                     public ::Code::Client::Quarlow::ICollectableForHole,
                     public Engine::IDrawsOverlay {
public:
    Engine::Handle<::Code::Client::Quarlow::HoleProximity> proximity;
    Engine::Ref<LizardSettings> settings;
    Engine::Handle<Engine::Animator> animator;

    int SizePoints() const override { return 1; }
    bool InAlertRange() const;
    /// Of the bodies near `start` that don't lie towards the hole, the one furthest from it; or none.
    Engine::Handle<Engine::Body> FindBodyToHideUnder(Engine::Vector3 holePos, Engine::Vector3 start) const;

    void Start() override;
    void Update() override { stateMachine.Step(); }
    /// Its last dash.
    void DrawOverlay() override { Engine::Overlay::Line(debugStart, debugEnd); }

    static void Describe(Engine::TypeDescription<Lizard>& type);

private:
    bool CanCollect() const;
    void Show(const std::string& pose);

    Fibers::Routine IdleLogic();
    Fibers::Routine HideLogic();
    Fibers::Routine ScaredLogic();
    Fibers::Routine CollectLogic();
    Fibers::Routine FollowPath(Engine::Vector3 start, Engine::Vector3 end);
    Fibers::Routine TurnTo(Engine::Vector3 direction);

    Engine::Vector3 debugStart;
    Engine::Vector3 debugEnd;
    int timesRunningAway = 0;
    ::Code::Client::Quarlow::StateMachine stateMachine;
};
