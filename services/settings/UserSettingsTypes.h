#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::UserSettings {

void RegisterUserSettingsTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::UserSettings
