#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterRuntimeTypes();

// `RegisterRuntimeTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterConstantTypes(Engine::TypeModule& module);
void RegisterLifeCycleTypes(Engine::TypeModule& module);
void RegisterDeviceTypes(Engine::TypeModule& module);
void RegisterConfigurationTypes(Engine::TypeModule& module);

namespace KorvaneModules::RuntimeTools {
void RegisterRuntimeToolsTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::RuntimeConsole {
void RegisterConsoleTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::Skeletal {
void RegisterSkeletalTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::AppStoreLauncher {
void RegisterStoreLauncherTypes(Engine::TypeModule& module);
}
