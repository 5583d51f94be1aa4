/*
 * Mixes the playing voices into stereo blocks of 128 frames. Orders collect in `given`; `Send`
 * passes them on through `sent`, and `TakeOrders` picks them up before the next block, so the lock
 * is held only while lists change hands. `Mix` hands out `ready` and calls `NextBlock` when it is
 * used up, which renders a new block into `waiting` and puts out the previous one: the output is
 * one block late, but the limiter can look ahead. Voices that are over travel back through
 * `finished`, because sounds are let go on the main thread.
 */
#include "engine/audio/internal/Mixer.h"

#include "engine/audio/internal/Sound.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Engine {

namespace {

constexpr float Rate = AudioClip::Rate;
constexpr float PerFrame = 1.0f / (0.004f * Rate); // from silence to full volume in 4 ms
constexpr float PerFrameWhenLate = 1.0f / (0.3f * Rate);
constexpr float Top = 0.97f;
constexpr float RecoveryPerBlock = 0.006f; // of the limiter: about half a second from half to full volume
constexpr size_t MostVoices = 128;

float Towards(float value, float target, float step)
{
    return value < target ? std::min(value + step, target) : std::max(value - step, target);
}

// Panning only weakens the far side: pan 0.5 gives left 0.5 and right 1 times the volume, and the
// middle leaves both at full.
float LeftOf(const Mixer::Settings& settings)
{
    return settings.volume * std::min(1.0f, 1.0f - settings.pan);
}

float RightOf(const Mixer::Settings& settings)
{
    return settings.volume * std::min(1.0f, 1.0f + settings.pan);
}

/// A smooth curve through four neighbours, between the middle ones.
float Between(float a, float b, float c, float d, float t)
{
    // At t = 0 this is b and at t = 1 it is c, so neighbouring stretches join. It can overshoot:
    // 0, 1, 1, 0 gives 1.125 halfway.
    return b + 0.5f * t * (c - a + t * (2.0f * a - 5.0f * b + 4.0f * c - d + t * (3.0f * (b - c) + d - a)));
}

} // namespace

void Mixer::Start(uint64_t id, Sound sound, double frame, int64_t delay, const Settings& settings)
{
    // Counted on the main thread before the order can leave; `Send` gives it back with `LetGo`
    // once the voice is over.
    sound->Hold();
    given.push_back({Order::Kind::Start, id, settings, std::move(sound), frame, delay});
}

void Mixer::Change(uint64_t id, const Settings& settings)
{
    given.push_back({Order::Kind::Change, id, settings});
}

void Mixer::Stop(uint64_t id)
{
    given.push_back({Order::Kind::Stop, id});
}

void Mixer::Send()
{
    // Lives outside the lock, so that letting go of the sounds doesn't keep the mixing thread
    // waiting.
    std::vector<Voice> past;
    {
        const Lock lock(sending);
        // Appended, since the mixing thread may not have fetched the last batch yet; the orders
        // keep their sequence.
        std::move(given.begin(), given.end(), std::back_inserter(sent));
        given.clear();
        past.swap(finished);
        isPaused = wantsPause;
        isAudible = wantsAudible;
    }
    for (const Voice& voice : past)
        voice.sound->LetGo();
}

void Mixer::TakeOrders()
{
    {
        const Lock lock(sending);
        taken.swap(sent);
        isPausedNow = isPaused;
        isAudibleNow = isAudible;
        for (Voice& voice : voices) {
            // Moving takes the sound's pointer along but leaves `isOver` set, which the erasing
            // below relies on.
            if (voice.isOver)
                finished.push_back(std::move(voice));
        }
    }
    std::erase_if(voices, [](const Voice& voice) { return voice.isOver; });
    for (Order& order : taken) {
        if (order.kind == Order::Kind::Start) {
            // Left and right begin at their targets while presence begins at 0, so a new voice
            // fades in without sweeping across.
            voices.push_back({order.id, std::move(order.sound), order.frame, order.delay, order.settings,
                LeftOf(order.settings), RightOf(order.settings), PerFrame});
            voices.back().isOver = voices.size() > MostVoices; // Unheard, and given back like any other.
            continue;
        }
        const auto voice =
            std::find_if(voices.begin(), voices.end(), [&](const Voice& each) { return each.id == order.id; });
        if (voice == voices.end())
            continue;
        if (order.kind == Order::Kind::Stop)
            voice->isStopped = true;
        else
            voice->settings = order.settings;
    }
    taken.clear();
}

void Mixer::Mix(std::span<float> output)
{
    while (!output.empty()) {
        if (readyPosition == ready.size())
            NextBlock();
        const size_t count = std::min(output.size(), ready.size() - readyPosition);
        std::copy_n(ready.begin() + static_cast<std::ptrdiff_t>(readyPosition), count, output.begin());
        readyPosition += count;
        output = output.subspan(count);
    }
}

void Mixer::NextBlock()
{
    TakeOrders();

    Block next = {};
    const float masterTarget = isPausedNow || !isAudibleNow ? 0.0f : 1.0f;
    // In pause the voices go on until the master has faded to 0, then stand still. When merely
    // inaudible they keep moving in silence.
    if (!isPausedNow || master > 0.0f) {
        for (Voice& voice : voices) {
            if (!voice.isOver)
                Add(voice, next);
        }
    }
    float loudest = 0.0f;
    for (size_t i = 0; i < next.size(); i += 2) {
        master = Towards(master, masterTarget, PerFrame);
        next[i] *= master;
        next[i + 1] *= master;
        loudest = std::max({loudest, std::abs(next[i]), std::abs(next[i + 1])});
    }

    // The factor moves evenly from one end of a block to the other, and fits both blocks that meet there.
    const float nextLimit = loudest > Top ? Top / loudest : 1.0f;
    // With a peak of 1.94 the new block needs 0.97 / 1.94 = 0.5, and the block before it already
    // slides down to that. `limiter` is at most `waitingLimit`, because that was part of the last
    // minimum, so the whole slide keeps the waiting block within the top.
    const float end = std::min({waitingLimit, nextLimit, limiter + RecoveryPerBlock});
    for (size_t i = 0; i < ready.size(); ++i) {
        const size_t frame = i / 2;
        const float part = static_cast<float>(frame) / static_cast<float>(BlockFrames);
        ready[i] = waiting[i] * (limiter + (end - limiter) * part);
    }
    limiter = end;
    waiting = next;
    waitingLimit = nextLimit;
    readyPosition = 0;
}

void Mixer::Add(Voice& voice, Block& block)
{
    const std::vector<float>* const samples = voice.sound->ReadySamples();
    if (!samples) { // Still worked out. Music that comes late comes gently; a pop would be over before it is heard.
        // Until the samples are there neither delay nor position moves, so the sound starts late
        // rather than in its middle.
        voice.isOver = voice.isStopped;
        if (voice.sound->IsLong())
            voice.rise = PerFrameWhenLate;
        return;
    }
    if (voice.sound->Channels() == 1)
        AddSamples<1>(voice, *samples, block);
    else
        AddSamples<2>(voice, *samples, block);
}

template <int Channels> void Mixer::AddSamples(Voice& voice, const std::vector<float>& samples, Block& block)
{
    const auto frames = static_cast<int64_t>(samples.size()) / Channels;
    const Settings& settings = voice.settings;
    const float left = LeftOf(settings);
    const float right = RightOf(settings);
    const float presence = voice.isStopped || settings.isPaused ? 0.0f : 1.0f;
    const auto at = [&](int64_t frame, int channel) {
        if (frame < 0 || frame >= frames) {
            if (!settings.loops)
                return 0.0f;
            frame = frame < 0 ? frame + frames : frame - frames;
        }
        return samples[static_cast<size_t>(frame * Channels + channel)];
    };

    for (size_t i = 0; i < BlockFrames; ++i) {
        if (voice.delay > 0) {
            if (voice.isStopped) {
                voice.isOver = true;
                return;
            }
            voice.delay -= settings.isPaused ? 0 : 1;
            continue;
        }
        voice.presence = Towards(voice.presence, presence, voice.presence < presence ? voice.rise : PerFrame);
        // Zero is only met on the way down: a stopped voice is over, a paused one stays with its
        // position kept.
        if (voice.presence == 0.0f) {
            voice.isOver = voice.isStopped;
            return;
        }
        if (voice.frame >= static_cast<double>(frames)) {
            if (!settings.loops || frames < 4) {
                voice.isOver = true;
                return;
            }
            // A fast voice may pass the end by more than a whole loop: 250.5 in 100 frames goes on
            // at 50.5.
            voice.frame = std::fmod(voice.frame, static_cast<double>(frames));
        }
        const auto frame = static_cast<int64_t>(voice.frame);
        const auto part = static_cast<float>(voice.frame - static_cast<double>(frame));
        voice.left = Towards(voice.left, left, PerFrame);
        voice.right = Towards(voice.right, right, PerFrame);
        // What breaks off in the middle of a swing is let down gently.
        const float ending = settings.loops
            ? 1.0f
            : std::min(1.0f, static_cast<float>(static_cast<double>(frames) - voice.frame) * PerFrame);
        const float gain = voice.presence * ending;
        const auto sample = [&](int channel) {
            return part == 0.0f ? at(frame, channel)
                                : Between(at(frame - 1, channel), at(frame, channel), at(frame + 1, channel),
                                      at(frame + 2, channel), part);
        };
        const float first = sample(0);
        block[i * 2] += first * voice.left * gain;
        block[i * 2 + 1] += (Channels == 1 ? first : sample(Channels - 1)) * voice.right * gain;
        // Pitch is the step through the sound: 2 plays it an octave higher in half the time.
        voice.frame += static_cast<double>(settings.pitch);
    }
}

} // namespace Engine
