/*
 * Switches the creature on and hands the level's services to both its machine and its death state.
 * The machine's update does nothing until it has them, and the death condition dereferences its
 * own.
 */
#include "content/creatures/frog/StateMachineObject.h"

#include "content/creatures/frog/StateMachine.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client::StateMachine {

void StateMachineObject::Initialize()
{
    GetSceneObject().SetActive(true);
    stateMachine->Initalize(ServicesRef());
    stateMachine->deathState->Initialize(ServicesRef());
}

void StateMachineObject::Describe(TypeDescription<StateMachineObject>& type)
{
    type.Is<ElementComponent, ICollectableForHole>().Stored<&StateMachineObject::stateMachine>("stateMachine");
}

} // namespace Client::StateMachine
