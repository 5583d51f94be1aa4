#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterFoundationTypes();

// `RegisterFoundationTypes` calls these. Each is defined in the folder whose types it adds.
void RegisterAssetReferenceTypes(Engine::TypeModule& module);

namespace KorvaneModules::ComponentLifecycle {
void RegisterComponentLifecycleTypes(Engine::TypeModule& module);
}
