#pragma once

#include "presentation/haptics/internal/HapticFeedbackBlocker.h"

namespace KorvaneModules::SystemInfoHelperModule {
class ISystemInfo;
}

namespace KorvaneModules::HapticFeedback {

class IHapticFeedbackTypeClamper {
public:
    virtual ~IHapticFeedbackTypeClamper() = default;
    virtual HapticFeedbackType Clamp(HapticFeedbackType type) const = 0;
};

/// Holds pulses to the cap that the options have for this kind of device; on other kinds to `Heavy`.
class HapticFeedbackTypeClamper final : public IHapticFeedbackTypeClamper {
public:
    HapticFeedbackTypeClamper(
        Ref<SystemInfoHelperModule::ISystemInfo> systemInfo, Ref<IHapticFeedbackOptionsGetter> optionsGetter);

    HapticFeedbackType Clamp(HapticFeedbackType type) const override;

private:
    const Ref<SystemInfoHelperModule::ISystemInfo> systemInfo;
    const Ref<IHapticFeedbackOptionsGetter> optionsGetter;
};

/// The gates that a pulse passes on its way to the back end: the player's switch, the blocker, the device, the cap.
class HapticFeedback final : public IHapticFeedback, public IHapticFeedbackDecorator, public IHapticFeedbackEvents {
public:
    HapticFeedback(Ref<IHapticFeedbackSettings> settings, Ref<IHapticFeedbackBlocker> blocker,
        Ref<IHapticFeedbackTypeClamper> typeClamper);

    void StartHapticFeedback(HapticFeedbackType type) override;
    bool IsDeviceSupported() const override { return decoration && decoration->IsDeviceSupported(); }
    void Decorate(Ref<IHapticFeedback> backEnd) override { decoration = std::move(backEnd); }
    Event<>& OnVibrationStart() override { return onVibrationStart; }
    /// Takes seconds.
    void BlockFeedbackForMilliseconds(float value) { blocker->BlockFeedbackForMilliseconds(value); }

private:
    const Ref<IHapticFeedbackSettings> settings;
    const Ref<IHapticFeedbackBlocker> blocker;
    const Ref<IHapticFeedbackTypeClamper> typeClamper;
    Ref<IHapticFeedback> decoration;
    Event<> onVibrationStart;
};

} // namespace KorvaneModules::HapticFeedback
