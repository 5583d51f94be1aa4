#include "assets/AssetTypes.h"

#include "assets/bundles/BundleTypes.h"
#include "assets/loading/AssetDescriptionTypes.h"
#include "assets/loading/ContentLoaderTypes.h"
#include "assets/localization/LocalizationTypes.h"
#include "assets/objects/Instantiator.h"
#include "assets/objects/PersistentObjectPoolTypes.h"
#include "assets/objects/RandomTypes.h"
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
