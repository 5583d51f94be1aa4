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
    /// Frees the samples of long recipes, music mostly, which take megabytes and are soon worked out again. Main
    /// thread, and only when nobody plays it or works on it.
    void LetGo();

private:
    size_t frames;
    int channels;
    std::unique_ptr<SoundRecipe> recipe;
    std::vector<float> samples;
    std::atomic<bool> isReady;
    Mutex working;
    bool isPreparing = false; // main thread only
};

} // namespace Engine
