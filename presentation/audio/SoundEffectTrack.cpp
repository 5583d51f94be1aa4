/*
 * Turns a timeline track into a callback that plays its sound, and describes the track's two
 * stored fields.
 */
#include "presentation/audio/SoundEffectTrack.h"

#include "engine/types/TypeDescription.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace KorvaneModules::Audio {

std::function<void()> SoundEffectTrack::CueFor(SceneObject&) const
{
    // Copies both members, so the callback holds no pointer to the track and may outlive it.
    return [sound = sound, pitch = pitch] { ::Client::Quarlow::GameAudio::PlaySound(sound, pitch); };
}

void SoundEffectTrack::Describe(TypeDescription<SoundEffectTrack>& type)
{
    type.Is<CueTrack>().Stored<&SoundEffectTrack::sound>("sound").Stored<&SoundEffectTrack::pitch>("pitch");
}

} // namespace KorvaneModules::Audio
