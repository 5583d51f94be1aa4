/*
 * Collects the ways out of a state, written as chains of ChangeTo with When or WhenDone, and finds
 * the one that is due. Both endings return the state, so that a chain can go on.
 */
#include "content/creatures/State.h"

#include <fmt/format.h>
#include <stdexcept>

namespace Code::Client::Quarlow {

State::_ChangeTo::_ChangeTo(State& state, StateMethod stateMethod)
    : state(state)
    , stateMethod(std::move(stateMethod))
{
}

State& State::_ChangeTo::When(StateCondition condition) const
{
    for (const auto& [known, target] : state.conditions) {
        if (known == condition)
            throw std::invalid_argument(fmt::format("The state has the condition {} already", condition.Name()));
    }
    state.conditions.emplace_back(std::move(condition), stateMethod);
    return state;
}

State& State::_ChangeTo::WhenDone() const
{
    // A second call replaces the first target, whereas When refuses a repeated condition.
    state.nextStateWhenDone = stateMethod;
    return state;
}

State::_ChangeTo State::ChangeTo(StateMethod stateMethod)
{
    return {*this, std::move(stateMethod)};
}

// The result points into `conditions` and is valid only until another one is added.
const State::StateMethod* State::DueChange() const
{
    for (const auto& [condition, target] : conditions) {
        if (condition())
            return &target;
    }
    return nullptr;
}

} // namespace Code::Client::Quarlow
