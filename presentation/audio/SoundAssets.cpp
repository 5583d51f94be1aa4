/*
 * Tells the type system which bases the audio assets have and which of their fields are stored.
 * Shared fields are listed once, by SoundAsset, and the derived assets name it as their base.
 */
#include "engine/audio/AudioClip.h"
#include "engine/types/TypeDescription.h"
#include "presentation/audio/MusicAsset.h"
#include "presentation/audio/SoundEffectAsset.h"

namespace Quobelt::AudioCore {

void ClipEntry::Describe(TypeDescription<ClipEntry>& type)
{
    // Only localAudioClip is marked optional here. The quoted names are separate from the members,
    // so renaming a member needn't change the stored name.
    type.Stored<&ClipEntry::audioClip>("audioClip")
        .Stored<&ClipEntry::isLocal>("isLocal")
        .Stored<&ClipEntry::volume>("volume")
        .Stored<&ClipEntry::randomWeight>("randomWeight")
        .Stored<&ClipEntry::playAtRandom>("playAtRandom")
        .Stored<&ClipEntry::localAudioClip>("localAudioClip", Engine::Optional);
}

void SoundAsset::Describe(TypeDescription<SoundAsset>& type)
{
    type.Is<Engine::DataAsset, ISoundAsset, IClipEntryList>()
        .Stored<&SoundAsset::audioData>("audioData")
        .Stored<&SoundAsset::maxPool>("maxPool")
        .Stored<&SoundAsset::ignoreAtMaxPoolSize>("ignoreAtMaxPoolSize");
}

void MusicAsset::Describe(TypeDescription<MusicAsset>& type)
{
    // Music has no stored fields of its own; its clips and pool limits come from SoundAsset.
    type.Is<SoundAsset, IMusicAsset>();
}

void Describe(TypeDescription<PitchMode>& type)
{
    // A value added to PitchMode needs its own entry here.
    type.Value(PitchMode::Multiplier, "Multiplier").Value(PitchMode::Tonal, "Tonal");
}

void SoundEffectAsset::Describe(TypeDescription<SoundEffectAsset>& type)
{
    // Covers every data member that SoundEffectAsset itself declares, so a new one has to be added
    // here as well to be stored.
    type.Is<SoundAsset, ISoundEffectAsset>()
        .Stored<&SoundEffectAsset::volume>("volume")
        .Stored<&SoundEffectAsset::cooldown>("cooldown")
        .Stored<&SoundEffectAsset::pitchVariance>("pitchVariance")
        .Stored<&SoundEffectAsset::pitchForAllVariations>("pitchForAllVariations")
        .Stored<&SoundEffectAsset::sequentialPitch>("sequentialPitch")
        .Stored<&SoundEffectAsset::pitchMode>("pitchMode")
        .Stored<&SoundEffectAsset::lowerVolumePerPlayingSound>("lowerVolumePerPlayingSound")
        .Stored<&SoundEffectAsset::loop>("loop")
        .Stored<&SoundEffectAsset::allowedHalfSteps>("allowedHalfSteps")
        .Stored<&SoundEffectAsset::dockMusicWhenPlayed>("dockMusicWhenPlayed")
        .Stored<&SoundEffectAsset::dockDuration>("dockDuration");
}

} // namespace Quobelt::AudioCore
