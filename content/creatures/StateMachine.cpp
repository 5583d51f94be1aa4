/*
 * Runs one state's routine at a time in an inner fiber, while an outer fiber, stepped by the
 * owner, decides when to change. Add and the chains on its result fill the table of states, Start
 * chooses the first, and Run then loops until a routine ends with nothing to follow.
 */
#include "content/creatures/StateMachine.h"

#include "engine/core/Log.h"

#include <fmt/format.h>
#include <stdexcept>

namespace Code::Client::Quarlow {

State& StateMachine::Add(State::StateMethod method)
{
    if (Find(method))
        throw std::invalid_argument(fmt::format("The machine has the state {} already", method.Name()));
    if (!initial)
        initial = method;
    return states.emplace_back(std::move(method), State()).second;
}

void StateMachine::Start(State::StateMethod method)
{
    initial = std::move(method);
    fiber.Start(Run());
}

Fibers::Routine StateMachine::WaitForever()
{
    for (;;)
        co_yield Fibers::NextFrame;
}

Fibers::Routine StateMachine::Run()
{
    Fibers::Fiber logic(Fibers::FiberBucket::Manual);
    const State* current = &Enter(*initial, logic);
    for (;;) {
        if (!logic.Step()) {
            if (!current->NextStateWhenDone())
                co_return;
            current = &Enter(*current->NextStateWhenDone(), logic);
        }
        // After the pause the conditions come before the routine. A state entered because the last
        // one ended can therefore be left before its routine has run at all.
        co_yield Fibers::NextFrame;
        if (const State::StateMethod* const next = current->DueChange())
            current = &Enter(*next, logic);
    }
}

const State& StateMachine::Enter(const State::StateMethod& method, Fibers::Fiber& logic) const
{
    if (debugMode)
        Engine::Log::Plain("CHANGED TO {}", method.Name());
    // Looked up before the fiber is restarted, so an unknown state throws while the old routine is
    // still in place.
    const State* const state = Find(method);
    if (!state)
        throw std::out_of_range(fmt::format("The machine has no state {}", method.Name()));
    logic.Start(method());
    return *state;
}

const State* StateMachine::Find(const State::StateMethod& method) const
{
    for (const auto& [key, state] : states) {
        if (key == method)
            return &state;
    }
    return nullptr;
}

} // namespace Code::Client::Quarlow
