#include "economy/shop/internal/ShopOffers.h"

namespace KorvaneModules::Shop {

ShopOffers::ShopOffers(Ref<IShopConfigGetter> config, Ref<IShopEntryPurchaseTracker> tracker)
    : config(std::move(config))
    , tracker(std::move(tracker))
{
}

Ref<IAPPurchasing::IAPPurchase> ShopOffers::FindOffer(const std::string& productId) const
{
    const Ref<ShopConfig> current = config->Get();
    for (const ShopEntry& entry : current->Entries) {
        auto offer = Engine::Cast<IAPPurchasing::IAPPurchase>(entry.GetPurchase());
        if (offer && offer->FullIAPIdentifier() == productId)
            return offer;
    }
    return nullptr;
}

void ShopOffers::CountPurchase(const std::string& productId, const Ref<Purchasing::Purchase>& purchase)
{
    if (!tracker->ShopEntryPurchased(purchase))
        tracker->ShopEntryPurchased(FindOffer(productId));
}

} // namespace KorvaneModules::Shop
