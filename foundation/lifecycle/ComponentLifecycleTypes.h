/*
 * Declares the registration call; its reference needs only a forward-declared `TypeModule`.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::ComponentLifecycle {

void RegisterComponentLifecycleTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::ComponentLifecycle
