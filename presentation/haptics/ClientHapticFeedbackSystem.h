#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/haptics/IHapticFeedback.h"

namespace Korvane {
class IUserSettings;
}

namespace KorvaneModules::TieredPerformance::Model {
class IDeviceTier;
}

namespace Client {

class HapticToggleButtonHandler;

class IHapticDeviceTierSettings {
public:
    virtual ~IHapticDeviceTierSettings() = default;
    /// Whether this device may vibrate at all; decided once for the run.
    virtual bool AllowHaptics() const = 0;
};

/// The game's side of haptics: whether the device may vibrate, the player's switch, and the toggles for it.
class ClientHapticFeedbackSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ClientHapticFeedbackSystem(const Ref<Korvane::IUserSettings>& userSettings,
        const Ref<KorvaneModules::TieredPerformance::Model::IDeviceTier>& deviceTier);

    Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSettings> hapticFeedbackSettings;
    Ref<IHapticDeviceTierSettings> hapticDeviceTierSettings;

    static void Describe(TypeDescription<ClientHapticFeedbackSystem>& type);

private:
    Ref<HapticToggleButtonHandler> toggleHandler;
};

} // namespace Client
