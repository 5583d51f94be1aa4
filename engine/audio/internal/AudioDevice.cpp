#include "engine/audio/internal/AudioDevice.h"

#include "engine/audio/internal/Mixer.h"
#include "engine/core/FatalSignals.h"
#include "engine/core/Log.h"

#include <SDL.h>
#include <chrono>
#include <dlfcn.h>
#include <fmt/format.h>
#include <future>
#include <thread>
#include <utility>

namespace Engine {

namespace {

constexpr int BufferFrames = 1024; // 21 ms
constexpr std::chrono::seconds LongestClosing(1);

void Ignore(const char* file, int line, const char* function, int error, const char* format, ...)
{
}

/// Without a sound card the system's sound library writes a page of its own; one line of ours says it all.
void SilenceSoundLibrary()
{
    using SetHandler = int (*)(decltype(&Ignore));
    if (const auto setHandler = reinterpret_cast<SetHandler>(dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler")))
        setHandler(&Ignore);
}

void Feed(void* mixer, Uint8* bytes, int count)
{
    FatalSignals::PrepareThread();
    static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(bytes), static_cast<size_t>(count) / sizeof(float)});
}

} // namespace

std::unique_ptr<AudioDevice> AudioDevice::Open(Mixer& mixer)
{
    SilenceSoundLibrary();
    SDL_AudioDeviceID id = 0;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        SDL_AudioSpec wanted = {};
        wanted.freq = AudioClip::Rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = BufferFrames;
        wanted.callback = &Feed;
        wanted.userdata = &mixer;
        id = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
        if (id == 0)
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    if (id == 0) {
        Log::Write(
            LogKind::Plain, fmt::format("There is no sound device; the game plays in silence ({})", SDL_GetError()));
        return nullptr;
    }
    SDL_PauseAudioDevice(id, 0);
    return std::unique_ptr<AudioDevice>(new AudioDevice(id));
}

AudioDevice::~AudioDevice()
{
    SDL_PauseAudioDevice(id, 1); // From here on the mixer isn't asked, however long the device's thread lives.
    // Closing waits for what is on its way to be heard: for ever when the sound server has suspended the output.
    std::packaged_task<void()> closing([id = id] { SDL_CloseAudioDevice(id); });
    const std::future<void> closed = closing.get_future();
    std::thread(std::move(closing)).detach();
    if (closed.wait_for(LongestClosing) == std::future_status::ready)
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AudioDevice::WaitUntilHeard() const
{
    SDL_Delay(2 * 1000 * BufferFrames / AudioClip::Rate);
}

} // namespace Engine
