/*
 * Creates a module in the type registry for each asset package and passes it straight to the
 * function that fills it. A new package needs a declaration in the header and a call here; without
 * the call its types stay unregistered.
 */
#include "assets/AssetTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterAssetTypes()
{
    RegisterBundleTypes(Types::AddModule("com.vudaradidave.asset-bundles"));
    RegisterInstantiatorTypes(Types::AddModule("com.vudaradidave.instantiator"));
    RegisterContentLoaderTypes(Types::AddModule("com.vudaradidave.system-content-loader"));
    RegisterAssetDescriptionTypes(Types::AddModule("com.vudaradidave.asset-descriptions"));
    KorvaneModules::Localization::RegisterLocalizationTypes(Types::AddModule("com.vudaradidave.localization"));
    KorvaneModules::Random::RegisterRandomTypes(Types::AddModule("com.vudaradidave.random"));
    KorvaneModules::PersistentObjectPooling::RegisterPersistentObjectPoolingTypes(
        Types::AddModule("com.vudaradidave.persistent-object-pooling"));
}
