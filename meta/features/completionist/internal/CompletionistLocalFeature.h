#pragma once

#include "meta/features/FeatureNames.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/features/completionist/ICompletionist.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

#include <optional>

namespace Client {

/// Records the levels that are cleared, and pays their tokens. One for the whole run. It keeps nothing by itself: the
/// stored list may be replaced by another device's at any time.
class CompletionistLocalFeature final : public ICompletionist {
public:
    using ConfigGetter = KorvaneModules::PuzzleGames::Configuration::IConfigGetter<CompletionistConfig>;

    CompletionistLocalFeature(Ref<ConfigGetter> config,
        KorvaneModules::LevelAbstractions::ILevelSessionEvents& levelSessionEvents,
        Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter,
        Ref<IVisualReminders> visualReminders, Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<Korvane::IUserSettings> userSettings,
        Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabase> mainLevels);

    bool IsFeatureEnabled() const override { return config->Get()->IsEnabled; }
    bool IsFeatureUnlocked() const override;
    bool HasReplayableLevels() const override { return FindLevelToComplete().has_value(); }
    int GetOverallCompletionPercent() const override;
    int UnlockLevel() const override { return config->Get()->UnlockLevel; }
    int GetNextLevelIndexToComplete() const override { return FindLevelToComplete().value_or(0); }
    std::vector<CompletionistEventReward> GetVisibleRewards() const override;

private:
    void OnFinalLevelResult(const KorvaneModules::LevelAbstractions::ILevelSessionData& session);

    std::optional<int> FindLevelToComplete() const;
    /// For each level of the database, whether it is recorded.
    std::vector<bool> CompletedLevelsLookup() const;
    Ref<Completionist::Data::CompletionistPersistableState> State() const;

    const Ref<ConfigGetter> config;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    const Ref<IVisualReminders> visualReminders;
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabase> mainLevels;
    Subscription finalResult;
};

} // namespace Client
