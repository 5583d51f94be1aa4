#pragma once

#include "meta/mainflow/VisualReminders.h"

#include <string_view>

namespace KorvaneModules::InventoryItems {
class IInventory;
}

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::Quarlow {

/// What a won level brought in.
class LevelCompletedVisualReminder final : public IVisualReminder {
public:
    LevelCompletedVisualReminder(std::string itemId, int amount)
        : rewards{{std::move(itemId), amount}}
    {
    }
    const std::vector<VisualReminderReward>& Rewards() const override { return rewards; }

    /// The coins of all won levels that the player hasn't seen fly in.
    static int QueuedCoins(const IVisualReminders& visualReminders);

private:
    const std::vector<VisualReminderReward> rewards;
};

/// Pays the reward of a won level.
class LevelTypeCompletedResolver {
public:
    virtual ~LevelTypeCompletedResolver() = default;
    /// The answer is there to be queued, so that the player sees the reward fly in.
    virtual Ref<LevelCompletedVisualReminder> Resolve(KorvaneModules::InventoryItems::IInventory& inventory,
        KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) = 0;
};

class NormalLevelCompletedResolver final : public LevelTypeCompletedResolver {
public:
    static constexpr int COINS_EARNED_ON_LEVEL_WON = 20;

    Ref<LevelCompletedVisualReminder> Resolve(KorvaneModules::InventoryItems::IInventory& inventory,
        KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) override;
};

/// A coin for each point.
class BonusLevelCompletedResolver final : public LevelTypeCompletedResolver {
public:
    Ref<LevelCompletedVisualReminder> Resolve(KorvaneModules::InventoryItems::IInventory& inventory,
        KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) override;
};

class LevelTypeCompletedResolverFactory {
public:
    /// "Bonus" to the letter; everything else is a normal level.
    static Ref<LevelTypeCompletedResolver> Create(std::string_view levelType);
};

} // namespace Client::Quarlow
