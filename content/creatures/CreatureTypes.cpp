#include "content/ContentTypes.h"

#include "content/creatures/BeanLogic.h"
#include "content/creatures/BeanSettings.h"
#include "content/creatures/BirdGravityTrigger.h"
#include "content/creatures/BirdLogic.h"
#include "content/creatures/BirdSettings.h"
#include "content/creatures/CharacterMotor.h"
#include "content/creatures/DuckLogic.h"
#include "content/creatures/DuckSettings.h"
#include "content/creatures/DucklingLogic.h"
#include "content/creatures/HoleProximity.h"
#include "content/creatures/Lizard.h"
#include "content/creatures/LizardSettings.h"
#include "content/creatures/frog/AlertState.h"
#include "content/creatures/frog/FleeState.h"
#include "content/creatures/frog/FrogDeathState.h"
#include "content/creatures/frog/FrogElementAwakener.h"
#include "content/creatures/frog/FrogFleeStateSettings.h"
#include "content/creatures/frog/IdleState.h"
#include "content/creatures/frog/StateMachine.h"
#include "content/creatures/frog/StateMachineObject.h"
#include "engine/types/TypeModule.h"

void RegisterCreatureTypes(Engine::TypeModule& module)
{
    using namespace ::Code::Client::Quarlow;
    namespace Frog = ::Client::StateMachine;
    module.Add<HoleProximity, ::Client::CharacterMotor>();
    module.Add<BirdSettings, ::Client::BirdGravityTrigger, BirdLogic>();
    module.Add<::Client::DuckSettings, ::Client::DuckLogic, DucklingLogic>();
    module.Add<::Client::BeanSettings, ::Client::BeanLogic>();
    module.Add<LizardSettings, Lizard>();
    module.Add<Frog::State, Frog::DeathState, Frog::StateMachine, Frog::StateMachineObject, Frog::IdleState,
        Frog::AlertState, Frog::FrogFleeStateSettings, Frog::FleeState, Frog::FrogDeathState,
        ::Client::FrogElementAwakener>();
}
