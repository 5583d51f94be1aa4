#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterFoundationTypes();

// What that calls, each defined in its own folder.
void RegisterAssetReferenceTypes(Engine::TypeModule& module);

namespace KorvaneModules::ComponentLifecycle {
void RegisterComponentLifecycleTypes(Engine::TypeModule& module);
}
