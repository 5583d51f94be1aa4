#pragma once

#include "foundation/lifecycle/ComponentLifecycleHandler.h"
#include "presentation/elements/ToggleButton.h"
#include "presentation/haptics/ClientHapticFeedbackSystem.h"

namespace Client {

class HapticToggleButton final : public ToggleButton {
public:
    void SetHapticSettings(Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSettings> value);

    static void Describe(TypeDescription<HapticToggleButton>& type);

private:
    void OnToggleClicked() override;

    Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSettings> settings;
};

/// Connects those with the switch as they come into being, or hides them on a device that may not vibrate.
class HapticToggleButtonHandler final
    : public KorvaneModules::ComponentLifecycle::ComponentLifecycleHandler<IToggleButton> {
public:
    HapticToggleButtonHandler(Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSettings> settings,
        Ref<IHapticDeviceTierSettings> tierSettings);

    void InitializeComponent(IToggleButton& component) override;

private:
    const Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSettings> settings;
    const Ref<IHapticDeviceTierSettings> tierSettings;
};

} // namespace Client
