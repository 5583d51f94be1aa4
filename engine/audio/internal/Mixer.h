#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Mutex.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace Engine {

/// Adds up everything that sounds. The main thread gives orders, which take effect together; whoever needs samples,
/// the sound device's thread for one, calls `Mix`. Every start, end, stop and change of volume is softened over a few
/// milliseconds, so that nothing clicks, and what would be too loud is turned down before it is heard.
class Mixer {
public:
    using Sound = std::shared_ptr<AudioClip::Sound>;

    struct Settings {
        float volume = 1.0f;
        float pan = 0.0f;
        float pitch = 1.0f;
        bool loops = false;
        bool isPaused = false;

        bool operator==(const Settings&) const = default;
    };

    // Main thread. Nothing is heard of it before `Send`.
    /// `frame`: where in the sound it begins. `delay`: frames until it does.
    void Start(uint64_t id, Sound sound, double frame, int64_t delay, const Settings& settings);
    void Change(uint64_t id, const Settings& settings);
    void Stop(uint64_t id);
    /// The whole output, faded to silence and back. In pause nothing goes on.
    void SetPaused(bool paused) { wantsPause = paused; }
    void SetAudible(bool audible) { wantsAudible = audible; }
    void Send();

    /// Any one thread. Left and right by turns.
    void Mix(std::span<float> output);

private:
    static constexpr size_t BlockFrames = 128;
    using Block = std::array<float, BlockFrames * 2>;

    struct Order {
        enum class Kind { Start, Change, Stop } kind;
        uint64_t id;
        Settings settings;
        Sound sound;
        double frame = 0.0;
        int64_t delay = 0;
    };
    struct Voice {
        uint64_t id;
        Sound sound;
        double frame;
        int64_t delay;
        Settings settings;
        /// What `left`, `right` and `presence` are on their way to is in the settings.
        float left;
        float right;
        float rise; // of `presence` with each frame
        float presence = 0.0f; // 0..1, down to 0 while it is stopped or paused
        bool isStopped = false;
        bool isOver = false;
    };

    void TakeOrders();
    /// Adds up the next block and puts out the one before: by then it is known how loud it will get.
    void NextBlock();
    static void Add(Voice& voice, Block& block);
    template <int Channels> static void AddSamples(Voice& voice, const std::vector<float>& samples, Block& block);

    // Main thread.
    std::vector<Order> given;
    bool wantsPause = false;
    bool wantsAudible = true;

    Mutex sending;
    std::vector<Order> sent QUARLOW_GUARDED_BY(sending);
    std::vector<Voice> finished QUARLOW_GUARDED_BY(sending); // freed by the main thread
    bool isPaused QUARLOW_GUARDED_BY(sending) = false;
    bool isAudible QUARLOW_GUARDED_BY(sending) = true;

    // The mixing thread.
    std::vector<Order> taken;
    std::vector<Voice> voices;
    bool isPausedNow = false;
    bool isAudibleNow = true;
    float master = 0.0f;
    Block waiting = {};
    float waitingLimit = 1.0f; // factor that keeps the waiting block below the top
    float limiter = 1.0f;
    Block ready = {};
    size_t readyPosition = ready.size();
};

} // namespace Engine
