/*
 * Declares the registration of the purchasing types, with TypeModule only forward-declared.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Purchasing {

void RegisterPurchasingTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Purchasing
