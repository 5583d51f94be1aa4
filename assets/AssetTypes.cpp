#include "assets/AssetTypes.h"

#include "assets/objects/PersistentObjectPoolTypes.h"
#include "assets/objects/RandomTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterAssetTypes()
{
    KorvaneModules::Random::RegisterRandomTypes(Types::AddModule("com.vudaradidave.random"));
    KorvaneModules::PersistentObjectPooling::RegisterPersistentObjectPoolingTypes(
        Types::AddModule("com.vudaradidave.persistent-object-pooling"));
}
