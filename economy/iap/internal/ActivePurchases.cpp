/*
 * Remembers across runs which products have a purchase with the store. The list is loaded at
 * construction, then read and changed in memory, and saved to the signed preferences only when it
 * has really changed.
 */
#include "economy/iap/internal/ActivePurchases.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <algorithm>

namespace KorvaneModules::InAppPurchase::Data {

void CurrentActivePurchases::Describe(TypeDescription<CurrentActivePurchases>& type)
{
    type.Json<&CurrentActivePurchases::Purchases>("CurrentActivePurchases");
}

ActivePurchases::ActivePurchases()
    : storage(
          MakeRef<KorvanePrefs::PlayerPrefsSignedString>("KorvaneModules.InAppPurchase.Data", "CurrentActivePurchases"))
    , current(storage.Load())
{
}

void ActivePurchases::Add(const std::string& identifier)
{
    // Keeps each product listed at most once; a repeated Add doesn't save either.
    if (HasActivePurchase(identifier))
        return;
    current->Purchases.push_back(identifier);
    storage.Save(*current);
}

void ActivePurchases::Remove(const std::string& identifier)
{
    // Removing a product that isn't listed does nothing and costs no save.
    if (std::erase(current->Purchases, identifier) > 0)
        storage.Save(*current);
}

bool ActivePurchases::HasActivePurchase(const std::string& identifier) const
{
    return std::ranges::count(current->Purchases, identifier) > 0;
}

} // namespace KorvaneModules::InAppPurchase::Data
