/*
 * Adds the haptic types to the type module it is given, in three groups: those of the pulse
 * system, those of the device plugin and those of the client.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/haptics/CollectionHaptics.h"
#include "presentation/haptics/DeviceHapticsSystemComposer.h"
#include "presentation/haptics/HapticFeedbackSettings.h"
#include "presentation/haptics/HapticFeedbackSystem.h"
#include "presentation/haptics/HapticToggleButton.h"
#include "presentation/haptics/internal/HapticFeedbackConsoleCommands.h"
#include "presentation/haptics/internal/HapticFeedbackOptions.h"

void RegisterHapticTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules::DeviceHapticsPlugin;
    using namespace KorvaneModules::HapticFeedback;

    // HapticFeedbackType is listed along with the classes: StartVibrationLoop later finds it by
    // its type id to print a value's name.
    module.Add<HapticFeedbackType, HapticFeedbackSequenceStep, HapticFeedbackSequence, HapticFeedbackSequencesDatabase,
        HapticFeedbackOptions, IHapticFeedbackComponent, HapticFeedbackSystem, HapticFeedbackConsoleCommands>();
    module.Add<DeviceHapticsSystemComposer, DeviceHapticsConsoleCommands>();
    module.Add<Client::HapticFeedbackPersistableState, Client::ClientHapticFeedbackSystem, Client::HapticToggleButton,
        Client::GameHapticsPlayer, Client::CollectionHaptics>();
}
