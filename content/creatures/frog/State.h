#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::StateMachine {

class StateMachine;

/// One state of a `StateMachine`. The template says which states follow it.
class State : public Component {
public:
    /// The machine that has entered it; set before `Enter`.
    const Handle<StateMachine>& GetStateMachine() const { return stateMachine; }
    void SetStateMachine(Handle<StateMachine> value) { stateMachine = value; }

    /// Both may take several frames; no state ticks meanwhile.
    virtual Fibers::Routine Enter(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) = 0;
    virtual Fibers::Routine Exit() = 0;
    /// Once a frame; here it asks the machine for the next state.
    virtual void Tick() = 0;

    static void Describe(TypeDescription<State>& type);

private:
    Handle<StateMachine> stateMachine;
};

/// Watches over all states of a `StateMachine`, and takes over for good when the creature is caught.
class DeathState : public Component {
public:
    void Initialize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> value) { levelPlayServices = std::move(value); }
    virtual bool IsDeathConditionMet() const = 0;
    virtual Fibers::Routine Finish() = 0;

    static void Describe(TypeDescription<DeathState>& type);

protected:
    KorvaneModules::Quarlow::ILevelPlayServices& Services() const { return *levelPlayServices; }

private:
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
};

} // namespace Client::StateMachine
