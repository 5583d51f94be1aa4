/*
 * Puts an engine audio source behind the interface that the pool works with. Properties and
 * playback calls go straight to the engine source, while the wrapper itself keeps the volume
 * limit, the doomed mark and the events. `Created` must have run before the forwarding calls are
 * used.
 */
#pragma once

#include "engine/audio/AudioSource.h"
#include "presentation/audio/IAudioSource.h"

namespace Quobelt::AudioCore {

/// Brings its own engine source along, on the same scene object, and tells when that has ended.
class AudioSourceWrapper final : public Component, public IAudioSource {
public:
    // False before `Created` and after the engine source is gone.
    bool IsActive() const override { return static_cast<bool>(audioSource); }
    // Can be asked without an engine source, unlike the plain forwarding getters, and `Progress`
    // relies on that.
    bool IsPlaying() const override { return audioSource && audioSource->IsPlaying(); }
    bool Loop() const override { return audioSource->Loops(); }
    void SetLoop(bool value) override { audioSource->SetLoops(value); }
    float Volume() const override { return audioSource->Volume(); }
    void SetVolume(float value) override { audioSource->SetVolume(value); }
    float Pan() const override { return audioSource->Pan(); }
    void SetPan(float value) override { audioSource->SetPan(value); }
    float MaxVolume() const override { return maxVolume; }
    // Only remembered: the volume that sounds doesn't change with it.
    void SetMaxVolume(float value) override { maxVolume = value; }
    float Time() const override { return audioSource->Time(); }
    void SetTime(float value) override { audioSource->SetTime(value); }
    float Pitch() const override { return audioSource->Pitch(); }
    void SetPitch(float value) override { audioSource->SetPitch(value); }
    float Progress() const override;
    Ref<Engine::AudioClip> Clip() const override { return audioSource->Clip(); }
    void SetClip(const Ref<Engine::AudioClip>& value) override { audioSource->SetClip(value); }

    Event<>& SourceDestroyed() override { return sourceDestroyed; }
    // Raised from `Update`, so it follows the real end by up to a frame.
    Event<>& Ended() override { return ended; }

    void Play(float delay) override;
    // Doesn't raise `Ended` itself; the next `Update` does so if it finds the source silent.
    void Stop() override { audioSource->Stop(); }
    void Pause() override { audioSource->Pause(); }
    void UnPause() override { audioSource->Resume(); }
    void Destroy(float delayed) override;
    // Never goes back to false: once `Destroy` is called the source isn't to be lent again.
    bool IsDoomed() const override { return isDoomed; }
    void Release() override;

    void Created() override;
    void Update() override;
    // Tells the pool to drop its loan of this source.
    void Destroyed() override { sourceDestroyed.Raise(); }

    static void Describe(TypeDescription<AudioSourceWrapper>& type);

private:
    Event<> sourceDestroyed;
    Event<> ended;
    bool lastPlayingState = false; // in the frame before, or since
    bool isDoomed = false;
    // `Release` restores the same value for the next user.
    float maxVolume = 1.0f;
    // Filled by `Created`.
    Handle<Engine::AudioSource> audioSource;
};

class AudioSourceFactory final : public IAudioSourceFactory {
public:
    Handle<IAudioSource> CreateAudioSource() override;
};

} // namespace Quobelt::AudioCore
