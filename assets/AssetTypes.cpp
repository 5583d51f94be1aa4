#include "assets/AssetTypes.h"

#include "assets/loading/ContentLoaderTypes.h"
#include "assets/objects/PersistentObjectPoolTypes.h"
#include "assets/objects/RandomTypes.h"
#include "engine/types/Types.h"

using Engine::Types;

void RegisterAssetTypes()
{
    RegisterContentLoaderTypes(Types::AddModule("com.vudaradidave.system-content-loader"));
    KorvaneModules::Random::RegisterRandomTypes(Types::AddModule("com.vudaradidave.random"));
    KorvaneModules::PersistentObjectPooling::RegisterPersistentObjectPoolingTypes(
        Types::AddModule("com.vudaradidave.persistent-object-pooling"));
}
