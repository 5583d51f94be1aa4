/*
 * Keeps lists of purchase records as JSON in the signed preferences. A list is loaded once, at
 * construction; after that the copy in memory is what gets read and changed, and it is saved whole
 * after a change. The pending list has a cap and a lookup by product, the completed one has
 * neither.
 */
#include "economy/iap/PersistedPurchases.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <algorithm>

namespace KorvaneModules::IAPPurchasing {

void SerializablePurchase::Describe(TypeDescription<SerializablePurchase>& type)
{
    type.Json<&SerializablePurchase::AnalyticsTag>("tag")
        .Json<&SerializablePurchase::IapIdentifier>("iapIdentifier")
        .Json<&SerializablePurchase::GameItems>("gameItemsPackage");
}

void SerializablePurchases::Describe(TypeDescription<SerializablePurchases>& type)
{
    // The pending and the completed list both use this field name; their preference keys keep them
    // apart.
    type.Json<&SerializablePurchases::IapPurchases>("pendingIapPurchases");
}

PersistedPurchases::PersistedPurchases(std::string_view key, size_t mostKept)
    : storage(MakeRef<KorvanePrefs::PlayerPrefsSignedString>("KorvaneModules.Purchasing", key))
    , list(storage.Load())
    , mostKept(mostKept)
{
    // Get reads the identifier of each record without a null check, so empty entries have to go
    // first.
    std::erase(list->IapPurchases, nullptr);
}

void PersistedPurchases::Add(Ref<SerializablePurchase> record)
{
    list->IapPurchases.push_back(std::move(record));
    // With a cap of 100, the 101st record pushes out the one at the front.
    if (list->IapPurchases.size() > mostKept)
        list->IapPurchases.erase(list->IapPurchases.begin());
    storage.Save(*list);
}

void PersistedPurchases::Remove(const Ref<SerializablePurchase>& record)
{
    if (std::erase(list->IapPurchases, record) > 0)
        storage.Save(*list);
}

void PersistedPurchases::RemoveAll()
{
    list->IapPurchases.clear();
    storage.Save(*list);
}

PersistedPendingDeferredIapPurchases::PersistedPendingDeferredIapPurchases()
    : PersistedPurchases("PendingIAPPurchasesV2", MostKept)
{
}

Ref<SerializablePurchase> PersistedPendingDeferredIapPurchases::Get(const std::string& identifier) const
{
    // Searches from the back, because Add appends: of the products A, B, A it finds the third
    // record.
    const auto found = std::find_if(
        All().rbegin(), All().rend(), [&](const auto& record) { return record->IapIdentifier == identifier; });
    return found == All().rend() ? nullptr : *found;
}

PersistedCompletedDeferredPurchases::PersistedCompletedDeferredPurchases()
    : records("CompletedIAPPurchasesV2")
{
}

} // namespace KorvaneModules::IAPPurchasing
