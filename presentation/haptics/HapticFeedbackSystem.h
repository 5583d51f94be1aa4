#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/haptics/HapticFeedbackSequence.h"

namespace KorvaneModules::SystemInfoHelperModule {
class ISystemInfo;
}

namespace KorvaneModules::HapticFeedback {

class HapticFeedbackLifecycleHandler;

/// Pulses and sequences of them. It knows neither the player's settings nor the device: the first are handed in, and a
/// back end plugs itself in afterwards.
class HapticFeedbackSystem final : public SystemComposition::ISystemComposer {
public:
    HapticFeedbackSystem(
        const Ref<IHapticFeedbackSettings>& settings, const Ref<SystemInfoHelperModule::ISystemInfo>& systemInfo);

    Ref<IHapticFeedbackSequencePlayer> hapticFeedbackSequencesPlayer;
    Ref<IHapticFeedback> hapticFeedback;
    Ref<IHapticFeedbackEvents> hapticFeedbackEvents;
    Ref<IHapticFeedbackDecorator> hapticFeedbackDecorator;

    static void Describe(TypeDescription<HapticFeedbackSystem>& type);

private:
    Ref<HapticFeedbackLifecycleHandler> lifecycleHandler;
};

} // namespace KorvaneModules::HapticFeedback
