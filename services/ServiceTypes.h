#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterServiceTypes();

// `RegisterServiceTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterCloudTypes(Engine::TypeModule& module);
void RegisterSyncTypes(Engine::TypeModule& module);
void RegisterAccountTypes(Engine::TypeModule& module);
void RegisterMiscTypes(Engine::TypeModule& module);

namespace KorvaneModules::UserSettings {
void RegisterUserSettingsTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::TimeTracking {
void RegisterTimerTypes(Engine::TypeModule& module);
}
