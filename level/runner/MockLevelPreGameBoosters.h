/*
 * Stands in for the pre-game boosters with fixed answers and no state. Queries report nothing
 * owned, free or selected, changes are ignored, and lists come back empty, so callers need no
 * special case.
 */
#pragma once

#include "level/runner/LevelPreGameBoosters.h"

namespace Client::Quarlow {

/// For a game without pre-game boosters: all are locked, and none can be selected or bought.
class MockLevelPreGameBoosters final : public ILevelPreGameBoosters {
public:
    bool HasRequiredInventory(std::string_view) const override { return false; }
    bool IsAlreadySelected(std::string_view) const override { return false; }
    void SetAsSelected(std::string_view) override { }
    void RemoveAsSelected(std::string_view) override { }
    void SetAsSelectedIfUnlimitedOrFree(std::string_view) override { }
    bool IsLocked(std::string_view) const override { return true; }
    bool IsFree(std::string_view) const override { return false; }
    bool HasUnlimitedTime(std::string_view) const override { return false; }
    // Goes with HasUnlimitedTime, which is false for each booster.
    int32_t GetUnlimitedTimeLeftInSeconds(std::string_view) const override { return 0; }
    int32_t AmountInInventory(std::string_view) const override { return 0; }
    void ClearAllSelected() override { }
    // Makes MainLevelsAttemptRunner set up its level without the permanent size increase.
    bool BoosterReadyToConsume(std::string_view) const override { return false; }
    // With an empty list the attempt's booster loop has no rounds, so play begins without waiting
    // for any.
    std::vector<std::string> GetAndConsumeBoosters(std::string_view) override { return {}; }
    std::vector<Ref<KorvaneModules::Quarlow::IBooster>> GetAvailablePreGameBoostersForLevel(
        const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>&) const override
    {
        return {};
    }
    // The co_return makes this a coroutine that ends without a wait; an empty body would return no
    // routine.
    Fibers::Routine StartPurchaseFlow(std::string, std::string) override { co_return; }

    // From here on the methods aren't overrides; they are called on this class itself and give the
    // same empty answers.
    bool HasBoosterInInventory(std::string_view) const { return false; }
    bool HasUnlimitedBoosterInInventory(std::string_view) const { return false; }
    void AddBoosterToUseInNextLevel(std::string_view) { }
    void RemoveBoosterToUseInNextLevel(std::string_view) { }
    std::vector<std::string> ConsumeBoostersToSpawn() { return {}; }
    Fibers::Routine StartBuyFlow(std::string) { co_return; }
};

} // namespace Client::Quarlow
