/*
 * Declares the registration of the effect types; a forward declaration of TypeModule is enough for
 * the reference.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterEffectTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
