/*
 * Adds the pool system's type to the module it is given, which stays the caller's.
 */
#include "assets/AssetTypes.h"

#include "assets/objects/PersistentObjectPoolSystem.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::PersistentObjectPooling {

void RegisterPersistentObjectPoolingTypes(Engine::TypeModule& module)
{
    module.Add<PersistentObjectPoolSystem>();
}

} // namespace KorvaneModules::PersistentObjectPooling
