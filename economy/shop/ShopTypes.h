/*
 * Declares the one function that registers the shop's types.
 */
#pragma once

namespace Engine {
class TypeModule;
}

namespace KorvaneModules::Shop {

void RegisterShopTypes(Engine::TypeModule& module);

} // namespace KorvaneModules::Shop
