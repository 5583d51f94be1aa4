/*
 * Declares the sequence player, the lookup of sequences by id and a logger that can be switched
 * on. The player owns its lookup and its fibers, but shares the pulse output and the logger with
 * others.
 */
#pragma once

#include "fibers/FiberRunner.h"
#include "presentation/haptics/HapticFeedbackSequence.h"

#include <map>
#include <optional>

namespace KorvaneModules::HapticFeedback {

// The player calls it for each sequence once the initial delay is over; the console turns it on
// and off.
class IHapticFeedbackDebugLogger {
public:
    virtual ~IHapticFeedbackDebugLogger() = default;

    /// Only while it is active.
    virtual void LogPlaySequence(const HapticFeedbackSequence& sequence) const = 0;
    virtual bool IsActive() const = 0;
    virtual void SetIsActive(bool value) = 0;
};

class HapticFeedbackDebugLogger final : public IHapticFeedbackDebugLogger {
public:
    void LogPlaySequence(const HapticFeedbackSequence& sequence) const override;
    bool IsActive() const override { return isActive; }
    void SetIsActive(bool value) override { isActive = value; }

private:
    bool isActive = false;
};

/// Reads the databases at the first question. Of two sequences with one id the first counts.
class HapticFeedbackSequencesDatabaseGetter {
public:
    /// None for an unknown id, which is logged once.
    Ref<HapticFeedbackSequence> Get(const std::string& id);

private:
    void Load();

    // Unset until the first Get. An entry with an empty reference marks an id that was asked for
    // and not found.
    std::optional<std::map<std::string, Ref<HapticFeedbackSequence>>> sequences;
};

class HapticFeedbackSequencePlayer final : public IHapticFeedbackSequencePlayer {
public:
    HapticFeedbackSequencePlayer(Ref<IHapticFeedback> hapticFeedback, Ref<IHapticFeedbackDebugLogger> debugLogger);

    void Play(Ref<HapticFeedbackSequence> sequence, float initialDelay) override;
    void Play(const std::string& sequenceId, float initialDelay) override;

private:
    Fibers::Routine StepSequences();
    Fibers::Routine PlaySteps(Ref<HapticFeedbackSequence> sequence, float initialDelay);

    // Each pulse goes through it, so its gates may drop some of a sequence's pulses.
    const Ref<IHapticFeedback> hapticFeedback;
    const Ref<IHapticFeedbackDebugLogger> debugLogger;
    HapticFeedbackSequencesDatabaseGetter databaseGetter;
    // Holds the running sequences. They advance only when StepSequences steps it.
    FiberRunner runner{Fibers::FiberBucket::Manual};
    // Declared after the runner, so it is destroyed before the runner that its routine uses.
    Fibers::Fiber updateFiber;
};

} // namespace KorvaneModules::HapticFeedback
