/*
 * Keeps amounts in the player's settings and holds no copy. Both changes work out what can really
 * be added or taken, then pass through one method that writes, saves and raises the event.
 */
#include "economy/inventory/PersistedQuantifiedInventory.h"

#include "economy/inventory/PersistableState.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <stdexcept>

namespace KorvaneModules::InventoryItems {

PersistedQuantifiedInventory::PersistedQuantifiedInventory(Ref<Korvane::IUserSettings> userSettings)
    : userSettings(std::move(userSettings))
{
}

int32_t PersistedQuantifiedInventory::GetAmount(std::string_view item) const
{
    const int32_t* const amount = userSettings->GetSettings<PersistableState>()->items.Find(std::string(item));
    return amount ? std::max(0, *amount) : 0; // A damaged or foreign save may hold less.
}

void PersistedQuantifiedInventory::Add(std::string_view item, int32_t amount)
{
    if (amount < 0)
        throw std::invalid_argument("Should not Add negative amount to the inventory");
    const int32_t held = GetAmount(item);
    // Stops at the largest number instead of overflowing: with 2147483640 held, adding 100 adds 7,
    // and the event reports 7.
    const int32_t added = std::min(amount, std::numeric_limits<int32_t>::max() - held);
    Store(item, held + added, added);
}

void PersistedQuantifiedInventory::Consume(std::string_view item, int32_t amount)
{
    const int32_t held = GetAmount(item);
    // Widened to 64 bits because the smallest 32-bit number has no positive counterpart there.
    // With 3 held, both 5 and -5 take 3.
    const auto taken = static_cast<int32_t>(std::min<int64_t>(std::abs(int64_t(amount)), held));
    Store(item, held - taken, -taken);
}

void PersistedQuantifiedInventory::Store(std::string_view item, int32_t amount, int32_t change)
{
    userSettings->GetSettings<PersistableState>()->items.Set(std::string(item), amount);
    userSettings->SaveLocalSettings();
    // Raised last, so listeners already read the new amount. A change of 0 is saved and reported
    // too.
    inventoryChanged.Raise({std::string(item), change});
}

} // namespace KorvaneModules::InventoryItems
