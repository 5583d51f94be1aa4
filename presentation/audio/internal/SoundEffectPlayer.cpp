/*
 * Starts one sound effect with a randomly picked clip, a volume and a pitch worked out for each
 * start. Play goes through its checks in order (settings, clip, cooldown, source) and gives up
 * silently at the first that fails. A start that is to dock the music raises requestDockingMusic,
 * and effectPlayed follows once the source is really playing. Sources come from the pool, so
 * several starts can overlap.
 */
#include "presentation/audio/internal/SoundEffectPlayer.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "runtime/tools/ListExtensions.h"
#include "runtime/tools/Lottery.h"

#include <cmath>

namespace Quobelt::AudioCore {

namespace {

constexpr float HalfStep = 1.0594631f; // frequency ratio: the twelfth root of 2

} // namespace

// The casts read the member through this->, because the parameter of the same name has already
// been moved from.
SoundEffectPlayer::SoundEffectPlayer(Ref<KorvaneModules::Random::IRandom> random,
    Ref<ISoundEffectAsset> soundEffectAsset, Ref<IAudioSettings> audioSettings, Ref<IAudioSourcePool> audioSourcePool,
    Ref<IAudioAssetLoader> audioAssetLoader)
    : random(std::move(random))
    , soundEffectAsset(std::move(soundEffectAsset))
    , soundAsset(Engine::Cast<ISoundAsset>(this->soundEffectAsset))
    , clipEntries(Engine::Cast<IClipEntryList>(this->soundEffectAsset))
    , audioSettings(std::move(audioSettings))
    , audioSourcePool(std::move(audioSourcePool))
    , audioAssetLoader(std::move(audioAssetLoader))
{
}

void SoundEffectPlayer::Play(const PlayParameters& parameters)
{
    if (!audioSettings->IsAllowedToPlaySoundEffects())
        return;
    if (!loadedData)
        loadedData = audioAssetLoader->LoadAudioClips(*clipEntries);
    const LoadedSoundData::LoadedClip* const clip = PickClip();
    // IsCoolingDown notes the time when it lets a start through, so it is asked only after a clip
    // was picked.
    if (!clip || IsCoolingDown())
        return;
    if (!clip->audioClip) // Before a source is taken, which nobody would give back.
        return;
    const Handle<IAudioSource> source = audioSourcePool->AcquireSoundEffectSource(soundAsset);
    if (!source)
        return;
    if (parameters.musicDockingEnabled)
        requestDockingMusic.Raise(parameters.dockDuration);

    // Sounds already playing make the new one quieter: at 0.1 each, three of them take off 0.3.
    const float reduction = soundEffectAsset->LowerVolumePerPlayingSound() > 0.0f
        ? soundEffectAsset->LowerVolumePerPlayingSound()
            * static_cast<float>(audioSourcePool->NumOfAudioSourcesPlaying())
        : 0.0f;
    source->SetClip(clip->audioClip);
    source->SetVolume(soundEffectAsset->Volume() * clip->definition.volume - reduction);
    source->SetPitch(PitchFor(parameters));
    source->SetPan(parameters.pan);
    source->SetLoop(soundEffectAsset->Loop());
    source->Play(parameters.delay);
    if (!source->IsPlaying()) { // An empty clip never ends either.
        audioSourcePool->ReleaseAudioSource(clipEntries, source);
        return;
    }
    effectPlayed.Raise(*soundEffectAsset);
}

// The result points into loadedData, so it is valid only as long as that stays unchanged.
const LoadedSoundData::LoadedClip* SoundEffectPlayer::PickClip() const
{
    Lottery<const LoadedSoundData::LoadedClip*> lottery;
    for (const LoadedSoundData::LoadedClip& clip : loadedData->clips)
        lottery.Add(clip.definition.randomWeight, &clip);
    return lottery.PickRandomItem(false);
}

// Asking has an effect: with a cooldown set, an answer of false counts as a start and begins the
// next cooldown.
bool SoundEffectPlayer::IsCoolingDown()
{
    const auto cooldown = static_cast<double>(soundEffectAsset->Cooldown());
    if (cooldown <= 0.0)
        return false;
    const double now = Engine::Clock::GameTime();
    const double sinceLast = now - lastPlayedTimestamp;
    // With a cooldown of 0.5 and a last start at 10.0, 10.3 is refused and 10.5 passes. A clock
    // that went back passes too, or the sound would stay mute until the time caught up.
    if (sinceLast >= 0.0 && sinceLast < cooldown)
        return true;
    lastPlayedTimestamp = now;
    return false;
}

float SoundEffectPlayer::PitchFor(const PlayParameters& parameters) const
{
    // The exponent is doubled, so a value of 1 multiplies the pitch by about 1.122 and 6 doubles
    // it. This case wins over pitchOverride.
    if (parameters.useTonalPitch)
        return std::pow(HalfStep, 2.0f * static_cast<float>(parameters.tonalHalfSteps))
            * soundEffectAsset->PitchForAllVariations();
    return parameters.pitchOverride > 0.0f ? parameters.pitchOverride
                                           : PitchOfAsset() * soundEffectAsset->PitchForAllVariations();
}

float SoundEffectPlayer::PitchOfAsset() const
{
    if (soundEffectAsset->GetPitchMode() == PitchMode::Tonal) {
        const std::vector<int32_t>& halfSteps = soundEffectAsset->AllowedHalfSteps();
        if (halfSteps.empty())
            return HalfStep;
        // 0 leaves the pitch at 1, 12 doubles it and -12 halves it.
        return std::pow(HalfStep, static_cast<float>(ListExtensions::GetRandom(halfSteps)));
    }
    const float variance = soundEffectAsset->PitchVariance();
    // A variance of 0.1 spreads the pitch evenly around 1: a random 0 gives 0.9, 0.5 gives 1 and 1
    // gives 1.1.
    return variance > 0.0f ? 1.0f - variance + 2.0f * variance * Engine::Clamp01(random->GetNextFloat()) : 1.0f;
}

void SoundEffectPlayer::Unload()
{
    // Sources are released before the clips they play are unloaded.
    Stop();
    audioAssetLoader->UnloadAudioClips(*clipEntries);
}

} // namespace Quobelt::AudioCore
