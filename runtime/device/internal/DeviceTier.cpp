/*
 * Works out the device's tier once and keeps it for the run. A choice stored by the player wins;
 * otherwise the benchmark tables, the fallback selector, the configured default and a fixed tier
 * are tried in this order. A new choice is stored and reported, then the game quits, while the
 * cached tier stays as it is.
 */
#include "runtime/device/internal/DeviceTier.h"

#include "engine/Application.h"
#include "engine/types/TypeDescription.h"
#include "runtime/device/internal/DeviceTierSelectedEvent.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "runtime/tools/EngineApplication.h"

namespace KorvaneModules::TieredPerformance {

using Analytics::DeviceToTierMappingInfo;
using Model::Tier;

namespace {

// The score and both thresholds stay 0, as no table took part.
Tier ChosenByPlayer(Tier::TierType type)
{
    return {type, DeviceToTierMappingInfo::UserMapping, 0, "UserSelected"};
}

} // namespace

void PersistableTier::Describe(TypeDescription<PersistableTier>& type)
{
    type.Json<&PersistableTier::Tier>("Tier");
}

// Members are initialised in the order of their declaration, so the class must declare
// `configGetter` before `passmarkTierSelector`, and `storedUserSelectedTier` before
// `userSelectedTier`. The selector needs `this->configGetter`, since the parameter is empty after
// the move.
DeviceTier::DeviceTier(Ref<ConfigGetter> configGetter, Engine::Platform platform,
    Ref<::KorvaneModules::Analytics::Interfaces::IAnalytics> analytics,
    Ref<SystemInfoHelperModule::ISystemInfo> systemInfo)
    : configGetter(std::move(configGetter))
    , platform(platform)
    , analytics(std::move(analytics))
    , systemInfo(std::move(systemInfo))
    , passmarkTierSelector(this->configGetter->Get()->GetAll())
    , storedUserSelectedTier(MakeRef<KorvanePrefs::LocalStorageJSONObject<PersistableTier>>(
          MakeRef<KorvanePrefs::PlayerPrefsSignedString>("TieredPerformance", "PersistedTier")))
    , userSelectedTier(storedUserSelectedTier->Load())
{
}

const Tier& DeviceTier::GetTier()
{
    if (!cachedTier)
        ResolveTier();
    return *cachedTier;
}

void DeviceTier::ResolveTier()
{
    const Tier defaultTier = FindDefaultTier();
    const bool hasChosen = userSelectedTier->Tier != Tier::TierType::None;
    // Cached before it is reported and raised, so a handler that calls GetTier gets this tier and
    // doesn't start the work again.
    cachedTier = hasChosen ? ChosenByPlayer(userSelectedTier->Tier) : defaultTier;
    Report(*cachedTier);
    tierChanged.Raise(*cachedTier);
}

Tier DeviceTier::FindDefaultTier() const
{
    const std::string rawModel = systemInfo->GetModel();
    // None from a selector means that it doesn't know the model, and the next source gets its
    // turn.
    if (Tier tier = passmarkTierSelector.SelectTier(rawModel); tier.CurrentTier != Tier::TierType::None)
        return tier;
    if (const Tier::TierType type = fallbackTierSelector.SelectTier(rawModel); type != Tier::TierType::None)
        return {type, DeviceToTierMappingInfo::FallbackMapping, 0, "Fallback"};

    Tier::TierType type = ConfiguredDefaultTier();
    // Makes sure that the result is never None. The score of -1 below sets this case apart from
    // the 0 of a fallback or a player's choice.
    if (type == Tier::TierType::None)
        type = Engine::Application::IsEditor() ? Tier::TierType::High : Tier::TierType::Low;
    return {type, DeviceToTierMappingInfo::NoMapping, -1, "None"};
}

Tier::TierType DeviceTier::ConfiguredDefaultTier() const
{
    switch (platform) {
    case Engine::Platform::IPhone:
        return configGetter->Get()->DefaultTierIOS;
    case Engine::Platform::Android:
        return configGetter->Get()->DefaultTierAndroid;
    // No default can be configured for other platforms, so FindDefaultTier falls through to its
    // fixed tier.
    case Engine::Platform::Other:
        break;
    }
    return Tier::TierType::None;
}

void DeviceTier::SetTierAndQuit(Tier::TierType tier)
{
    // Compares with the tier in force, which may first have to be worked out.
    if (tier == GetTier().CurrentTier)
        return;
    // The stored choice can be this tier already without being in force, as when it was made
    // earlier in this run. Saving is skipped then, but the report and the quit still follow.
    if (tier != userSelectedTier->Tier) {
        userSelectedTier->Tier = tier;
        storedUserSelectedTier->Save(*userSelectedTier);
    }
    Report(ChosenByPlayer(tier));
    RuntimeTools::EngineApplication().Quit();
}

void DeviceTier::Report(const Tier& tier) const
{
    analytics->LogEvent(MakeRef<Analytics::DeviceTierSelectedEvent>(tier, systemInfo->GetModel()));
}

} // namespace KorvaneModules::TieredPerformance
