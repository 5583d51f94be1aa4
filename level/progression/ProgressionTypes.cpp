/*
 * Registers the level progression's data, its system and its command handler with a type module in
 * a single call.
 */
#include "level/LevelTypes.h"

#include "engine/types/TypeModule.h"
#include "level/progression/LevelProgression.h"
#include "level/progression/LevelProgressionCommandHandler.h"

namespace KorvaneModules::Quarlow {

void RegisterProgressionTypes(Engine::TypeModule& module)
{
    module.Add<LevelProgression, LevelProgressionSystem, LevelProgressionCommandHandler>();
}

} // namespace KorvaneModules::Quarlow
