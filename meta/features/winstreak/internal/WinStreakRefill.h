/*
 * Declares the purchase that lifts a player from tier 0 to the highest tier on offer. Price and
 * currency can be asked for separately, and the price is read from the configuration each time.
 */
#pragma once

#include "meta/features/winstreak/IWinStreak.h"

namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace Client::WinStreak {

class WinStreakRefill final : public IWinStreakRefill {
public:
    WinStreakRefill(Ref<IWinStreak> winStreak, Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<IWinStreakConfigGetter> config);

    int RefillCost() const override;
    std::string_view RefillCurrency() const override;
    WinSreakRefillResult TryRefill() override;

private:
    const Ref<IWinStreak> winStreak;
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<IWinStreakConfigGetter> config;
};

} // namespace Client::WinStreak
