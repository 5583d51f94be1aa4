/*
 * Adds the types of the collection code to the engine's module in two groups: first the score rule
 * with its settings, then the size increaser component, the losing mark and the goal trigger.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/GoalTrigger.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"

namespace KorvaneModules::Quarlow {

void RegisterCollectionTypes(Engine::TypeModule& module)
{
    module.Add<::Client::Quarlow::SizeBasedScoreRule, ::Client::Quarlow::SizeBasedScoreSettings>();
    module.Add<::Client::SizeBasedHoleSizeIncreaserComponent, ::Client::LoseLevelOnCollection,
        ::Client::Quarlow::GoalTrigger>();
}

} // namespace KorvaneModules::Quarlow
