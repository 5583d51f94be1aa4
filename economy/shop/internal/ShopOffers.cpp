#include "economy/shop/internal/ShopOffers.h"

#include <algorithm>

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
        if (offer && offer->FullIAPIdentifier() == productId && !entry.HasEmptyReward())
            return offer;
    }
    return nullptr;
}

void ShopOffers::CountPurchase(const std::string& productId, const Ref<Purchasing::Purchase>& purchase)
{
    const auto holdsIt = [&](const ShopEntry& entry) { return entry.GetPurchase() == purchase; };
    if (purchase && std::ranges::any_of(config->Get()->Entries, holdsIt))
        tracker->ShopEntryPurchased(purchase);
    else
        tracker->ShopEntryPurchased(FindOffer(productId));
}

} // namespace KorvaneModules::Shop
