/*
 * Counts how often the player has bought each offer and decides by that whether it is still for
 * sale. Showing an offer notes its purchase object with its id; a later purchase is traced back to
 * the id by that object, and its count is saved in the user's settings. Availability then compares
 * the count with the offer's limit.
 */
#include "economy/shop/ShopEntryPurchaseTracker.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

#include <algorithm>
#include <limits>

namespace KorvaneModules::Shop {

void ShopEntryPurchaseTrackingData::Describe(TypeDescription<ShopEntryPurchaseTrackingData>& type)
{
    // Saved counts are found under these names; changing either would leave the old counts behind.
    type.Is<Korvane::IPersistableState<ShopEntryPurchaseTrackingData>>()
        .Attribute(Korvane::SettingsProviderAttribute{"purchasedPacks"})
        .Json<&ShopEntryPurchaseTrackingData::PurchaseCounts>("pcs");
}

ShopEntryPurchaseTracker::ShopEntryPurchaseTracker(
    Ref<Korvane::IUserSettings> userSettings, Ref<IShopConfigGetter> config)
    : userSettings(std::move(userSettings))
    , config(std::move(config))
{
}

void ShopEntryPurchaseTracker::ShopEntryShown(const IShopEntry& entry)
{
    // Drops offers whose purchase object is gone, which keeps the list from growing with each new
    // configuration.
    std::erase_if(shown, [](const Shown& one) { return !one.purchase.Lock(); });
    const auto isIts = [&](const Shown& one) { return one.purchase.Lock() == entry.GetPurchase(); };
    if (std::ranges::none_of(shown, isIts))
        shown.push_back({entry.GetPurchase(), entry.Id()});
}

bool ShopEntryPurchaseTracker::ShopEntryPurchased(const Ref<Purchasing::Purchase>& purchase)
{
    // Null is turned away before `IdOf`, where it would equal the expired reference of an offer
    // that is gone.
    const std::optional<std::string> id = purchase ? IdOf(purchase) : std::nullopt;
    if (!id)
        return false;
    int32_t& count = userSettings->GetSettings<ShopEntryPurchaseTrackingData>()->PurchaseCounts[*id];
    // Stops at the largest value, since overflow of a signed integer is undefined and a negative
    // count would pass every limit.
    if (count < std::numeric_limits<int32_t>::max())
        ++count;
    userSettings->SaveLocalSettings();
    return true;
}

std::optional<std::string> ShopEntryPurchaseTracker::IdOf(const Ref<Purchasing::Purchase>& purchase) const
{
    // Looked up before the configuration, as a newer one can hold other objects than the offer
    // that the player saw.
    const auto wasShown =
        std::ranges::find_if(shown, [&](const Shown& one) { return one.purchase.Lock() == purchase; });
    if (wasShown != shown.end())
        return wasShown->id;
    const Ref<ShopConfig> current = config->Get();
    const auto entry = std::ranges::find(current->Entries, purchase, &ShopEntry::GetPurchase);
    return entry == current->Entries.end() ? std::nullopt : std::optional(entry->Id());
}

int32_t ShopEntryPurchaseTracker::GetPurchaseCount(const IShopEntry& entry) const
{
    const auto data = userSettings->GetSettings<ShopEntryPurchaseTrackingData>();
    // Uses `Find`, so that merely asking adds no entry to the settings; an offer never bought
    // counts as 0.
    const int32_t* const count = data->PurchaseCounts.Find(entry.Id());
    return count ? *count : 0;
}

ShopEntryAvailability::ShopEntryAvailability(Ref<IShopEntryPurchaseTracker> tracker)
    : tracker(std::move(tracker))
{
}

bool ShopEntryAvailability::IsForSale(const IShopEntry& entry) const
{
    // With a limit of 3, counts of 0 to 2 leave it for sale and 3 ends it. A limit of 0 is never
    // for sale.
    return entry.PurchaseLimit() < 0 || tracker->GetPurchaseCount(entry) < entry.PurchaseLimit();
}

} // namespace KorvaneModules::Shop
