#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterServiceTypes();

// What that calls, each defined in its own folder.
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
