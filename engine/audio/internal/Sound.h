#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Mutex.h"

#include <atomic>
#include <optional>

namespace Engine {

/// The samples of a clip, shared with the mixer and with the worker that works them out.
class AudioClip::Sound {
public:
    Sound(std::vector<float> samples, int channels);
    explicit Sound(SoundRecipe recipe);
    ~Sound();

    /// Samples of one channel.
    size_t Frames() const { return frames; }
    int Channels() const { return channels; }
    /// From any thread; the first call for a recipe takes its time.
    const std::vector<float>& Samples();
    /// Null as long as they have to be worked out.
    const std::vector<float>* ReadySamples() const
    {
        return isReady.load(std::memory_order_acquire) ? &samples : nullptr;
    }
    /// Has a worker work them out, so that they are there when they are needed.
    static void Prepare(const std::shared_ptr<Sound>& sound);
    /// Music mostly: its samples take megabytes, so they are there only while it is played.
    bool IsLong() const { return frames > 5 * Rate; }
    // Main thread: before a voice gets it, and when that voice is over. With the last one a long recipe's samples go.
    void Hold() { ++voices; }
    void LetGo();

private:
    size_t frames;
    int channels;
    std::unique_ptr<SoundRecipe> recipe;
    std::vector<float> samples;
    std::atomic<bool> isReady;
    Mutex working;
    // Main thread only.
    bool isPreparing = false;
    int voices = 0;
};

} // namespace Engine
