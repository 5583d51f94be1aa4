/*
 * Declares the one call that registers the purchase types with a type module.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::InAppPurchase {

void RegisterInAppPurchaseTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::InAppPurchase
