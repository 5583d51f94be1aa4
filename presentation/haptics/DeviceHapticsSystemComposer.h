#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/haptics/IHapticFeedback.h"

#include <set>

namespace KorvaneModules::DeviceHapticsPlugin {

/// Plays each pulse as one of the phone's presets. A number that is no type of pulse is logged, once.
class PresetHapticFeedback final : public HapticFeedback::IHapticFeedback {
public:
    void StartHapticFeedback(HapticFeedback::HapticFeedbackType type) override;
    bool IsDeviceSupported() const override;

private:
    std::set<HapticFeedback::HapticFeedbackType> refused;
};

/// Makes the phone the back end of all pulses.
class DeviceHapticsSystemComposer final : public SystemComposition::ISystemComposer {
public:
    explicit DeviceHapticsSystemComposer(const Ref<HapticFeedback::IHapticFeedbackDecorator>& hapticFeedbackDecorator);

    static void Describe(TypeDescription<DeviceHapticsSystemComposer>& type);
};

class DeviceHapticsConsoleCommands {
public:
    /// It is not kept alive.
    static void InjectDependencies(const Ref<HapticFeedback::IHapticFeedback>& value) { hapticFeedback = value; }
    static void Vibrate(HapticFeedback::HapticFeedbackType type) { hapticFeedback.Lock()->StartHapticFeedback(type); }

    static void Describe(TypeDescription<DeviceHapticsConsoleCommands>& type);

private:
    static inline Engine::WeakRef<HapticFeedback::IHapticFeedback> hapticFeedback;
};

} // namespace KorvaneModules::DeviceHapticsPlugin
