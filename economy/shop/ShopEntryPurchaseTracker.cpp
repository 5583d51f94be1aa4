#include "economy/shop/ShopEntryPurchaseTracker.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

#include <algorithm>
#include <limits>

namespace KorvaneModules::Shop {

void ShopEntryPurchaseTrackingData::Describe(TypeDescription<ShopEntryPurchaseTrackingData>& type)
{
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

void ShopEntryPurchaseTracker::ShopEntryPurchased(const Ref<Purchasing::Purchase>& purchase)
{
    const Ref<ShopConfig> current = config->Get();
    const auto entry =
        std::ranges::find_if(current->Entries, [&](const ShopEntry& one) { return one.GetPurchase() == purchase; });
    if (!purchase || entry == current->Entries.end())
        return;
    int32_t& count = userSettings->GetSettings<ShopEntryPurchaseTrackingData>()->PurchaseCounts[entry->Id()];
    if (count < std::numeric_limits<int32_t>::max())
        ++count;
    userSettings->SaveLocalSettings();
}

int32_t ShopEntryPurchaseTracker::GetPurchaseCount(const IShopEntry& entry) const
{
    const auto data = userSettings->GetSettings<ShopEntryPurchaseTrackingData>();
    const int32_t* const count = data->PurchaseCounts.Find(entry.Id());
    return count ? *count : 0;
}

ShopEntryAvailability::ShopEntryAvailability(Ref<IShopEntryPurchaseTracker> tracker)
    : tracker(std::move(tracker))
{
}

bool ShopEntryAvailability::IsForSale(const IShopEntry& entry) const
{
    return entry.PurchaseLimit() < 0 || tracker->GetPurchaseCount(entry) < entry.PurchaseLimit();
}

} // namespace KorvaneModules::Shop
