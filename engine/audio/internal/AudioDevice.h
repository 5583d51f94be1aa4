#pragma once

#include <memory>

namespace Engine {

class Mixer;

/// The machine's loudspeaker. It asks the mixer for samples on a thread of its own.
class AudioDevice {
public:
    /// Null, and a line in the log, when there is none.
    static std::unique_ptr<AudioDevice> Open(Mixer& mixer);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;

    /// Returns when what was on its way has been heard.
    void WaitUntilHeard() const;

private:
    explicit AudioDevice(unsigned id)
        : id(id)
    {
    }
    unsigned id;
};

} // namespace Engine
