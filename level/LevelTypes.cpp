/*
 * Registers the level's types by opening one type module and passing it to each package's register
 * function in turn.
 */
#include "level/LevelTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterLevelTypes()
{
    using namespace KorvaneModules::Quarlow;
    // All packages share this module. A new one needs a declaration in the header and a call
    // below.
    Engine::TypeModule& module = Types::AddModule("com.vudaradidave.quarlow-level");
    RegisterRecordTypes(module);
    RegisterDatabaseTypes(module);
    RegisterWorldTypes(module);
    RegisterHoleTypes(module);
    RegisterSteeringTypes(module);
    RegisterCollectionTypes(module);
    RegisterEffectTypes(module);
    Client::Quarlow::RegisterBoosterTypes(module);
    RegisterProgressionTypes(module);
    RegisterSessionTypes(module);
    RegisterRunnerTypes(module);
}
