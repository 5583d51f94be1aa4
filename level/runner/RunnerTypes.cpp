/*
 * Hands the types that the level runner needs to a type module, which is passed in by the caller.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/runner/BonusLevelPreAttemptRunner.h"
#include "level/runner/ClientQuarlowLevelPlayingSystem.h"
#include "level/runner/LevelPauseSystemComposer.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/LevelTimeDifficultySettings.h"

namespace KorvaneModules::Quarlow {

// Types are passed as template arguments, so a new one needs its header included above and its
// name in one of these calls.
void RegisterRunnerTypes(Engine::TypeModule& module)
{
    module.Add<::Client::Quarlow::LevelPreGameBoostersSystem, ::Client::LevelPauseSystemComposer,
        ::Client::Quarlow::ClientQuarlowLevelPlayingSystem>();
    module.Add<::Client::Quarlow::BonusLevels::BonusLevelAttemptRunnerSystem>();
    module.Add<::Client::LevelTimeDifficultySettings>();
}

} // namespace KorvaneModules::Quarlow
