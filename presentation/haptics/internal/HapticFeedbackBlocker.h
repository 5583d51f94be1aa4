#pragma once

#include "presentation/haptics/internal/HapticFeedbackOptions.h"

namespace KorvaneModules::HapticFeedback {

// All times here are seconds of real time, also that of `BlockFeedbackForMilliseconds`.

class IHapticFeedbackTimer {
public:
    virtual ~IHapticFeedbackTimer() = default;

    /// Locks until that long from now. A lock that ends later stays.
    virtual void SetUnlockTime(float delayInSeconds) = 0;
    virtual double GetUnlockTime() const = 0;
    virtual double GetCurrentTime() const = 0;
    virtual void SetTimeOffset(float offSet) = 0;
};

class HapticFeedbackTimer final : public IHapticFeedbackTimer {
public:
    void SetUnlockTime(float delayInSeconds) override;
    double GetUnlockTime() const override { return unlockTime; }
    double GetCurrentTime() const override;
    void SetTimeOffset(float offSet) override { timeOffset = offSet; }

private:
    double unlockTime = 0.0; // Single precision would lose the gap between two pulses after some days.
    float timeOffset = 0.0f;
};

/// Keeps pulses apart.
class IHapticFeedbackBlocker {
public:
    virtual ~IHapticFeedbackBlocker() = default;

    /// Only while the player's switch is on.
    virtual void BlockFeedbackForMilliseconds(float seconds) = 0;
    virtual void BlockAfterVibration() = 0;
    virtual bool IsBlockerActive() const = 0;
    /// Changes the gap in the options.
    virtual void SetDelay(float delay) = 0;
};

class HapticFeedbackBlocker final : public IHapticFeedbackBlocker {
public:
    HapticFeedbackBlocker(Ref<IHapticFeedbackSettings> settings, Ref<IHapticFeedbackOptionsGetter> optionsGetter,
        Ref<IHapticFeedbackTimer> timer);

    void BlockFeedbackForMilliseconds(float seconds) override;
    void BlockAfterVibration() override { BlockFeedbackForMilliseconds(optionsGetter->Get().delayBetweenVibrations); }
    bool IsBlockerActive() const override { return timer->GetCurrentTime() < timer->GetUnlockTime(); }
    void SetDelay(float delay) override { optionsGetter->Get().delayBetweenVibrations = delay; }

private:
    const Ref<IHapticFeedbackSettings> settings;
    const Ref<IHapticFeedbackOptionsGetter> optionsGetter;
    const Ref<IHapticFeedbackTimer> timer;
};

} // namespace KorvaneModules::HapticFeedback
