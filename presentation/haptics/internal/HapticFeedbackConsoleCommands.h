/*
 * Declares the haptics console commands, all static, so that they can be called without an object.
 * They act on whatever InjectDependencies was last given, which must come before the first
 * command.
 */
#pragma once

#include "presentation/haptics/IHapticFeedback.h"

#include <string>

namespace KorvaneModules::HapticFeedback {

class IHapticFeedbackBlocker;
class IHapticFeedbackDebugLogger;
class IHapticFeedbackSequencePlayer;

/// For developers who tune pulses on a phone.
class HapticFeedbackConsoleCommands {
public:
    /// They are not kept alive.
    static void InjectDependencies(const Ref<IHapticFeedbackSettings>& settings,
        const Ref<IHapticFeedback>& hapticFeedback, const Ref<IHapticFeedbackSequencePlayer>& sequencePlayer,
        const Ref<IHapticFeedbackBlocker>& blocker, const Ref<IHapticFeedbackDebugLogger>& debugLogger);

    static void Play(const std::string& id);
    // Takes seconds and does nothing while the switch is off.
    static void BlockHapticFeedbacks(float value);
    static void IsEnabled();
    static void IsDeviceSupported();
    static void TurnOn();
    static void TurnOff();
    // Kept for the next StartVibrationLoop; a loop already playing doesn't change.
    static void SetLoopedHapticType(HapticFeedbackType type);
    // In seconds, raised to 0.0001 if smaller.
    static void SetLoopedDelay(float value);
    static void StartVibrationLoop();
    static void SetLoggerState(bool isActive);

    static void Describe(TypeDescription<HapticFeedbackConsoleCommands>& type);
};

} // namespace KorvaneModules::HapticFeedback
