/*
 * Declares the function that adds the skeletal components to a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Skeletal {

void RegisterSkeletalTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Skeletal
