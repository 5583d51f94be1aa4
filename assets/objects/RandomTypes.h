/*
 * Declares the registration of the random generators and their factories.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Random {

void RegisterRandomTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Random
