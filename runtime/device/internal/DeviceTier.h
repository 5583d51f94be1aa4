/*
 * Settles which performance tier the running device gets and tells the rest of the game. The class
 * joins the player's stored choice, two selectors and the configuration, keeps one result in an
 * optional member, and has an event for those who must follow a change.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "engine/device/DeviceFacts.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"
#include "runtime/device/ISystemInfo.h"
#include "runtime/device/internal/TierSelectors.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <optional>

namespace KorvaneModules::TieredPerformance {

/// The player's own choice; `None`: there is none.
struct PersistableTier {
    Model::Tier::TierType Tier = Model::Tier::TierType::None;

    static void Describe(TypeDescription<PersistableTier>& type);
};

/// The player's choice counts first, then the benchmark's score, then the table of names, then the configured default.
class DeviceTier final : public Model::IDeviceTier {
public:
    using ConfigGetter = PuzzleGames::Configuration::IConfigGetter<Config::TieredPerformanceConfig>;

    DeviceTier(Ref<ConfigGetter> configGetter, Engine::Platform platform,
        Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo);

    Event<const Model::Tier&>& TierChanged() override { return tierChanged; }
    const Model::Tier& GetTier() override;
    /// Works the tier out again, reports it and raises `TierChanged`.
    void ResolveTier();
    void SetTierAndQuit(Model::Tier::TierType tier) override;
    // `None` is how "no choice" is written, so going back to the default is the same call as
    // choosing a tier.
    void UseDefaultTierAndQuit() override { SetTierAndQuit(Model::Tier::TierType::None); }

private:
    Model::Tier FindDefaultTier() const;
    Model::Tier::TierType ConfiguredDefaultTier() const;
    void Report(const Model::Tier& tier) const;

    const Ref<ConfigGetter> configGetter;
    const Engine::Platform platform;
    const Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    // Members are built in the order declared here. This selector reads its tables while it is
    // built, so it can draw only on the members above it, and the tables then stay as they are.
    const PassmarkTierSelector passmarkTierSelector;
    const FallbackTierSelector fallbackTierSelector;
    const Ref<KorvanePrefs::ILocalStorageObject<PersistableTier>> storedUserSelectedTier;
    const Ref<PersistableTier> userSelectedTier;
    // Empty means that nothing is kept, which is not the same as a kept tier of `None`.
    std::optional<Model::Tier> cachedTier;
    Event<const Model::Tier&> tierChanged;
};

} // namespace KorvaneModules::TieredPerformance
