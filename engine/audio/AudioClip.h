#pragma once

#include "engine/resources/DataAsset.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace Engine {

struct SoundRecipe;

/// A sound: samples -1..1 at the mixer's rate, one or two channels (left and right by turns).
class AudioClip final : public DataAsset {
public:
    static constexpr int Rate = 48000;

    AudioClip();
    AudioClip(std::vector<float> samples, int channels);
    /// Worked out later, at the latest when it is first heard; its length is known at once.
    explicit AudioClip(SoundRecipe recipe);

    /// Seconds.
    float Length() const;
    int Channels() const;
    /// Works them out first if need be. Music is forgotten again when it has been played.
    const std::vector<float>& Samples() const;

    static void Describe(TypeDescription<AudioClip>& type);

    /// What the mixer plays; it may do so longer than the clip lives.
    class Sound;
    const std::shared_ptr<Sound>& GetSound() const { return sound; }

private:
    std::shared_ptr<Sound> sound;
};

} // namespace Engine
