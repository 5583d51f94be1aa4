/*
 * Decides whether an amount of an inventory item can be given to a player. The item is checked
 * before the amount, and the first fault found is the one returned.
 */
#include "economy/items/Rewards.h"

#include "economy/inventory/InventorySuffixes.h"
#include "economy/items/Items.h"
#include "level/boosters/BoosterIds.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::InventoryItemTypeChecker;
using KorvaneModules::InventoryItems::InventorySuffixes;

namespace {

// 315,360,000, which still fits an int32_t; exactly this long is accepted.
constexpr int32_t LongestPass = 10 * 365 * 24 * 3600; // seconds

/// They can also be had as a pass, or as free tokens.
constexpr std::string_view UsedItems[] = {Items::LIVES, InGameBoosters::TIME_FREEZE,
    InGameBoosters::TIMED_SIZE_INCREASE, InGameBoosters::MAGNET, InGameBoosters::GOAL_COMPASS,
    PreGameBoosters::PERMANENT_SIZE_INCREASE, PreGameBoosters::TIME_INCREASE};
constexpr std::string_view SpentItems[] = {Items::COINS, Items::COMPLETIONIST};

} // namespace

std::string Rewards::FaultOf(std::string_view item, int32_t amount)
{
    const bool isPass = InventoryItemTypeChecker::IsUnlimitedItemType(item);
    // Only one kind of suffix is taken off, so the bare name can be looked up in UsedItems.
    const std::string used =
        InventorySuffixes::Without(item, isPass ? InventorySuffixes::UNLIMITED : InventorySuffixes::FREE_TOKEN);
    // SpentItems is compared with the full name, so a pass or a token of coins is refused.
    if (std::ranges::count(UsedItems, used) == 0 && std::ranges::count(SpentItems, item) == 0)
        return fmt::format("nobody can be given \"{}\"", item);
    if (amount <= 0)
        return fmt::format("it gives {} of \"{}\"", amount, item);
    return isPass && amount > LongestPass ? fmt::format("\"{}\" would last for more than ten years", item) : "";
}

} // namespace Client::Quarlow
