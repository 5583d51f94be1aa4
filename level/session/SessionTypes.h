/*
 * Declares the registration function; a forward declaration of TypeModule is enough for its
 * reference parameter.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Quarlow {

void RegisterSessionTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Quarlow
