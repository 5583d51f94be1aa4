#pragma once

#include "engine/resources/DataAsset.h"

#include <vector>

namespace Engine {

/// A sound: samples -1..1 at the mixer's rate, one or two channels.
class AudioClip final : public DataAsset {
public:
    static constexpr int Rate = 48000;

    AudioClip() = default;
    AudioClip(std::vector<float> samples, int channels);

    /// Seconds.
    float Length() const;
    int Channels() const { return channels; }
    const std::vector<float>& Samples() const { return samples; }

    static void Describe(TypeDescription<AudioClip>& type);

private:
    std::vector<float> samples;
    int channels = 1;
};

} // namespace Engine
