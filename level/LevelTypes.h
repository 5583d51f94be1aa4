#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterLevelTypes();

// `RegisterLevelTypes` calls these. Each is defined in the folder whose types it adds.

namespace KorvaneModules::Quarlow {
void RegisterRecordTypes(Engine::TypeModule& module);
void RegisterDatabaseTypes(Engine::TypeModule& module);
void RegisterWorldTypes(Engine::TypeModule& module);
void RegisterHoleTypes(Engine::TypeModule& module);
void RegisterSteeringTypes(Engine::TypeModule& module);
void RegisterCollectionTypes(Engine::TypeModule& module);
void RegisterEffectTypes(Engine::TypeModule& module);
void RegisterProgressionTypes(Engine::TypeModule& module);
void RegisterSessionTypes(Engine::TypeModule& module);
void RegisterRunnerTypes(Engine::TypeModule& module);
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {
void RegisterBoosterTypes(Engine::TypeModule& module);
}
