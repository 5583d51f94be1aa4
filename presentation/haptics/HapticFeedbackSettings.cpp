/*
 * Decides whether haptics are allowed on this device, and keeps the player's switch. The tier is
 * read once, when `HapticDeviceTierSettings` is built. `HapticFeedbackSettings` has its own copy
 * of the switch, so `IsEnabled` answers without a look at the user settings, and `Store` writes
 * both.
 */
#include "presentation/haptics/HapticFeedbackSettings.h"

#include "engine/types/TypeDescription.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace Client {

using KorvaneModules::TieredPerformance::Model::IDeviceTier;
using TierType = KorvaneModules::TieredPerformance::Model::Tier::TierType;

namespace {

// A tier other than `High`, `None` and `Low` is refused on Android but passes elsewhere; `None`
// passes on both.
bool DecideOnHaptics(TierType tier, Engine::Platform platform)
{
    if (platform == Engine::Platform::Android)
        return tier == TierType::High || tier == TierType::None;
    return tier != TierType::Low;
}

} // namespace

void HapticFeedbackPersistableState::Describe(TypeDescription<HapticFeedbackPersistableState>& type)
{
    type.Is<Korvane::IPersistableState<HapticFeedbackPersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"haptics"})
        .Json<&HapticFeedbackPersistableState::IsEnabled>("enb");
}

HapticDeviceTierSettings::HapticDeviceTierSettings(IDeviceTier& deviceTier, Engine::Platform platform)
    : allowHaptics(DecideOnHaptics(deviceTier.GetTier().CurrentTier, platform))
{
}

// `this->` picks the members, as the parameters of the same names have been moved from by then.
// `isEnabled` must stay declared after both, because members are initialized in the order of their
// declaration.
HapticFeedbackSettings::HapticFeedbackSettings(
    Ref<Korvane::IUserSettings> userSettings, Ref<IHapticDeviceTierSettings> tierSettings)
    : userSettings(std::move(userSettings))
    , tierSettings(std::move(tierSettings))
    , isEnabled(this->tierSettings->AllowHaptics()
          && this->userSettings->GetSettings<HapticFeedbackPersistableState>()->IsEnabled)
{
}

void HapticFeedbackSettings::Store(bool value)
{
    if (!tierSettings->AllowHaptics())
        return;
    isEnabled = value;
    // The entry is changed before the save, or the save would miss the new value.
    userSettings->GetSettings<HapticFeedbackPersistableState>()->IsEnabled = value;
    userSettings->SaveLocalSettings();
}

} // namespace Client
