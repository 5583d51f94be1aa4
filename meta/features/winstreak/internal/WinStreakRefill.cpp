/*
 * Sells a lost streak back for coins. TryRefill() checks the tier, then the funds, and only then
 * takes the price and sets the tier, so a refusal leaves inventory and streak untouched.
 */
#include "meta/features/winstreak/internal/WinStreakRefill.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"

#include <algorithm>

namespace Client::WinStreak {

WinStreakRefill::WinStreakRefill(Ref<IWinStreak> winStreak, Ref<KorvaneModules::InventoryItems::IInventory> inventory,
    Ref<IWinStreakConfigGetter> config)
    : winStreak(std::move(winStreak))
    , inventory(std::move(inventory))
    , config(std::move(config))
{
}

int WinStreakRefill::RefillCost() const
{
    return std::max(config->Get()->RefillCost, 0); // The inventory would take a negative price like any other.
}

std::string_view WinStreakRefill::RefillCurrency() const
{
    return Quarlow::Items::COINS;
}

WinSreakRefillResult WinStreakRefill::TryRefill()
{
    // Checked before the funds: a player with progress gets this answer even when short of coins.
    if (winStreak->CurrentTier() != 0)
        return WinSreakRefillResult::AlreadyProgressed;
    if (!inventory->HasEnough(RefillCurrency(), RefillCost()))
        return WinSreakRefillResult::LackOfFunds;
    inventory->Consume(RefillCurrency(), RefillCost(), "winStreakRefill");
    // Below the top by one: of five tiers it sets 4, and the next win brings 5.
    winStreak->SetTier(winStreak->GetMaxAvailableTier());
    return WinSreakRefillResult::Succeeded;
}

} // namespace Client::WinStreak
