#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {

/// Plays one clip at a time. Works the same without a sound device: then in silence, ending on time.
class AudioSource final : public Component {
public:
    AudioSource();
    ~AudioSource() override;

    const Ref<AudioClip>& Clip() const { return clip; }
    void SetClip(Ref<AudioClip> value);
    bool Loops() const { return loops; }
    void SetLoops(bool value);
    /// Held to 0..1.
    float Volume() const { return volume; }
    void SetVolume(float value);
    /// -1 left .. 1 right.
    float Pan() const { return pan; }
    void SetPan(float value);
    /// Above 0; 2 is an octave up.
    float Pitch() const { return pitch; }
    void SetPitch(float value);
    /// Seconds into the clip. May be set before playing; at or past the end counts as 0.
    float Time() const;
    void SetTime(float seconds);

    void Play(float delay = 0.0f);
    void Stop();
    void Pause();
    void Resume();
    /// From `Play` on, the delay included, until the end or `Stop`. Changes between frames, never within one.
    bool IsPlaying() const;

    void Disabled() override;
    static void Describe(TypeDescription<AudioSource>& type);

    Ref<AudioClip> clip;
    bool loops = false;
    float volume = 1.0f;
    float pan = 0.0f;
    float pitch = 1.0f;
    bool playOnStart = false;
    void Start() override;

private:
    friend class Audio;
    struct Voice;
    std::shared_ptr<Voice> voice;
};

/// Without an enabled one everything is silent.
class AudioListener final : public Component {
public:
    void Enabled() override;
    void Disabled() override;
    static void Describe(TypeDescription<AudioListener>& type);
};

} // namespace Engine
