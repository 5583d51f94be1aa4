/*
 * Plays the looping clips of one music asset, moving to the next clip at each fresh start. Play
 * takes a source from the pool through StartClip and fades it in, and Stop fades it out or gives
 * it back at once. Two fibers share the work: volumeFiber rewrites the volume in every frame, and
 * fadeFiber runs one fade, dock or fade-out at a time on fadeVolume.
 */
#include "presentation/audio/internal/MusicPlayer.h"

#include "engine/audio/AudioClip.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/resources/Resources.h"
#include "fibers/FiberAnimation.h"
#include "fibers/FiberHelper.h"
#include "presentation/audio/MusicAsset.h"

#include <algorithm>
#include <cmath>

namespace Quobelt::AudioCore {

using Fibers::Fiber;
using Fibers::NextFrame;
using Fibers::Routine;

MusicPlayer::MusicPlayer(const Ref<IMusicAsset>& musicAsset, Ref<IAudioSettings> audioSettings,
    Ref<IAudioSourcePool> audioSourcePool, Ref<IAudioAssetLoader> audioAssetLoader)
    : soundAsset(Engine::Cast<ISoundAsset>(musicAsset))
    , clipEntries(Engine::Cast<IClipEntryList>(musicAsset))
    , audioSettings(std::move(audioSettings))
    , audioSourcePool(std::move(audioSourcePool))
    , audioAssetLoader(std::move(audioAssetLoader))
    , musicPlayerSettings(Engine::Resources::Load<MusicPlayerSettings>("MusicPlayerSettings"))
{
    if (!musicPlayerSettings)
        musicPlayerSettings = MakeRef<MusicPlayerSettings>();
}

bool MusicPlayer::IsPlaying() const
{
    return audioSource && audioSource->IsPlaying() && !isStopping;
}

void MusicPlayer::Play(float fadeDuration)
{
    if (!audioSettings->IsAllowedToPlayMusic())
        return;
    fadeFiber.Terminate();
    // IsPlaying is false during a fade-out, so the flag has to be cleared before the next check,
    // or the clip that still sounds would be replaced.
    isStopping = false;
    if (IsPlaying()) { // A fade-out was cut short, or a dock.
        // KeepVolume ends once isStopping is set, so it is started again here.
        volumeFiber.Start(KeepVolume());
        FadeIn(fadeDuration);
        return;
    }
    const LoadedSoundData loadedData = audioAssetLoader->LoadAudioClips(*clipEntries);
    if (loadedData.clips.empty())
        return;
    // With three clips the steps run 0, 1, 2, 0. The step moves on even if the clip then fails to
    // start, so the next call tries another one.
    sequentialStep = sequentialStep + 1 < loadedData.Count() ? sequentialStep + 1 : 0;
    if (!StartClip(loadedData.clips[static_cast<size_t>(sequentialStep)]))
        return;
    fadeVolume = 0.0f;
    FadeIn(fadeDuration);
}

bool MusicPlayer::StartClip(const LoadedSoundData::LoadedClip& clip)
{
    if (!clip.audioClip)
        return false; // Without taking a source, which nobody would give back.
    // Gives back a source left from an earlier start before its handle is overwritten.
    StopAtOnce();
    audioSource = audioSourcePool->AcquireSoundEffectSource(soundAsset);
    if (!audioSource)
        return false;
    clipVolume = clip.definition.volume;
    audioSource->SetClip(clip.audioClip);
    audioSource->SetPitch(1.0f);
    audioSource->SetPan(0.0f);
    audioSource->SetLoop(true);
    if (clip.definition.playAtRandom) {
        const float length = clip.audioClip->Length();
        // nextafter gives the largest float below the length, which keeps the start inside the
        // clip even if Range returns its upper end.
        audioSource->SetTime(std::min(Engine::Random::Range(0.0f, length), std::nextafter(length, 0.0f)));
    }
    audioSource->Play(0.0f);
    volumeFiber.Start(KeepVolume());
    return true;
}

void MusicPlayer::FadeIn(float duration)
{
    // Zero or less asks for the settings' duration; if that isn't positive either, the volume
    // jumps to full.
    if (duration <= 0.0f)
        duration = musicPlayerSettings->FadeDuration();
    if (duration > 0.0f) {
        fadeFiber.Start(Fade(duration, 1.0f));
    } else {
        fadeVolume = 1.0f;
        WriteVolume();
    }
}

void MusicPlayer::Stop(float fadeDuration)
{
    if (fadeDuration > 0.0f && audioSource)
        fadeFiber.Start(FadeOut(fadeDuration));
    else
        StopAtOnce();
}

void MusicPlayer::StopAtOnce()
{
    audioSourcePool->ReleaseAudioSource(clipEntries, audioSource);
    audioSource = nullptr;
}

void MusicPlayer::Unload()
{
    StopAtOnce();
    audioAssetLoader->UnloadAudioClips(*clipEntries);
}

void MusicPlayer::Dock(float duration)
{
    // A dock during a fade-out is refused, as it would take over fadeFiber and bring the music
    // back to full.
    if (duration > 0.0f && audioSettings->IsAllowedToPlayMusic() && IsPlaying())
        fadeFiber.Start(DockFor(duration));
}

void MusicPlayer::WriteVolume()
{
    if (audioSource)
        audioSource->SetVolume(clipVolume * fadeVolume * audioSettings->MusicVolume());
}

Routine MusicPlayer::KeepVolume()
{
    while (IsPlaying()) {
        WriteVolume();
        co_yield NextFrame;
    }
}

Routine MusicPlayer::Fade(float duration, float target)
{
    // Starting from the current factor avoids a jump when one fade cuts off another: from 0.4 to
    // 1, half way gives 0.7.
    co_yield FiberAnimation::Animate(duration, [this, start = fadeVolume, target](float part) {
        fadeVolume = start + Engine::Clamp01(part) * (target - start);
        WriteVolume();
    });
}

Routine MusicPlayer::FadeOut(float duration)
{
    co_yield Fiber::OnExit([this] { isStopping = false; });
    isStopping = true;
    co_yield Fade(duration, 0.0f);
    StopAtOnce();
}

Routine MusicPlayer::DockFor(float duration)
{
    // The cap at half the duration keeps the wait from going negative. With a fade of 0.5, a dock
    // of 4 waits 3 in between; a dock of 0.6 fades 0.3 each way and waits 0.
    const float fadeTime = std::min(musicPlayerSettings->DockFadeDuration(), duration * 0.5f);
    co_yield Fade(fadeTime, musicPlayerSettings->DockMusicVolume());
    co_yield FiberHelper::Wait(duration - 2.0f * fadeTime);
    co_yield Fade(fadeTime, 1.0f);
}

} // namespace Quobelt::AudioCore
