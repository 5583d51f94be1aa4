#pragma once

#include "engine/device/DeviceFacts.h"
#include "presentation/haptics/ClientHapticFeedbackSystem.h"
#include "runtime/device/Tier.h"
#include "services/settings/IUserSettings.h"

namespace Client {

/// An entry in the player's settings.
struct HapticFeedbackPersistableState final : Korvane::IPersistableState<HapticFeedbackPersistableState> {
    bool IsEnabled = true;

    /// The cloud's copy wins.
    void MergeFromOther(
        const HapticFeedbackPersistableState& newest, const Ref<HapticFeedbackPersistableState>&) override
    {
        IsEnabled = newest.IsEnabled;
    }

    static void Describe(TypeDescription<HapticFeedbackPersistableState>& type);
};

/// Cheap motors buzz where they should tap, so it goes by the tier.
class HapticDeviceTierSettings final : public IHapticDeviceTierSettings {
public:
    HapticDeviceTierSettings(
        KorvaneModules::TieredPerformance::Model::IDeviceTier& deviceTier, Engine::Platform platform);

    bool AllowHaptics() const override { return allowHaptics; }

private:
    const bool allowHaptics;
};

/// The switch as it was stored at the start, and as the player has set it since; a merge shows with the next start.
/// Where haptics aren't allowed it is off, and what is stored stays as it is.
class HapticFeedbackSettings final : public KorvaneModules::HapticFeedback::IHapticFeedbackSettings {
public:
    HapticFeedbackSettings(Ref<Korvane::IUserSettings> userSettings, Ref<IHapticDeviceTierSettings> tierSettings);

    bool IsEnabled() const override { return isEnabled; }
    void Enable() override { Store(true); }
    void Disable() override { Store(false); }

private:
    void Store(bool value);

    const Ref<Korvane::IUserSettings> userSettings;
    const Ref<IHapticDeviceTierSettings> tierSettings;
    bool isEnabled;
};

} // namespace Client
