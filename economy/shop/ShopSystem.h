/*
 * Declares the class that puts the shop together: services come in through the constructor, and
 * what it builds from them is read from its public members. The two item factory members refer to
 * one object, once for adding and once for reading.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "economy/iap/IShopOffers.h"
#include "economy/iap/IStore.h"
#include "economy/purchasing/IShop.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "economy/shop/ShopContent.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Shop {

// A declaration is enough here, since the system holds these only through a Ref.
class ShopButtonController;
class ShopContentWidgetController;

class ShopSystem final : public SystemComposition::ISystemComposer {
public:
    ShopSystem(const Ref<IShopViewPresentation>& shopViewPresentation,
        const Ref<Configuration::IConfigurationGetterFactory>& configurationGetterFactory,
        const Ref<InAppPurchase::IProducts>& products, const Ref<InAppPurchase::IStore>& store,
        const Ref<Purchasing::IShop>& shop, const Ref<IShopAssets>& shopAssets,
        const Ref<IShopEnoughCurrencyProvider>& enoughCurrencyProvider,
        const Ref<IShopRewardProvider>& shopRewardProvider, const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<IAPPurchasing::IShopOffersRegistry>& shopOffersRegistry);

    // These four are filled by the constructor and named in Describe, which is how other systems
    // get them.
    Ref<IShopViewFlowFactory> shopViewFlowFactory;
    Ref<::Client::Shop::IShopItemFactoryRegistry> shopItemFactoryRegistry;
    Ref<::Client::Shop::IShopItemFactoryIterator> shopItemFactoryIterator;
    Ref<IShopViewRefresher> shopViewRefresher;

    static void Describe(TypeDescription<ShopSystem>& type);

private:
    Ref<ShopButtonController> buttons;
    Ref<ShopContentWidgetController> contentWidgets;
};

} // namespace KorvaneModules::Shop
