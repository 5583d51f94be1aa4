#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterAssetTypes();

// `RegisterAssetTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterBundleTypes(Engine::TypeModule& module);
void RegisterInstantiatorTypes(Engine::TypeModule& module);
void RegisterContentLoaderTypes(Engine::TypeModule& module);
void RegisterAssetDescriptionTypes(Engine::TypeModule& module);

namespace KorvaneModules::Localization {
void RegisterLocalizationTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::Random {
void RegisterRandomTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::PersistentObjectPooling {
void RegisterPersistentObjectPoolingTypes(Engine::TypeModule& module);
}
