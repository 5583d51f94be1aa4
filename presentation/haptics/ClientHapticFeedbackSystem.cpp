/*
 * Builds the haptics objects from the user settings and the device tier, and gives two of them,
 * the switch and the tier's verdict, to other systems.
 */
#include "presentation/haptics/ClientHapticFeedbackSystem.h"

#include "presentation/haptics/HapticFeedbackSettings.h"
#include "presentation/haptics/HapticToggleButton.h"

namespace Client {

using KorvaneModules::TieredPerformance::Model::IDeviceTier;

ClientHapticFeedbackSystem::ClientHapticFeedbackSystem(
    const Ref<Korvane::IUserSettings>& userSettings, const Ref<IDeviceTier>& deviceTier)
{
    // The tier settings come first, because the switch and the toggle handler are both built from
    // them.
    hapticDeviceTierSettings = MakeRef<HapticDeviceTierSettings>(*deviceTier, Engine::DeviceFacts::BuiltFor);
    hapticFeedbackSettings = MakeRef<HapticFeedbackSettings>(userSettings, hapticDeviceTierSettings);
    // `Describe` doesn't give the handler out; this member holds the reference to it.
    toggleHandler = MakeRef<HapticToggleButtonHandler>(hapticFeedbackSettings, hapticDeviceTierSettings);
}

void ClientHapticFeedbackSystem::Describe(TypeDescription<ClientHapticFeedbackSystem>& type)
{
    type.Is<ISystemComposer>()
        .Built<Korvane::IUserSettings, IDeviceTier>("userSettings", "deviceTier")
        .Gives<&ClientHapticFeedbackSystem::hapticFeedbackSettings>("hapticFeedbackSettings")
        .Gives<&ClientHapticFeedbackSystem::hapticDeviceTierSettings>("hapticDeviceTierSettings");
}

} // namespace Client
