/*
 * Writes a reward as a plain number or, for unlimited items, as a time; the two forms differ in
 * how they make whole numbers.
 */
#include "meta/features/RewardAmountText.h"

#include "assets/localization/L.h"
#include "economy/inventory/InventorySuffixes.h"
#include "engine/math/Numbers.h"

namespace Client {

using KorvaneModules::InventoryItems::InventoryItemTypeChecker;

namespace {

// Makes whole minutes first, then hours from those. 5400 seconds are 90 minutes, so 1h when cut
// and 2h when rounded; 3570 are 59m when cut, but round to 60 minutes and read 1h.
std::string Duration(int seconds, int32_t (*toWhole)(double))
{
    const int minutes = toWhole(seconds / 60.0);
    return minutes < 60 ? L::Format("{0}m", minutes) : L::Format("{0}h", toWhole(minutes / 60.0));
}

} // namespace

std::string RewardAmountText::OnRow(std::string_view itemId, int amount)
{
    return InventoryItemTypeChecker::IsUnlimitedItemType(itemId) ? Duration(amount, Engine::CutToInt)
                                                                 : L::FormatNumber(amount);
}

std::string RewardAmountText::InFlight(std::string_view itemId, int amount)
{
    return InventoryItemTypeChecker::IsUnlimitedItemType(itemId) ? Duration(amount, Engine::RoundToInt)
                                                                 : "+" + L::FormatNumber(amount);
}

} // namespace Client
