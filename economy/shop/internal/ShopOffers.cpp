/*
 * Finds the shop's entries that are sold as an IAPPurchase and counts paid purchases towards them.
 * Both public methods go through OffersOf, which reads the config anew on each call and keeps the
 * order of its entries.
 */
#include "economy/shop/internal/ShopOffers.h"

#include "economy/iap/PersistedPurchases.h"

#include <algorithm>

namespace KorvaneModules::Shop {

ShopOffers::ShopOffers(Ref<IShopConfigGetter> config, Ref<IShopEntryPurchaseTracker> tracker)
    : config(std::move(config))
    , tracker(std::move(tracker))
{
}

Ref<IAPPurchasing::IAPPurchase> ShopOffers::FindOffer(const std::string& productId) const
{
    const auto offers = OffersOf(productId);
    return offers.empty() ? nullptr : offers.front();
}

void ShopOffers::CountPurchase(
    const IAPPurchasing::SerializablePurchase& paid, const Ref<Purchasing::Purchase>& purchase)
{
    // The purchase object itself is tried first. Only if the tracker doesn't take it is an entry
    // looked up by what was paid.
    if (tracker->ShopEntryPurchased(purchase))
        return;
    const auto offers = OffersOf(paid.IapIdentifier);
    // Several entries can share a product, so the rewards decide. With offers of 100 and 500
    // coins, a payment for 500 counts towards the second, and one for 300 matches neither and
    // counts towards the first.
    const auto taken =
        std::ranges::find_if(offers, [&](const auto& offer) { return offer->Rewards.Items == paid.GameItems.Items; });
    tracker->ShopEntryPurchased(taken == offers.end() ? FindOffer(paid.IapIdentifier) : *taken);
}

std::vector<Ref<IAPPurchasing::IAPPurchase>> ShopOffers::OffersOf(const std::string& productId) const
{
    std::vector<Ref<IAPPurchasing::IAPPurchase>> offers;
    const Ref<ShopConfig> current = config->Get();
    for (const ShopEntry& entry : current->Entries) {
        const auto offer = Engine::Cast<IAPPurchasing::IAPPurchase>(entry.GetPurchase());
        if (offer && offer->FullIAPIdentifier() == productId)
            offers.push_back(offer);
    }
    return offers;
}

} // namespace KorvaneModules::Shop
