#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

#include <cstdint>

namespace Engine {

/// Plays one clip at a time. Works the same without a sound device: then in silence, ending on time.
class AudioSource final : public Component {
public:
    ~AudioSource() override;

    const Ref<AudioClip>& Clip() const { return clip; }
    /// Another clip ends the present one.
    void SetClip(Ref<AudioClip> value);
    bool Loops() const { return loops; }
    void SetLoops(bool value) { loops = value; }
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
    float Time() const { return static_cast<float>(time); }
    void SetTime(float seconds);

    /// From the time that was set, else from the beginning. Without a clip nothing happens.
    void Play(float delay = 0.0f);
    void Stop(); // NOLINT(bugprone-virtual-near-miss): nothing to do with `Step`
    void Pause() { isPaused = true; }
    void Resume() { isPaused = false; }
    /// From `Play` on, the delay and pauses included, until the end or `Stop`. A clip ends between frames, never within
    /// one.
    bool IsPlaying() const { return voice != 0; }

    void Start() override;
    void Disabled() override;
    static void Describe(TypeDescription<AudioSource>& type);

    Ref<AudioClip> clip;
    bool loops = false;
    float volume = 1.0f;
    float pan = 0.0f;
    float pitch = 1.0f;
    bool playOnStart = false;

private:
    friend class Audio;

    /// False when it has come to its end.
    bool Advance(float seconds);

    uint64_t voice = 0; // the mixer's; 0 when not playing
    double time = 0.0; // seconds into the clip
    float delay = 0.0f; // seconds left
    bool isPaused = false;
};

/// Without an enabled one everything is silent.
class AudioListener final : public Component {
public:
    void Enabled() override;
    void Disabled() override;
    static void Describe(TypeDescription<AudioListener>& type);
};

} // namespace Engine
