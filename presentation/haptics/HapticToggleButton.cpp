/*
 * Ties a toggle on screen to the player's haptics switch. The handler sets the toggle to the
 * switch's state and gives it the settings; from then on each click writes the toggle's state back
 * to them.
 */
#include "presentation/haptics/HapticToggleButton.h"

#include "engine/types/TypeDescription.h"

namespace Client {

using KorvaneModules::HapticFeedback::IHapticFeedbackSettings;

void HapticToggleButton::SetHapticSettings(Ref<IHapticFeedbackSettings> value)
{
    settings = std::move(value);
}

// Uses the settings unchecked, so SetHapticSettings must have run before the first click.
void HapticToggleButton::OnToggleClicked()
{
    if (isEnabled)
        settings->Enable();
    else
        settings->Disable();
}

void HapticToggleButton::Describe(TypeDescription<HapticToggleButton>& type)
{
    type.Is<ToggleButton>();
}

HapticToggleButtonHandler::HapticToggleButtonHandler(
    Ref<IHapticFeedbackSettings> settings, Ref<IHapticDeviceTierSettings> tierSettings)
    : ComponentLifecycleHandler(InitializationTiming::Awake)
    , settings(std::move(settings))
    , tierSettings(std::move(tierSettings))
{
}

void HapticToggleButtonHandler::InitializeComponent(IToggleButton& component)
{
    // The handler is registered for IToggleButton, so other kinds of toggle can arrive here; they
    // are left as they are.
    auto* const toggle = dynamic_cast<HapticToggleButton*>(&component);
    if (!toggle)
        return;
    if (!tierSettings->AllowHaptics()) {
        toggle->Hide();
        return;
    }
    toggle->Initialize(settings->IsEnabled());
    toggle->SetHapticSettings(settings);
}

} // namespace Client
