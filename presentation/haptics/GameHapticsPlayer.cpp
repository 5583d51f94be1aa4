/*
 * Passes sequences on to the injected sequence player, and drops them while there is none instead
 * of queueing them for later.
 */
#include "presentation/haptics/GameHapticsPlayer.h"

#include "engine/types/TypeDescription.h"

namespace Client {

using KorvaneModules::HapticFeedback::HapticFeedbackSequence;

void GameHapticsPlayer::Inject(Ref<KorvaneModules::HapticFeedback::IHapticFeedbackSequencePlayer> value)
{
    sequencePlayer = std::move(value);
}

void GameHapticsPlayer::PlaySequence(const Ref<HapticFeedbackSequence>& sequence, float delay) const
{
    if (sequencePlayer)
        sequencePlayer->Play(sequence, delay);
}

void GameHapticsPlayer::PlayAtOnce(const Ref<HapticFeedbackSequence>& sequence) const
{
    PlaySequence(sequence, 0.0f);
}

void GameHapticsPlayer::Describe(TypeDescription<GameHapticsPlayer>& type)
{
    // `PlayAtOnce` is registered as `PlaySequence`, so content has to use that name, and what it
    // starts has a delay of zero.
    type.Is<Component, IHapticFeedbackComponent>().Operation<&GameHapticsPlayer::PlayAtOnce>("PlaySequence");
}

} // namespace Client
