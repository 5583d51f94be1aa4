#include "level/progression/ProgressionTypes.h"

#include "engine/types/TypeModule.h"
#include "level/progression/LevelProgression.h"

namespace KorvaneModules::Quarlow {

void RegisterProgressionTypes(Engine::TypeModule& module)
{
    module.Add<LevelProgression, LevelProgressionSystem>();
}

} // namespace KorvaneModules::Quarlow
