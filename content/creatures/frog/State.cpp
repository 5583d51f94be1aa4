/*
 * Describes the two base classes as components; neither adds stored fields of its own.
 */
#include "content/creatures/frog/State.h"

#include "engine/types/TypeDescription.h"

namespace Client::StateMachine {

void State::Describe(TypeDescription<State>& type)
{
    type.Is<Component>();
}

void DeathState::Describe(TypeDescription<DeathState>& type)
{
    type.Is<Component>();
}

} // namespace Client::StateMachine
