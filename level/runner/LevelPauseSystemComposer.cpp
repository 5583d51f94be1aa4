/*
 * Registers the composer as an `ISystemComposer` that is built without dependencies and gives out
 * its pause flag as "levelPause".
 */
#include "level/runner/LevelPauseSystemComposer.h"

#include "engine/types/TypeDescription.h"

namespace Client {

void LevelPauseSystemComposer::Describe(TypeDescription<LevelPauseSystemComposer>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&LevelPauseSystemComposer::levelPause>("levelPause");
}

} // namespace Client
