#pragma once

#include "level/world/ElementComponent.h"
#include "level/world/ICollectableForHole.h"

namespace Client::StateMachine {

class StateMachine;

/// Makes a `StateMachine` part of an element: hands it the level's services, and says what the creature is worth.
class StateMachineObject final : public ::Code::Client::Quarlow::ElementComponent,
                                 public ::Code::Client::Quarlow::ICollectableForHole {
public:
    Handle<StateMachine> stateMachine;

    int SizePoints() const override { return 4; }
    void Initialize() override;

    static void Describe(TypeDescription<StateMachineObject>& type);
};

} // namespace Client::StateMachine
