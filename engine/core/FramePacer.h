#pragma once

#include <chrono>

namespace Engine {

/// Holds the loop to the target frame rate. It alone reads the machine's own time, also while a script stands in for
/// the clock.
class FramePacer {
public:
    /// Sleeps until the next frame is due. Frames that came late are not caught up with.
    void Wait(int framesPerSecond);

private:
    std::chrono::steady_clock::time_point due;
};

} // namespace Engine
