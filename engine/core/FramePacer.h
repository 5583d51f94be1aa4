#pragma once

#include <chrono>

namespace Engine {

/// Holds the loop to the target frame rate, and leaves the pace to a screen that has nearly that rate. It alone reads
/// the machine's own time, also while a script stands in for the clock.
class FramePacer {
public:
    using Time = std::chrono::steady_clock::time_point;

    /// Sleeps until the next frame is due. Frames that came late are not caught up with.
    void Wait(int framesPerSecond);
    /// When the frame after one that ended `now` is due: at once, or later.
    Time NextFrame(Time now, int framesPerSecond);

private:
    Time due;
    Time lastEnd;
};

} // namespace Engine
