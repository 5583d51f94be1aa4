#pragma once

#include "engine/resources/DataAsset.h"
#include "presentation/haptics/IHapticFeedback.h"

#include <string>
#include <vector>

namespace KorvaneModules::HapticFeedback {

/// A pulse or a pause.
struct HapticFeedbackSequenceStep {
    HapticFeedbackSequenceStep() = default;
    explicit HapticFeedbackSequenceStep(HapticFeedbackType type) { SetHapticFeedback(type); }
    explicit HapticFeedbackSequenceStep(float seconds) { SetDelay(seconds); }

    bool isDelayEntry = false;
    HapticFeedbackType hapticFeedbackType = HapticFeedbackType::Light;
    /// Seconds.
    float delay = 0.0f;

    void SetHapticFeedback(HapticFeedbackType type);
    void SetDelay(float seconds);

    static void Describe(TypeDescription<HapticFeedbackSequenceStep>& type);
};

/// Of pulses without a pause between them only the first is felt.
class HapticFeedbackSequence final : public Engine::DataAsset {
public:
    /// Unique in all databases.
    std::string Id;
    std::vector<HapticFeedbackSequenceStep> steps;

    const std::vector<HapticFeedbackSequenceStep>& Steps() const { return steps; }
    size_t Count() const { return steps.size(); }
    /// Throws beyond the last, as `RemoveAt` does.
    const HapticFeedbackSequenceStep& Get(size_t index) const { return steps.at(index); }
    void Add(HapticFeedbackSequenceStep step) { steps.push_back(step); }
    void RemoveAt(size_t index);

    static void Describe(TypeDescription<HapticFeedbackSequence>& type);
};

/// Makes sequences known by their ids. All of them in `FOLDER` count.
class HapticFeedbackSequencesDatabase final : public Engine::DataAsset {
public:
    static constexpr const char* FOLDER = "HapticFeedbackSequencesDatabase";

    std::vector<Ref<HapticFeedbackSequence>> hapticFeedbackSequences;

    static void Describe(TypeDescription<HapticFeedbackSequencesDatabase>& type);
};

/// Several sequences may play at once. One begins with the player's next step, never inside the call. Delays are
/// seconds.
class IHapticFeedbackSequencePlayer {
public:
    virtual ~IHapticFeedbackSequencePlayer() = default;

    virtual void Play(Ref<HapticFeedbackSequence> sequence, float initialDelay) = 0;
    /// An unknown id is logged, once.
    virtual void Play(const std::string& sequenceId, float initialDelay) = 0;
};

/// A component that gets the player when it is created. It needs a `LifecycleBroadcaster` beside it.
class IHapticFeedbackComponent {
public:
    virtual ~IHapticFeedbackComponent() = default;
    virtual void Inject(Ref<IHapticFeedbackSequencePlayer> hapticFeedbackSequencePlayer) = 0;

    static void Describe(TypeDescription<IHapticFeedbackComponent>& type);
};

} // namespace KorvaneModules::HapticFeedback
