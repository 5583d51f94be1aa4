#pragma once

#include <memory>
#include <vector>

namespace Engine {

class AudioClip;
class AudioSource;

/// Everything that sounds. The application makes it and runs it. With a sound device a mixer on its own thread feeds
/// that; without one all sources go on in silence and end on time.
class Audio {
public:
    explicit Audio(bool withDevice);
    ~Audio();
    Audio(const Audio&) = delete;

    static Audio& Current();
    /// Has a short clip worked out on a worker, so that its first start is on time. Nothing happens without a device.
    static void Prepare(const AudioClip& clip);

    /// Once a frame: sources end, starts and volumes reach the mixer.
    void Advance(float seconds);
    void SetPaused(bool paused);

    /// In the order in which they began.
    const std::vector<AudioSource*>& PlayingSources() const;

    /// Keeps what is mixed, left and right by turns, for tests. Only without a device: it is as long as the frames are.
    void StartCapture();
    std::vector<float> TakeCapture();

private:
    friend class AudioSource;
    friend class AudioListener;
    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
