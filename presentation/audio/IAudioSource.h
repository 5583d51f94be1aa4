#pragma once

#include "presentation/audio/AudioNames.h"

namespace Engine {
class AudioClip;
}

namespace Quobelt::AudioCore {

/// One thing that can sound, used again and again.
class IAudioSource {
public:
    virtual ~IAudioSource() = default;
    virtual bool IsActive() const = 0;
    virtual bool IsPlaying() const = 0;
    virtual bool Loop() const = 0;
    virtual void SetLoop(bool value) = 0;
    virtual float Volume() const = 0;
    virtual void SetVolume(float value) = 0;
    virtual float Pan() const = 0;
    virtual void SetPan(float value) = 0;
    /// Only kept for whoever uses the source; 1 after `Release`.
    virtual float MaxVolume() const = 0;
    virtual void SetMaxVolume(float value) = 0;
    /// Seconds into the clip.
    virtual float Time() const = 0;
    virtual void SetTime(float value) = 0;
    virtual float Pitch() const = 0;
    virtual void SetPitch(float value) = 0;
    /// 0..1 through its clip; 1 when it isn't playing.
    virtual float Progress() const = 0;
    virtual Ref<Engine::AudioClip> Clip() const = 0;
    virtual void SetClip(const Ref<Engine::AudioClip>& value) = 0;

    /// Its scene object is gone.
    virtual Event<>& SourceDestroyed() = 0;
    /// In the frame after it fell silent.
    virtual Event<>& Ended() = 0;

    virtual void Play(float delay) = 0;
    virtual void Stop() = 0;
    virtual void Pause() = 0;
    virtual void UnPause() = 0;
    /// With its scene object, after that many seconds; until then it sounds on.
    virtual void Destroy(float delayed) = 0;
    /// From `Destroy` on. A new sound on it would be cut off.
    virtual bool IsDoomed() const = 0;
    /// Silent, without a clip and at full volume again.
    virtual void Release() = 0;
};

class IAudioSourceFactory {
public:
    virtual ~IAudioSourceFactory() = default;
    virtual Handle<IAudioSource> CreateAudioSource() = 0;
};

} // namespace Quobelt::AudioCore
