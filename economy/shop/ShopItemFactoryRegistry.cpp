/*
 * Sorts the factories by Order at each registration, so that readers can walk them from the lowest
 * up.
 */
#include "economy/shop/ShopItemFactoryRegistry.h"

#include <algorithm>

namespace Client::Shop {

void ShopItemFactoryRegistry::Register(Ref<IShopItemFactory> factory)
{
    factories.push_back(std::move(factory));
    std::ranges::sort(factories, {}, [](const Ref<IShopItemFactory>& one) { return one->Order(); });
}

} // namespace Client::Shop
