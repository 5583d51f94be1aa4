#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>

namespace KorvaneModules::HapticFeedback {

/// The cap on strength compares the numbers.
enum class HapticFeedbackType : int32_t { Light = 0, Medium = 1, Heavy = 2, Error = 3, Warning = 4, Success = 5 };

void Describe(TypeDescription<HapticFeedbackType>& type);

/// Short pulses in the player's hand. Nothing about them is ever an error: what can't be played is left out.
class IHapticFeedback {
public:
    virtual ~IHapticFeedback() = default;

    virtual void StartHapticFeedback(HapticFeedbackType type) = 0;
    virtual bool IsDeviceSupported() const = 0;
};

class IHapticFeedbackDecorator {
public:
    virtual ~IHapticFeedbackDecorator() = default;
    /// Sets the back end that plays the pulses; without one all are dropped.
    virtual void Decorate(Ref<IHapticFeedback> decoration) = 0;
};

class IHapticFeedbackEvents {
public:
    virtual ~IHapticFeedbackEvents() = default;
    /// For each pulse that the back end has been given.
    virtual Event<>& OnVibrationStart() = 0;
};

/// The player's switch. The game supplies it.
class IHapticFeedbackSettings {
public:
    virtual ~IHapticFeedbackSettings() = default;

    virtual bool IsEnabled() const = 0;
    virtual void Enable() = 0;
    virtual void Disable() = 0;
};

} // namespace KorvaneModules::HapticFeedback
