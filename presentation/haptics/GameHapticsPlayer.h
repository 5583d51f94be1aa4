#pragma once

#include "engine/scene/Component.h"
#include "presentation/haptics/HapticFeedbackSequence.h"

namespace Client {

/// Lets the components of a template, its buttons and its timelines play sequences. Silent until it has been given the
/// sequence player.
class GameHapticsPlayer final : public Component, public KorvaneModules::HapticFeedback::IHapticFeedbackComponent {
public:
    void Inject(Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSequencePlayer> value) override;
    /// After that many seconds.
    void PlaySequence(const Ref<KorvaneModules::HapticFeedback::HapticFeedbackSequence>& sequence, float delay) const;

    static void Describe(TypeDescription<GameHapticsPlayer>& type);

private:
    /// Content hands over one constant only.
    void PlayAtOnce(const Ref<KorvaneModules::HapticFeedback::HapticFeedbackSequence>& sequence) const;

    Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSequencePlayer> sequencePlayer;
};

} // namespace Client
