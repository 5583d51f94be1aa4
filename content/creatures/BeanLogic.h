#pragma once

#include "content/creatures/StateMachine.h"
#include "level/world/ElementComponent.h"

namespace Engine {
class Animator;
}

namespace Code::Client::Quarlow {
class HoleProximity;
}

namespace Client {

class BeanSettings;

/// Stands and trembles while the hole is near, until one comes that is large enough. Gives no growth.
class BeanLogic final : public ::Code::Client::Quarlow::ElementComponent {
public:
    Ref<BeanSettings> settings;
    Handle<Engine::Animator> animator;
    Handle<::Code::Client::Quarlow::HoleProximity> proximity;
    /// Files may hold it; it has no effect.
    Handle<Transform> destinationTransform;

    bool IsSizeConditionSatisfied() const;
    bool InAlertRange() const;
    bool CanCollect() const;

    void Initialize() override;
    void Update() override { stateMachine.Step(); }

    static void Describe(TypeDescription<BeanLogic>& type);

private:
    Fibers::Routine IdleLogic();
    Fibers::Routine ScaredLogic();
    Fibers::Routine CollectLogic();

    ::Code::Client::Quarlow::StateMachine stateMachine;
};

} // namespace Client
