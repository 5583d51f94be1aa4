/*
 * Builds the shop's objects once, in the constructor, from services that come from outside. The
 * order follows what each needs: the configuration goes into the tracker, the tracker and the item
 * registry go into the view controllers, and these go into the flow factory that the shop button
 * gets. Describe lists the constructor's arguments and the members that are handed on to other
 * systems.
 */
#include "economy/shop/ShopSystem.h"

#include "economy/shop/internal/ControllerFactory.h"
#include "economy/shop/internal/ShopOffers.h"
#include "economy/shop/internal/ShopViewFlow.h"
#include "economy/shop/internal/ShopViewRefresher.h"
#include "economy/shop/internal/ShopWidgetControllers.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Shop {

ShopSystem::ShopSystem(const Ref<IShopViewPresentation>& shopViewPresentation,
    const Ref<Configuration::IConfigurationGetterFactory>& configurationGetterFactory,
    const Ref<InAppPurchase::IProducts>& products, const Ref<InAppPurchase::IStore>& store,
    const Ref<Purchasing::IShop>& shop, const Ref<IShopAssets>& shopAssets,
    const Ref<IShopEnoughCurrencyProvider>& enoughCurrencyProvider, const Ref<IShopRewardProvider>& shopRewardProvider,
    const Ref<Korvane::IUserSettings>& userSettings, const Ref<IAPPurchasing::IShopOffersRegistry>& shopOffersRegistry)
{
    const Ref<IShopConfigGetter> config = configurationGetterFactory->GetConfiguration<ShopConfig>();
    // One object stands behind both interfaces, so what is registered through the first member is
    // what readers of the second, and the controllers, walk through.
    const auto itemFactories = MakeRef<::Client::Shop::ShopItemFactoryRegistry>();
    shopItemFactoryRegistry = itemFactories;
    shopItemFactoryIterator = itemFactories;
    shopViewRefresher = MakeRef<::Client::Shop::ShopViewRefresher>();

    // The offers, the availability check, the controllers and the flow factory share this one
    // tracker, so they all work on the same record.
    const auto tracker = MakeRef<ShopEntryPurchaseTracker>(userSettings, config);
    shopOffersRegistry->Register(MakeRef<ShopOffers>(config, tracker));
    const auto controllers = MakeRef<ControllerFactory>(ShopViewServices{shopViewPresentation, shopAssets, config,
        itemFactories, shopViewRefresher, MakeRef<ShopEntryAvailability>(tracker), tracker, products});
    shopViewFlowFactory = MakeRef<ShopViewFlowFactory>(
        ShopFlowServices{products, store, controllers, shop, enoughCurrencyProvider, shopRewardProvider}, tracker);

    // Held as members so that they live as long as the system; Describe doesn't hand them on.
    buttons = MakeRef<ShopButtonController>(shopViewFlowFactory);
    contentWidgets = MakeRef<ShopContentWidgetController>(config);
}

void ShopSystem::Describe(TypeDescription<ShopSystem>& type)
{
    // The types and the names stand in the order of the constructor's parameters, so a new
    // dependency belongs at the same place in all three lists.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IShopViewPresentation, Configuration::IConfigurationGetterFactory, InAppPurchase::IProducts,
            InAppPurchase::IStore, Purchasing::IShop, IShopAssets, IShopEnoughCurrencyProvider, IShopRewardProvider,
            Korvane::IUserSettings, IAPPurchasing::IShopOffersRegistry>("shopViewPresentation",
            "configurationGetterFactory", "products", "store", "shop", "shopAssets", "enoughCurrencyProvider",
            "shopRewardProvider", "userSettings", "shopOffersRegistry")
        .Gives<&ShopSystem::shopViewFlowFactory>("shopViewFlowFactory")
        .Gives<&ShopSystem::shopItemFactoryRegistry>("shopItemFactoryRegistry")
        .Gives<&ShopSystem::shopItemFactoryIterator>("shopItemFactoryIterator")
        .Gives<&ShopSystem::shopViewRefresher>("shopViewRefresher");
}

} // namespace KorvaneModules::Shop
