/*
 * Keeps a clip's samples in a shared `Sound`, either given outright or rendered from a recipe when
 * they are first needed. `Prepare` hands that work to a worker and `Samples` does it on the spot,
 * both behind the same lock and flag. `LetGo` drops the samples of a long sound after its last
 * voice; the recipe stays, so they can be rendered again.
 */
#include "engine/audio/AudioClip.h"

#include "engine/audio/SoundRecipe.h"
#include "engine/audio/internal/Sound.h"
#include "engine/core/Workers.h"
#include "engine/types/TypeDescription.h"

#include <stdexcept>

namespace Engine {

AudioClip::Sound::Sound(std::vector<float> samples, int channels)
    : frames(samples.size() / static_cast<size_t>(channels))
    , channels(channels)
    , samples(std::move(samples))
    , isReady(true)
{
}

AudioClip::Sound::Sound(SoundRecipe recipe)
    : frames(recipe.FrameCount())
    , channels(recipe.stereo ? 2 : 1)
    , recipe(std::make_unique<SoundRecipe>(std::move(recipe)))
    , isReady(false)
{
}

AudioClip::Sound::~Sound() = default;

const std::vector<float>& AudioClip::Sound::Samples()
{
    if (!isReady.load(std::memory_order_acquire)) {
        const Lock lock(working);
        // Another thread may have finished while this one waited for the lock. The release store
        // below makes the samples visible to readers that skip the lock.
        if (!isReady.load(std::memory_order_relaxed)) {
            samples = recipe->Render();
            isReady.store(true, std::memory_order_release);
        }
    }
    return samples;
}

void AudioClip::Sound::Prepare(const std::shared_ptr<Sound>& sound)
{
    if (sound->isPreparing || sound->ReadySamples())
        return;
    sound->isPreparing = true;
    // The captured pointer keeps the sound alive until the worker is done, even if the clip is
    // gone.
    Workers::Run([sound] { sound->Samples(); });
}

void AudioClip::Sound::LetGo()
{
    // What a worker is still busy with stays: waiting for it would hold up the frame.
    if (--voices > 0 || !recipe || !IsLong() || !ReadySamples())
        return;
    const Lock lock(working);
    isReady.store(false, std::memory_order_relaxed);
    isPreparing = false;
    samples = std::vector<float>(); // Unlike `clear`, this gives the memory back.
}

AudioClip::AudioClip()
    : AudioClip(std::vector<float>(), 1)
{
}

AudioClip::AudioClip(std::vector<float> samples, int channels)
{
    // Checked before `Sound` divides by it.
    if (channels < 1 || channels > 2)
        throw std::invalid_argument("A clip has one or two channels");
    sound = std::make_shared<Sound>(std::move(samples), channels);
}

AudioClip::AudioClip(SoundRecipe recipe)
    : sound(std::make_shared<Sound>(std::move(recipe)))
{
}

float AudioClip::Length() const
{
    return static_cast<float>(sound->Frames()) / static_cast<float>(Rate);
}

int AudioClip::Channels() const
{
    return sound->Channels();
}

const std::vector<float>& AudioClip::Samples() const
{
    return sound->Samples();
}

void AudioClip::Describe(TypeDescription<AudioClip>& type)
{
    type.Is<DataAsset>();
}

} // namespace Engine
