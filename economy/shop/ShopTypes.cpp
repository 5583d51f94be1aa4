/*
 * Adds the shop's types to a type module in one call: those of the shop's package, of its catalog
 * and of the game's own views and items.
 */
#include "economy/EconomyTypes.h"

#include "economy/shop/ClientShopSystem.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/ShopButton.h"
#include "economy/shop/ShopCatalogSystemBuilder.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "economy/shop/ShopSystem.h"
#include "economy/shop/ShopView.h"
#include "economy/shop/internal/BundleVisualShopItem.h"
#include "economy/shop/internal/CoinVisualShopItem.h"
#include "economy/shop/internal/ShopAssets.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::Shop {

void RegisterShopTypes(Engine::TypeModule& module)
{
    // StylingIdentifiersProviderFactory picks its module by finding IStylingIdentifiersProvider
    // among the classes, so the interface has to be added along with a class that implements it.
    module.Add<ShopEntry, ShopConfig, ShopEntryPurchaseTrackingData, IStylingIdentifiersProvider,
        StylingIdentifiersEnumExporter, ShopSystem>();
    module.Add<ShopCatalog::CatalogItemIdentifier, ShopCatalog::CatalogItem, ShopCatalog::ShopCatalogConfig,
        ShopCatalog::CatalogItemMetaData, ShopCatalog::ShopCatalogSystem, ShopCatalog::ShopCatalogSystemBuilder>();

    using namespace ::Client::Shop;
    module.Add<CoinPurchase, ClientShopSystem, ShopItemStylingIdentifiersProvider>();
    module.Add<::Client::ShopButton, ::Client::PurchasePriceWidget, ShopView, ShopSpinnerView, ShopErrorView>();
    // Nested types such as PackPicture and Entry are added by themselves, beside the class that
    // stores a list of them.
    module.Add<ShopItemVisualAnimator, VisualShopItem, CoinVisualShopItem::PackPicture, CoinVisualShopItem,
        BundleVisualShopItemEntry, BundleVisualShopItem, VisualShopItemDatabase::Entry, VisualShopItemDatabase>();
}

} // namespace KorvaneModules::Shop
