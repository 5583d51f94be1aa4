#pragma once

#include "content/creatures/State.h"
#include "fibers/Fiber.h"

#include <list>
#include <optional>
#include <utility>

namespace Code::Client::Quarlow {

/// The mind of a creature: states that are routines, and conditions that lead from one to the next. Its behaviour
/// holds it as its last member and steps it once a frame.
///
///     const State::StateMethod idle(*this, &Snail::IdleLogic, "IdleLogic");
///     const State::StateMethod hide(*this, &Snail::HideLogic, "HideLogic");
///     stateMachine.Add(idle).ChangeTo(hide).When({*this, &Snail::IsAfraid, "IsAfraid"});
///     stateMachine.Add(hide).ChangeTo(idle).WhenDone();
///     stateMachine.Start(idle);
///
/// A state that a condition leads to begins in the same step, one that follows an ended routine in the next. When a
/// routine ends and nothing follows, the machine stops.
class StateMachine {
public:
    /// Logs every change of state.
    bool debugMode = false;

    /// Throws for a state that is there already.
    State& Add(State::StateMethod method);
    /// From the next step on. May be called at any time, also by a state: what was running is dropped.
    void Start(State::StateMethod method);
    /// Lets the errors of states and conditions through, and throws on a change to a state that was never added.
    void Step() { fiber.Step(); }

    /// The routine of a state that only a condition ends.
    static Fibers::Routine WaitForever();

private:
    Fibers::Routine Run();
    const State& Enter(const State::StateMethod& method, Fibers::Fiber& logic) const;
    const State* Find(const State::StateMethod& method) const;

    std::list<std::pair<State::StateMethod, State>> states; // They stay in place while more are added.
    std::optional<State::StateMethod> initial;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace Code::Client::Quarlow
