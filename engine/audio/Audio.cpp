/*
 * Moves every source on by the seconds of each frame and tells a mixer, if there is one, only what
 * has changed. `Play` enters a source in two parallel lists under a fresh voice number.
 * `Audio::Advance` then compares it with what the mixer was last told, sends starts and changes,
 * and drops the sources that ended. Sources and listeners reach all this through the one current
 * `Audio`, which has to exist before a source plays or a listener is enabled.
 */
#include "engine/audio/Audio.h"

#include "engine/audio/AudioSource.h"
#include "engine/audio/internal/AudioDevice.h"
#include "engine/audio/internal/Mixer.h"
#include "engine/audio/internal/Sound.h"
#include "engine/core/NoneError.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace Engine {

namespace {

Audio* currentAudio = nullptr;

} // namespace

/// Where the sources stand is worked out here, by frames; the mixer only follows, and is there only when it is heard.
struct Audio::State {
    // What the mixer was last told about a source. A `voice` of 0 matches no playing source, so
    // the next `Advance` sends a start.
    struct Playing {
        uint64_t voice;
        Mixer::Settings sent;
    };

    static Mixer::Settings SettingsOf(const AudioSource& source)
    {
        return {source.volume, source.pan, source.pitch, source.loops, source.isPaused};
    }
    void StartVoice(const AudioSource& source, const Mixer::Settings& settings)
    {
        // The device's thread must not wait for a sound to be worked out; a capture has to have it at once.
        if (device)
            AudioClip::Sound::Prepare(source.clip->GetSound());
        else
            source.clip->Samples();
        // The place in the clip goes over in frames: 0.5 seconds are 24000, whatever the pitch.
        mixer->Start(source.voice, source.clip->GetSound(), source.time * AudioClip::Rate,
            std::llround(source.delay * AudioClip::Rate), settings);
    }
    /// The number of a new voice for a source that goes on elsewhere in its clip.
    uint64_t Replace(const AudioSource& source)
    {
        if (mixer)
            mixer->Stop(source.voice);
        return ++lastVoice;
    }
    // Erases the same index from both lists, which keeps them parallel. The source has to be in
    // them.
    void Forget(const AudioSource& source)
    {
        const auto place = std::find(sources.begin(), sources.end(), &source);
        playing.erase(playing.begin() + (place - sources.begin()));
        sources.erase(place);
    }

    std::vector<AudioSource*> sources;
    std::vector<Playing> playing; // in the same order
    // Only counts up, so each start has a number of its own and 0 stays free for "not playing".
    uint64_t lastVoice = 0;
    int listeners = 0;
    bool isPaused = false;

    // Declared before the device that was opened on it, so that the device is destroyed first.
    std::unique_ptr<Mixer> mixer;
    std::unique_ptr<AudioDevice> device;

    std::vector<float> captured;
    double secondsCaptured = 0.0;
    // `TakeCapture` leaves this and the seconds alone, so the two totals stay in step.
    size_t framesCaptured = 0;
};

Audio::Audio(bool withDevice)
    : state(std::make_unique<State>())
{
    if (currentAudio)
        throw std::logic_error("There is audio already");
    if (withDevice) {
        state->mixer = std::make_unique<Mixer>();
        state->device = AudioDevice::Open(*state->mixer);
        if (!state->device)
            state->mixer.reset();
    }
    currentAudio = this;
}

Audio::~Audio()
{
    if (state->device) {
        SetPaused(true); // Faded out, so that the end doesn't click either.
        state->device->WaitUntilHeard();
    }
    state->device.reset();
    // From here on the destructor of a source skips `Stop`, which would need the current audio.
    currentAudio = nullptr;
}

Audio& Audio::Current()
{
    if (!currentAudio)
        ThrowNone(typeid(Audio));
    return *currentAudio;
}

void Audio::Prepare(const AudioClip& clip)
{
    // Long clips are passed over here; `StartVoice` has them prepared when they begin.
    if (currentAudio && currentAudio->state->device && !clip.GetSound()->IsLong())
        AudioClip::Sound::Prepare(clip.GetSound());
}

const std::vector<AudioSource*>& Audio::PlayingSources() const
{
    return state->sources;
}

void Audio::Advance(float seconds)
{
    // Gathered first, because `Forget` shifts both lists while the loop goes through them by
    // index.
    std::vector<AudioSource*> ended;
    for (size_t i = 0; i < state->sources.size(); ++i) {
        AudioSource& source = *state->sources[i];
        State::Playing& playing = state->playing[i];
        if (state->mixer) {
            const Mixer::Settings settings = State::SettingsOf(source);
            // `Play` and `SetTime` both give a new number. The start is sent before the source
            // moves on, so the voice begins where the source stood at the beginning of this frame.
            if (playing.voice != source.voice) { // It began, or began again, since the last frame.
                state->StartVoice(source, settings);
                playing = {source.voice, settings};
            } else if (playing.sent != settings) {
                state->mixer->Change(source.voice, settings);
                playing.sent = settings;
            }
        }
        if (!source.Advance(seconds))
            ended.push_back(&source);
    }
    // The mixer plays them to their end by itself.
    for (AudioSource* source : ended) {
        state->Forget(*source);
        source->voice = 0;
        source->time = 0.0;
    }
    if (!state->mixer)
        return;
    state->mixer->SetAudible(state->listeners > 0);
    state->mixer->Send();
    if (state->device)
        return;
    state->secondsCaptured += static_cast<double>(seconds);
    // Rounded from the running total, so that errors don't add up: steps of 480.48 frames give
    // totals of 480, 961 and 1441, thus 480, 481 and 480 new ones.
    const auto frames = static_cast<size_t>(std::llround(state->secondsCaptured * AudioClip::Rate));
    const size_t before = state->captured.size();
    state->captured.resize(before + (frames - state->framesCaptured) * 2);
    state->framesCaptured = frames;
    // Only the new tail is mixed; what hasn't been taken yet stays in front of it.
    state->mixer->Mix(std::span(state->captured).subspan(before));
}

void Audio::SetPaused(bool paused)
{
    state->isPaused = paused;
    if (state->mixer) {
        state->mixer->SetPaused(paused);
        // Sent at once, since no further frame may come: the destructor pauses and then waits.
        state->mixer->Send();
    }
}

void Audio::StartCapture()
{
    if (state->device)
        throw std::logic_error("What a sound device plays can't be captured");
    state->mixer = std::make_unique<Mixer>();
    // A new mixer knows nothing of an earlier `SetPaused`.
    state->mixer->SetPaused(state->isPaused);
    state->captured.clear();
    state->secondsCaptured = 0.0;
    state->framesCaptured = 0;
    for (State::Playing& playing : state->playing)
        playing.voice = 0; // With the next frame the new mixer hears of them.
}

std::vector<float> Audio::TakeCapture()
{
    return std::exchange(state->captured, {});
}

AudioSource::~AudioSource()
{
    if (currentAudio)
        Stop();
}

void AudioSource::SetClip(Ref<AudioClip> value)
{
    if (clip == value)
        return;
    // This also sets the time to 0, so a time for the new clip has to be set afterwards.
    Stop();
    clip = std::move(value);
}

void AudioSource::SetVolume(float value)
{
    volume = value > 0.0f ? std::min(value, 1.0f) : 0.0f; // This way round NaN is silence.
}

void AudioSource::SetPan(float value)
{
    pan = value > -1.0f ? std::min(value, 1.0f) : -1.0f;
}

void AudioSource::SetPitch(float value)
{
    constexpr float Least = 0.01f;
    constexpr float Most = 100.0f;
    // A pitch above 0 keeps the time moving, so that a clip comes to its end. NaN becomes `Least`.
    pitch = value > Least ? std::min(value, Most) : Least;
}

void AudioSource::SetTime(float seconds)
{
    const float length = clip ? clip->Length() : 0.0f;
    // In a clip of 2 seconds 1.5 is kept, while -1, 2 and NaN become 0.
    time = seconds > 0.0f && seconds < length ? static_cast<double>(seconds) : 0.0;
    // The old voice stops now and the next `Advance` starts the new one from this time. The source
    // keeps its place in the lists.
    if (voice != 0)
        voice = Audio::Current().state->Replace(*this);
}

void AudioSource::Play(float delayInSeconds)
{
    // `Stop` clears the time, so playing again begins at 0; a time set while the source was silent
    // is kept.
    if (voice != 0)
        Stop();
    if (!clip || clip->Length() <= 0.0f || !IsActiveAndEnabled())
        return;
    // Content sets the fields as they are.
    SetVolume(volume);
    SetPan(pan);
    SetPitch(pitch);
    delay = std::max(delayInSeconds, 0.0f);
    isPaused = false;
    Audio::State& audio = *Audio::Current().state;
    voice = ++audio.lastVoice;
    audio.sources.push_back(this);
    audio.playing.push_back({});
}

void AudioSource::Stop()
{
    if (voice != 0) {
        Audio::State& audio = *Audio::Current().state;
        if (audio.mixer)
            audio.mixer->Stop(voice);
        audio.Forget(*this);
    }
    voice = 0;
    time = 0.0;
}

bool AudioSource::Advance(float seconds)
{
    if (isPaused)
        return true;
    // With a delay of 0.01 left and a frame of 0.016 seconds, the clip moves on by 0.006 times the
    // pitch.
    const float waited = std::min(delay, seconds);
    delay -= waited;
    time += static_cast<double>((seconds - waited) * pitch);
    const auto length = static_cast<double>(clip->Length());
    if (time < length)
        return true;
    // A loop keeps what it ran over: 2.03 in a clip of 2 seconds becomes 0.03, even if one frame
    // spans several rounds.
    time = std::fmod(time, length);
    return loops;
}

void AudioSource::Start()
{
    if (playOnStart)
        Play();
}

void AudioSource::Disabled()
{
    Stop();
}

void AudioSource::Describe(TypeDescription<AudioSource>& type)
{
    type.Is<Component>()
        .Stored<&AudioSource::clip>("clip", Optional)
        .Stored<&AudioSource::loops>("loops")
        .Stored<&AudioSource::volume>("volume")
        .Stored<&AudioSource::pan>("pan")
        .Stored<&AudioSource::pitch>("pitch")
        .Stored<&AudioSource::playOnStart>("playOnStart");
}

void AudioListener::Enabled()
{
    // A count rather than a flag, so that sound stays on when one of two listeners goes.
    // `Audio::Advance` passes it to the mixer.
    ++Audio::Current().state->listeners;
}

void AudioListener::Disabled()
{
    --Audio::Current().state->listeners;
}

void AudioListener::Describe(TypeDescription<AudioListener>& type)
{
    type.Is<Component>();
}

} // namespace Engine
