/*
 * Renders a recipe of layered notes into samples. `Render` adds up the voices of all layers in a
 * `Renderer`, lays the echoes of a `Room` over them, folds the tail of a loop onto its beginning
 * or else fades the end, and scales the result to the wanted peak. `ReadNotes` is the one reader
 * of the note text, so checking, measuring and rendering agree on what sounds when. Rendering
 * relies on a recipe in which `Fault` finds nothing. Random seeds come from the places of layers
 * and notes, so the same recipe gives the same sound again.
 */
#include "engine/audio/SoundRecipe.h"

#include "engine/audio/AudioClip.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <fmt/format.h>
#include <numbers>
#include <span>

namespace Engine {

namespace {

constexpr float Rate = AudioClip::Rate;
constexpr float LongestSound = 120.0f; // seconds
constexpr float SlowestCurve = 30.0f; // seconds of an attack, a hold or a decay
constexpr float VibratoRate = 6.0f; // Hz
constexpr int FilterStep = 32; // samples between two looks at a moving filter

struct Note {
    float at; // seconds
    float frequency;
};

/// "C4" as a frequency; 0 when there is no such note in the scale.
float FrequencyOf(std::string_view name)
{
    constexpr std::array<int, 7> HalfStepsFromC = {9, 11, 0, 2, 4, 5, 7}; // A to G
    if (name.size() != 2 || name[0] < 'A' || name[0] > 'G' || name[1] < '0' || name[1] > '8')
        return 0.0f;
    // Octaves begin at C, which is why A stands at 9. A4 gives 0 + 9 - 9 = 0 and so 440 Hz; C4
    // gives 0 + 0 - 9 = -9, about 261.6 Hz.
    const int halfStepsFromA4 = (name[1] - '4') * 12 + HalfStepsFromC[static_cast<size_t>(name[0] - 'A')] - 9;
    return 440.0f * std::exp2(static_cast<float>(halfStepsFromA4) / 12.0f);
}

/// Gives each note to `take`; the first one that can't be read instead ends it and is returned.
template <class Take> std::optional<std::string> ReadNotes(const SoundLayer& layer, const Take& take)
{
    // Groups follow each other by `step`, and "+" joins notes that begin together. With a step of
    // 0.5, "C4+E4 . G4" puts C4 and E4 at 0 and G4 at 1, as the "." is a rest. A doubled space
    // takes no time.
    float at = layer.at;
    std::string_view rest = layer.notes;
    while (!rest.empty()) {
        const std::string_view group = rest.substr(0, rest.find(' '));
        // The last group has no space behind it; without the `min` more would be removed than is
        // left, which is undefined.
        rest.remove_prefix(std::min(group.size() + 1, rest.size()));
        if (group.empty())
            continue;
        std::string_view chord = group == "." ? std::string_view() : group;
        while (!chord.empty()) {
            const std::string_view name = chord.substr(0, chord.find('+'));
            chord.remove_prefix(std::min(name.size() + 1, chord.size()));
            const float frequency = FrequencyOf(name);
            // The notes before this one have been given to `take` by then.
            if (frequency == 0.0f)
                return std::string(name);
            take(Note{at, frequency});
        }
        at += layer.step;
    }
    return std::nullopt;
}

float LengthOfNote(const SoundLayer& layer)
{
    return layer.attack + layer.hold + layer.decay;
}

size_t FramesOf(float seconds)
{
    // Rounds to the nearest frame: 0.01 seconds are 480. Negative times count as 0.
    return static_cast<size_t>(std::max(seconds, 0.0f) * Rate + 0.5f);
}

/// The same noise and the same "by hand" for a recipe on every machine.
class Dice {
public:
    // Spreads the seeds, as those of neighbouring voices differ by only 1.
    explicit Dice(uint32_t seed)
        : state(seed * 747796405U + 2891336453U)
    {
    }
    /// -1..1
    float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return static_cast<float>(static_cast<int32_t>(state)) * (1.0f / 2147483648.0f);
    }

private:
    uint32_t state;
};

/// Takes away what lies above or below a frequency, 12 dB an octave.
class Filter {
public:
    // Leaves the filter's memory alone, so it may be called in the middle of a sound. The tangent
    // shoots up towards half the rate, hence the limit of 0.45 of it: 24000 Hz is treated as
    // 21600.
    void SetFrequency(float hertz)
    {
        const float g = std::tan(std::numbers::pi_v<float> * std::clamp(hertz, 10.0f, Rate * 0.45f) / Rate);
        a1 = 1.0f / (1.0f + g * (g + Damping));
        a2 = g * a1;
        a3 = g * a2;
    }
    float Low(float sample)
    {
        Run(sample);
        return low;
    }
    // Each call of `Low` or `High` moves the filter on by one sample, so a voice that needs both
    // has two filters.
    float High(float sample)
    {
        Run(sample);
        return sample - Damping * band - low;
    }

private:
    // This damping gives the flattest response, without a peak at the frequency itself.
    static constexpr float Damping = std::numbers::sqrt2_v<float>;

    // `first` and `second` are carried on to the next sample; `band` and `low` are the outputs for
    // this one.
    void Run(float sample)
    {
        const float v3 = sample - second;
        band = a1 * first + a2 * v3;
        low = second + a2 * first + a3 * v3;
        first = 2.0f * band - first;
        second = 2.0f * low - second;
    }

    float a1 = 0.0f;
    float a2 = 0.0f;
    float a3 = 0.0f;
    float first = 0.0f;
    float second = 0.0f;
    float band = 0.0f;
    float low = 0.0f;
};

/// Rounds off the jump of a wave at the beginning of its round, so that high notes don't whistle.
float Corner(float phase, float step)
{
    // Touches only the samples within one step of the jump. With a step of 0.01, phase 0.005 gives
    // t = 0.5 and -0.25, and phase 0.995 gives t = -0.5 and +0.25; in between it is 0.
    if (phase < step) {
        const float t = phase / step;
        return t + t - t * t - 1.0f;
    }
    if (phase > 1.0f - step) {
        const float t = (phase - 1.0f) / step;
        return t * t + t + t + 1.0f;
    }
    return 0.0f;
}

/// `phase`: 0..1 for one round. Exact to a millionth, and much faster than the library's.
float SineOf(float phase)
{
    const float t = phase - 0.5f;
    // Mirrors the outer quarters inwards, so that the polynomial only sees angles up to a quarter
    // round, where it is exact. Phase 0.9 gives t = 0.4, folded 0.1, x = -0.628 and a sine of
    // -0.588.
    const float folded = std::abs(t) > 0.25f ? std::copysign(0.5f, t) - t : t;
    const float x = -2.0f * std::numbers::pi_v<float> * folded;
    const float y = x * x;
    return x * (1.0f + y * (-1.0f / 6.0f + y * (1.0f / 120.0f + y * (-1.0f / 5040.0f + y * (1.0f / 362880.0f)))));
}

float WaveAt(SoundWave wave, float phase, float step, Dice& dice)
{
    switch (wave) {
    case SoundWave::Sine:
        return SineOf(phase);
    case SoundWave::Triangle:
        return 1.0f - 4.0f * std::abs(phase - 0.5f);
    case SoundWave::Square: {
        // A square jumps up at 0 and down at 0.5. Shifted by half a round, the second jump also
        // lies at 0, where `Corner` looks for it; the minus is for its direction.
        const float half = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
        return (phase < 0.5f ? 1.0f : -1.0f) + Corner(phase, step) - Corner(half, step);
    }
    case SoundWave::Saw:
        return 2.0f * phase - 1.0f - Corner(phase, step);
    case SoundWave::Noise:
        return dice.Next();
    }
    return 0.0f;
}

/// From 1 down to exactly 0, as a plucked string does.
class Decay {
public:
    // Over `seconds` the factors multiply to exp(-6.9), which is `Last`. `Value` takes that off
    // and stretches the rest, so a note ends at 0 rather than at a thousandth. With 0 seconds all
    // is gone after one step.
    explicit Decay(float seconds)
        : factor(seconds > 0.0f ? std::exp(-Steepness / (seconds * Rate)) : 0.0f)
    {
    }
    float Value() const { return value > Last ? (value - Last) * (1.0f / (1.0f - Last)) : 0.0f; }
    void GoOn() { value *= factor; }

private:
    static constexpr float Steepness = 6.9f; // by 60 dB
    static constexpr float Last = 0.0010078f; // what is left of 1 then

    float factor;
    float value = 1.0f;
};

// Adds voices on top of each other in one buffer, left and right by turns in stereo. Its length is
// fixed beforehand; what sounds past the end is cut off.
class Renderer {
public:
    Renderer(size_t frames, int channels)
        : channels(channels)
        , samples(frames * static_cast<size_t>(channels))
    {
    }

    void Add(const SoundLayer& layer, uint32_t seed)
    {
        Dice hand(seed);
        ReadNotes(layer, [&](Note note) {
            // At a `loose` of 1 a note loses up to half its volume and comes 0 to 0.04 seconds
            // late, never early. `NaturalLength` allows for that delay.
            const float volume = layer.volume * (1.0f - layer.loose * 0.5f * std::abs(hand.Next()));
            note.at += layer.loose * 0.02f * (hand.Next() + 1.0f);
            const bool isDouble = layer.chorus != 0.0f;
            // The two voices of a chorus move apart only as far as there is room: a pan of 0 gives
            // -0.6 and 0.6, and 0.5 gives 0.2 and 0.8.
            const float apart = isDouble ? 0.6f * (1.0f - std::abs(layer.pan)) : 0.0f;
            // Each voice has its own seed, so that two voices of noise aren't the same noise.
            // Layers are 1000 apart, which keeps voices distinct for up to 500 notes in a layer.
            AddVoice(layer, note, layer.chorus * 0.5f, layer.pan - apart, isDouble ? volume * 0.6f : volume, ++seed);
            if (isDouble)
                AddVoice(layer, note, layer.chorus * -0.5f, layer.pan + apart, volume * 0.6f, seed + 500U);
        });
    }

    int channels;
    std::vector<float> samples;

private:
    void AddVoice(const SoundLayer& layer, const Note& note, float detuned, float pan, float volume, uint32_t seed)
    {
        const size_t begin = FramesOf(note.at);
        const size_t count = FramesOf(LengthOfNote(layer));
        const float base = note.frequency * std::exp2((layer.transpose + detuned) / 12.0f);
        // In the middle both sides are at full volume. A pan of 0.5 leaves the right as it is and
        // halves the left.
        const float left = volume * std::min(1.0f, 1.0f - pan);
        const float right = volume * std::min(1.0f, 1.0f + pan);
        const bool bends = layer.slide != 0.0f || layer.vibrato != 0.0f;

        Dice dice(seed);
        Filter lowPass;
        Filter highPass;
        if (layer.highPass)
            highPass.SetFrequency(*layer.highPass);
        // A triangle passes 0 at a quarter of its round, as a sine does at its start, so neither
        // begins with a jump.
        float phase = layer.wave == SoundWave::Sine || layer.wave == SoundWave::Noise ? 0.0f : 0.25f;
        struct Overtone {
            // `x` multiplies the note's frequency, `y` is the loudness and `z` the share of the
            // layer's decay: with a decay of 2 seconds and a `z` of 0.5 the overtone is gone after
            // 1.
            Vector3 authored;
            Decay decay;
            float phase = 0.0f;
        };
        std::vector<Overtone> overtones;
        for (const Vector3& overtone : layer.overtones)
            overtones.push_back({overtone, Decay(layer.decay * overtone.z)});
        Decay decay(layer.decay);
        const size_t risen = FramesOf(layer.attack);
        const size_t dying = FramesOf(layer.attack + layer.hold);
        float step = base / Rate;
        // A fixed `length` can end before the notes do, so a voice stops at the end of the buffer,
        // or adds nothing if it begins beyond it.
        for (size_t i = 0; i < count && (begin + i) * static_cast<size_t>(channels) < samples.size(); ++i) {
            // Powers and tangents are too slow for every sample, so pitch and low pass are renewed
            // every 32, about 0.67 ms. The first time is at 0, before the filter is used.
            if (i % FilterStep == 0) {
                const float seconds = static_cast<float>(i) / Rate;
                if (bends)
                    step = base * std::exp2(Bend(layer, seconds) / 12.0f) / Rate;
                if (layer.lowPass) {
                    const float past =
                        i > dying ? static_cast<float>(i - dying) / static_cast<float>(count - dying) : 0.0f;
                    // `past` goes from 0 to 1 during the decay, and the frequency moves by equal
                    // ratios: from 8000 to 2000 Hz it is at 4000 halfway. Without `lowPassEnd` the
                    // ratio is 1 and it stays put.
                    lowPass.SetFrequency(
                        *layer.lowPass * std::pow(layer.lowPassEnd.value_or(*layer.lowPass) / *layer.lowPass, past));
                }
            }
            float sample = WaveAt(layer.wave, phase, step, dice) * decay.Value();
            phase += step;
            // Drops whole rounds. The phase isn't negative here, so cutting off the fraction
            // rounds down.
            phase -= static_cast<float>(static_cast<int>(phase));
            for (Overtone& overtone : overtones) {
                const float overtoneStep = step * overtone.authored.x;
                // Above half the rate an overtone would fold back as a wrong, lower tone, so it is
                // left out from 21600 Hz on. Its phase still runs, so it fits in again if a slide
                // brings it down.
                if (overtoneStep < 0.45f)
                    sample += SineOf(overtone.phase) * overtone.authored.y * overtone.decay.Value();
                overtone.phase += overtoneStep;
                overtone.phase -= static_cast<float>(static_cast<int>(overtone.phase));
            }
            // Half a cosine from 0 to 1, level at both ends so that it doesn't click. Without an
            // attack this is skipped, and so is the division by 0.
            if (i < risen)
                sample *= 0.5f
                    - 0.5f * std::cos(std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(risen));
            // Until attack and hold are over the decay stands at 1.
            if (i >= dying) {
                decay.GoOn();
                for (Overtone& overtone : overtones)
                    overtone.decay.GoOn();
            }
            if (layer.lowPass)
                sample = lowPass.Low(sample);
            if (layer.highPass)
                sample = highPass.High(sample);
            // With one channel `pan` has no effect; both voices of a chorus land in the same
            // samples.
            if (channels == 1) {
                samples[begin + i] += sample * volume;
            } else {
                samples[(begin + i) * 2] += sample * left;
                samples[(begin + i) * 2 + 1] += sample * right;
            }
        }
    }

    // Half steps away from the note. A slide of -12 over 0.2 seconds starts an octave below and is
    // at -12 * 0.25 = -3 after 0.1, so it nears the note ever more gently. Vibrato is full after
    // 0.25 seconds.
    static float Bend(const SoundLayer& layer, float seconds)
    {
        const float left = layer.slideTime > 0.0f ? std::max(0.0f, 1.0f - seconds / layer.slideTime) : 0.0f;
        const float settled = std::min(1.0f, seconds * 4.0f); // Nobody begins with a full vibrato.
        return layer.slide * left * left
            + layer.vibrato * settled * std::sin(2.0f * std::numbers::pi_v<float> * VibratoRate * seconds);
    }
};

/// Echoes of a small room with soft walls: comb filters side by side, then two that blur them.
class Room {
public:
    Room(float seconds, int channel)
    {
        // Unequal lengths keep the echoes from falling together in one beat. The second channel's
        // lines are a little longer, so that left and right differ.
        constexpr std::array<float, 4> Lengths = {0.0297f, 0.0371f, 0.0411f, 0.0437f};
        for (size_t i = 0; i < combs.size(); ++i) {
            const float length = Lengths[i] + 0.0007f * static_cast<float>(channel);
            combs[i].line.resize(FramesOf(length));
            // Chosen so that an echo has lost 60 dB after `seconds`: for 1 second the shortest
            // line keeps about 0.815 each round. The floor of 0.05 avoids a division by 0.
            combs[i].feedback = std::exp(-6.9f * length / std::max(seconds, 0.05f));
        }
        blurs[0].resize(FramesOf(0.005f + 0.0003f * static_cast<float>(channel)));
        blurs[1].resize(FramesOf(0.0017f));
    }

    float Next(float sample)
    {
        float sum = 0.0f;
        for (Comb& comb : combs) {
            // The line is a ring: this place holds what was written one full round ago and has to
            // be read before it is overwritten.
            float& place = comb.line[comb.position];
            sum += place;
            // Smooths what goes round again, so that high tones die away sooner than low ones.
            comb.soft += 0.55f * (place - comb.soft);
            place = sample + comb.soft * comb.feedback;
            comb.position = comb.position + 1 < comb.line.size() ? comb.position + 1 : 0;
        }
        sum *= 0.25f;
        // These all-pass filters smear the echoes in time without making any frequency louder or
        // softer.
        for (size_t i = 0; i < blurs.size(); ++i) {
            float& place = blurs[i][positions[i]];
            const float delayed = place;
            place = sum + delayed * 0.6f;
            sum = delayed - place * 0.6f;
            positions[i] = positions[i] + 1 < blurs[i].size() ? positions[i] + 1 : 0;
        }
        return sum;
    }

private:
    struct Comb {
        std::vector<float> line;
        size_t position = 0;
        float feedback = 0.0f;
        float soft = 0.0f;
    };
    std::array<Comb, 4> combs;
    std::array<std::vector<float>, 2> blurs;
    std::array<size_t, 2> positions = {};
};

/// Seconds until the last layer and the room are silent.
float NaturalLength(const SoundRecipe& recipe)
{
    float end = 0.0f;
    for (const SoundLayer& layer : recipe.layers) {
        // The latest that `Renderer::Add` can begin a note: 0.02 * (1 + 1) seconds at full
        // `loose`. Rests at the end add no length, as only notes are counted.
        const float late = layer.loose * 0.04f;
        ReadNotes(layer, [&](const Note& note) { end = std::max(end, note.at + LengthOfNote(layer) + late); });
    }
    return end + (recipe.room > 0.0f ? recipe.roomTime : 0.0f);
}

void FadeEnd(std::span<float> samples, int channels)
{
    constexpr float FadeSeconds = 0.01f;
    const size_t frames = samples.size() / static_cast<size_t>(channels);
    const size_t count = std::min(frames, FramesOf(FadeSeconds));
    // Goes backwards from the last frame, which becomes 0; the 480th from the end keeps 479/480. A
    // shorter sound fades over its whole length.
    for (size_t i = 0; i < count; ++i) {
        for (int channel = 0; channel < channels; ++channel)
            samples[(frames - 1 - i) * static_cast<size_t>(channels) + static_cast<size_t>(channel)] *=
                static_cast<float>(i) / static_cast<float>(count);
    }
}

std::optional<std::string> FaultOf(const SoundLayer& layer)
{
    // Asked this way round, NaN is outside as well.
    const auto isOutside = [](float value, float least, float most) { return !(value >= least && value <= most); };
    size_t count = 0;
    if (const std::optional<std::string> unknown = ReadNotes(layer, [&](const Note&) { ++count; }))
        return fmt::format("notes: \"{}\" is no note; they go from A to G, with an octave from 0 to 8", *unknown);
    // Nothing but rests can be read without a fault, yet gives no note.
    if (count == 0)
        return "notes: there are none";
    const std::array<std::pair<const char*, float>, 6> times = {{{"at", layer.at}, {"step", layer.step},
        {"attack", layer.attack}, {"hold", layer.hold}, {"decay", layer.decay}, {"slideTime", layer.slideTime}}};
    for (const auto& [name, seconds] : times) {
        if (isOutside(seconds, 0.0f, name == times[0].first ? LongestSound : SlowestCurve))
            return fmt::format("{}: has to be seconds from 0 to {}", name, SlowestCurve);
    }
    if (isOutside(layer.pan, -1.0f, 1.0f))
        return "pan: goes from -1 to 1";
    if (isOutside(layer.loose, 0.0f, 1.0f))
        return "loose: goes from 0 to 1";
    for (const std::optional<float>& hertz : {layer.lowPass, layer.lowPassEnd, layer.highPass}) {
        if (hertz && isOutside(*hertz, 10.0f, Rate * 0.5f))
            return "lowPass, highPass: go from 10 to 24000 Hz";
    }
    return std::nullopt;
}

} // namespace

std::optional<std::string> SoundRecipe::Fault() const
{
    if (layers.empty())
        return "layers: there is nothing to hear";
    for (size_t i = 0; i < layers.size(); ++i) {
        if (const std::optional<std::string> fault = FaultOf(layers[i]))
            return fmt::format("layers[{}].{}", i, *fault);
    }
    if (!(volume >= 0.0f && volume <= 1.0f))
        return "volume: goes from 0 to 1";
    if (!(room >= 0.0f && room <= 1.0f) || !(roomTime >= 0.0f && roomTime <= 10.0f))
        return "room, roomTime: go from 0 to 1, and to 10 seconds";
    if (length && !(*length >= 0.01f))
        return "length: no less than 0.01 seconds";
    // Both lengths count, as a loop is rendered to its natural length even if `length` is shorter.
    // The layers have passed by now, so their notes can be read.
    if (!(length.value_or(0.0f) <= LongestSound && NaturalLength(*this) <= LongestSound))
        return fmt::format("length: no more than {} seconds", LongestSound);
    return std::nullopt;
}

// `Sound` takes its length from here before anything is rendered, so `Render` has to return
// exactly as many frames.
size_t SoundRecipe::FrameCount() const
{
    return FramesOf(length ? *length : NaturalLength(*this));
}

std::vector<float> SoundRecipe::Render() const
{
    const int channels = stereo ? 2 : 1;
    const size_t frames = FrameCount();
    // A loop needs everything that sounds on past its end.
    const size_t all = loops ? std::max(frames, FramesOf(NaturalLength(*this))) : frames;
    Renderer renderer(all, channels);
    for (size_t i = 0; i < layers.size(); ++i)
        renderer.Add(layers[i], static_cast<uint32_t>(i) * 1000U + 1U);
    std::vector<float>& samples = renderer.samples;

    const auto width = static_cast<size_t>(channels);
    // Each channel has a room of its own. This comes before the folding, so that the echoes of a
    // loop's end also reach its beginning.
    for (size_t channel = 0; room > 0.0f && channel < width; ++channel) {
        Room echoes(roomTime, static_cast<int>(channel));
        for (size_t i = channel; i < samples.size(); i += width)
            samples[i] += room * echoes.Next(samples[i]);
    }
    if (loops) {
        // A tail longer than the loop goes round more than once: with 100 frames of 250 in mono,
        // 100 to 199 land on 0 to 99, and 200 to 249 on 0 to 49.
        for (size_t i = frames * width; i < samples.size(); ++i)
            samples[i % (frames * width)] += samples[i];
        samples.resize(frames * width);
    } else {
        FadeEnd(samples, channels);
    }

    float loudest = 0.0f;
    for (const float sample : samples)
        loudest = std::max(loudest, std::abs(sample));
    // `volume` is thus the peak of the finished sound, and the volumes of the layers only weigh
    // them against each other. Silence stays as it is, since there is nothing to divide by.
    if (loudest > 0.0f) {
        for (float& sample : samples)
            sample *= volume / loudest;
    }
    // `samples` is a reference into the renderer, so without the move the whole buffer would be
    // copied.
    return std::move(samples);
}

void Describe(TypeDescription<SoundWave>& type)
{
    type.Value(SoundWave::Sine, "Sine")
        .Value(SoundWave::Triangle, "Triangle")
        .Value(SoundWave::Square, "Square")
        .Value(SoundWave::Saw, "Saw")
        .Value(SoundWave::Noise, "Noise");
}

void SoundLayer::Describe(TypeDescription<SoundLayer>& type)
{
    type.Stored<&SoundLayer::wave>("wave")
        .Stored<&SoundLayer::notes>("notes")
        .Stored<&SoundLayer::at>("at")
        .Stored<&SoundLayer::step>("step")
        .Stored<&SoundLayer::volume>("volume")
        .Stored<&SoundLayer::pan>("pan")
        .Stored<&SoundLayer::attack>("attack")
        .Stored<&SoundLayer::hold>("hold")
        .Stored<&SoundLayer::decay>("decay")
        .Stored<&SoundLayer::transpose>("transpose")
        .Stored<&SoundLayer::slide>("slide")
        .Stored<&SoundLayer::slideTime>("slideTime")
        .Stored<&SoundLayer::vibrato>("vibrato")
        .Stored<&SoundLayer::chorus>("chorus")
        .Stored<&SoundLayer::overtones>("overtones")
        .Stored<&SoundLayer::lowPass>("lowPass")
        .Stored<&SoundLayer::lowPassEnd>("lowPassEnd")
        .Stored<&SoundLayer::highPass>("highPass")
        .Stored<&SoundLayer::loose>("loose");
}

void SoundRecipe::Describe(TypeDescription<SoundRecipe>& type)
{
    type.Stored<&SoundRecipe::layers>("layers")
        .Stored<&SoundRecipe::volume>("volume")
        .Stored<&SoundRecipe::stereo>("stereo")
        .Stored<&SoundRecipe::length>("length")
        .Stored<&SoundRecipe::loops>("loops")
        .Stored<&SoundRecipe::room>("room")
        .Stored<&SoundRecipe::roomTime>("roomTime");
}

} // namespace Engine
