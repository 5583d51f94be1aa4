/*
 * Pays the coins of a won level into the inventory and returns a reminder of the same amount, to
 * be shown later. The factory picks the resolver by level type: a normal win pays a fixed sum, a
 * bonus level the sum of its goals' amounts. `QueuedCoins` adds up the reminders still waiting and
 * leaves the inventory alone.
 */
#include "level/runner/LevelTypeCompletedResolver.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::Quarlow {

using KorvaneModules::InventoryItems::IInventory;
using KorvaneModules::Quarlow::ILevelPlayServices;

namespace {

Ref<LevelCompletedVisualReminder> PayCoins(IInventory& inventory, int coins, std::string_view reason)
{
    inventory.Add(Items::COINS, coins, reason);
    return MakeRef<LevelCompletedVisualReminder>(Items::COINS, coins);
}

} // namespace

int LevelCompletedVisualReminder::QueuedCoins(const IVisualReminders& visualReminders)
{
    int coins = 0;
    for (const Ref<IVisualReminder>& reminder : visualReminders.IterateReminders()) {
        // Other kinds of reminder are passed over even if they hold coins. Two normal wins in the
        // queue give 20 + 20 = 40.
        if (!Engine::Cast<LevelCompletedVisualReminder>(reminder))
            continue;
        for (const VisualReminderReward& reward : reminder->Rewards()) {
            if (reward.ItemId == Items::COINS)
                coins += reward.Amount;
        }
    }
    return coins;
}

Ref<LevelCompletedVisualReminder> NormalLevelCompletedResolver::Resolve(IInventory& inventory, ILevelPlayServices&)
{
    return PayCoins(inventory, COINS_EARNED_ON_LEVEL_WON, "LevelCompleted");
}

Ref<LevelCompletedVisualReminder> BonusLevelCompletedResolver::Resolve(
    IInventory& inventory, ILevelPlayServices& levelPlayServices)
{
    int coinsEarned = 0;
    // Goals with amounts of 12 and 30 pay 42. Without goals the sum is 0, and a reminder is
    // returned all the same.
    for (const Ref<LevelGoal>& goal : levelPlayServices.LevelGoals().Goals())
        coinsEarned += goal->Amount();
    return PayCoins(inventory, coinsEarned, "BonusLevel");
}

Ref<LevelTypeCompletedResolver> LevelTypeCompletedResolverFactory::Create(std::string_view levelType)
{
    if (levelType == "Bonus")
        return MakeRef<BonusLevelCompletedResolver>();
    return MakeRef<NormalLevelCompletedResolver>();
}

} // namespace Client::Quarlow
