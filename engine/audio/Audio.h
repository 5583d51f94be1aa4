#pragma once

#include <memory>
#include <vector>

namespace Engine {

/// The mixer, on its own thread when there is a sound device. The application makes it and runs it.
class Audio {
public:
    explicit Audio(bool withDevice);
    ~Audio();

    static Audio& Current();

    /// Once a frame: sources end, starts and volumes reach the mixer.
    void Advance(float seconds);
    void SetPaused(bool paused);

    /// Keeps what is mixed, left and right by turns, for tests.
    void StartCapture();
    std::vector<float> TakeCapture();

private:
    friend class AudioSource;
    friend class AudioListener;
    struct Mixer;
    std::unique_ptr<Mixer> mixer;
};

} // namespace Engine
