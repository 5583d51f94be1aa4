/*
 * Turns an authored sound file into an `AudioClip`. When `Besides` names a file, `LoadSound`
 * decodes that audio and brings it to the mixer's rate; otherwise it reads a recipe from the
 * content, checks it and passes the clip to `Audio::Prepare`. Faults leave as exceptions, so a
 * clip is returned only when every step before has succeeded.
 */
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/SoundRecipe.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <numbers>
#include <sndfile.h>

namespace Engine {

namespace {

constexpr sf_count_t LongestFile = 10 * 60; // seconds

/// Brings samples to the mixer's rate: each new one is a weighted sum of its neighbours.
std::vector<float> Resample(const std::vector<float>& samples, int channels, int rate)
{
    constexpr double Pi = std::numbers::pi;
    constexpr double Reach = 12.0; // neighbours on either side
    // Input frames per output frame. For a file at twice the mixer's rate it is 2 and `cut` is
    // 0.5, so the sum reaches 24 neighbours each way instead of 12.
    const double ratio = static_cast<double>(rate) / AudioClip::Rate;
    const double cut = std::min(1.0, 1.0 / ratio); // What the new rate can't carry is left out.
    const auto frames = static_cast<int64_t>(samples.size()) / channels;
    const auto width = static_cast<size_t>(channels);
    std::vector<float> result(static_cast<size_t>(static_cast<double>(frames) / ratio) * width);
    for (size_t frame = 0; frame * width < result.size(); ++frame) {
        const double place = static_cast<double>(frame) * ratio;
        // Near both ends the missing neighbours are left out, as if there were silence.
        const int64_t first = std::max<int64_t>(0, static_cast<int64_t>(std::ceil(place - Reach / cut)));
        const int64_t last = std::min(frames - 1, static_cast<int64_t>(std::floor(place + Reach / cut)));
        for (int64_t i = first; i <= last; ++i) {
            const double x = (place - static_cast<double>(i)) * cut;
            const double wave = x == 0.0 ? 1.0 : std::sin(Pi * x) / (Pi * x);
            // A sinc under a cosine window that falls to 0 at `Reach`, so the sum breaks off
            // without a jump; `cut` makes up for the larger number of neighbours.
            const auto weight = static_cast<float>(cut * wave * (0.5 + 0.5 * std::cos(Pi * x / Reach)));
            for (size_t channel = 0; channel < width; ++channel)
                result[frame * width + channel] += samples[static_cast<size_t>(i) * width + channel] * weight;
        }
    }
    return result;
}

/// WAV or Ogg. Throws with the fault.
Ref<AudioClip> ReadSoundFile(const std::string& name)
{
    SF_INFO info = {};
    // Closes the file on every way out, the throws below included.
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> file(sf_open(name.c_str(), SFM_READ, &info), &sf_close);
    if (!file)
        throw std::runtime_error(fmt::format("can't be read: {}", sf_strerror(nullptr)));
    if (info.channels < 1 || info.channels > 2)
        throw std::runtime_error(fmt::format("has {} channels; one or two can be played", info.channels));
    // Checked before the buffer is made, so a header can't ask for more than ten minutes' worth.
    if (info.samplerate < 8000 || info.samplerate > 192000 || info.frames > LongestFile * info.samplerate)
        throw std::runtime_error(fmt::format(
            "has {} samples at {} Hz; at most ten minutes at 8000 to 192000 Hz", info.frames, info.samplerate));
    std::vector<float> samples(static_cast<size_t>(info.frames * info.channels));
    // Counts frames, not single samples, hence the factor below.
    const sf_count_t read = sf_readf_float(file.get(), samples.data(), info.frames);
    samples.resize(static_cast<size_t>(read * info.channels)); // Less when the file is cut off.
    if (info.samplerate != AudioClip::Rate)
        samples = Resample(samples, info.channels, info.samplerate);
    return MakeRef<AudioClip>(std::move(samples), info.channels);
}

} // namespace

AnyRef LoadSound(const AuthoredFile& file)
{
    Ref<AudioClip> clip;
    if (!file.Besides().empty()) {
        clip = ReadSoundFile(file.Besides());
    } else {
        SoundRecipe recipe;
        file.ReadFields(*Types::Find(typeid(SoundRecipe)), &recipe, file.Content(), "");
        // Checked before the clip exists, so a recipe that can't be played fails while loading.
        if (const std::optional<std::string> fault = recipe.Fault())
            throw std::runtime_error(*fault);
        clip = MakeRef<AudioClip>(std::move(recipe));
        Audio::Prepare(*clip);
    }
    clip->SetName(file.Name());
    return clip;
}

} // namespace Engine
