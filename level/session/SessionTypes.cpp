/*
 * Hands the types around a level session to the engine's TypeModule in a single function: systems,
 * playing-context components with their data, and the level events. Each Add call takes a group of
 * types as template arguments, so a type's header has to be included here before it can be listed.
 * The function keeps no state and works on nothing but the module it receives.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/session/LevelAbstractionsSystem.h"
#include "level/session/LevelEvents.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/LevelPlayingContext.h"
#include "level/session/LevelPlayingContextLooks.h"
#include "level/session/LevelSessionRunner.h"
#include "level/session/StatefulParametersSystem.h"

namespace KorvaneModules::Quarlow {

void RegisterSessionTypes(Engine::TypeModule& module)
{
    // The leading :: starts the lookup at the global namespace, while LevelAbstractions below is
    // found through the enclosing KorvaneModules.
    module.Add<::Client::Quarlow::LevelEventsSystem, ::Client::LevelFlowContext>();
    module.Add<LevelAbstractions::LevelAbstractionsSystem, LevelSessionRunner::LevelSessionRunnerSystem>();
    module.Add<::Client::CurrentLevelPlayingContextSystem>();
    module.Add<::Client::LevelPlayingContextComponentData, ::Client::LevelPlayingContextComponent>();
    module.Add<::Client::LevelPlayingContextMaterial, ::Client::LevelPlayingContextMaterialSwapper>();
    module.Add<::Client::LevelPlayingContextSprite, ::Client::LevelPlayingContextSpritesSwapper>();
    module.Add<::Client::LevelPlayingContextPivot, ::Client::LevelPlayingContextPivotsPicker>();

    namespace Game = ::Client::Quarlow;
    module.Add<Game::LevelEventBase, Game::LevelStartedEvent, Game::LevelContinuedEvent, Game::LevelCompletedEvent,
        Game::LevelFailedEvent, Game::LevelAbandonedEvent, Game::StatefulParametersSystem>();
}

} // namespace KorvaneModules::Quarlow
