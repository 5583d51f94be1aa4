#include "engine/core/FramePacer.h"

#include <algorithm>
#include <thread>
#include <utility>

namespace Engine {

void FramePacer::Wait(int framesPerSecond)
{
    std::this_thread::sleep_until(NextFrame(std::chrono::steady_clock::now(), framesPerSecond));
}

FramePacer::Time FramePacer::NextFrame(Time now, int framesPerSecond)
{
    const auto frame =
        std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(1.0 / std::max(framesPerSecond, 1)));
    const Time::duration sinceLastEnd = now - std::exchange(lastEnd, now);

    // On a screen that is a little faster, sleeping the rest would begin each frame later in the screen's round, until
    // one misses its picture. Where pictures don't come about a frame apart, it would only let frames begin too early.
    const bool isPaceOfScreen = std::chrono::abs(sinceLastEnd - frame) < frame / 15;
    const Time::duration nearly = isPaceOfScreen ? frame / 10 : Time::duration::zero();

    due += frame;
    if (due < now + nearly)
        due = now;
    return due;
}

} // namespace Engine
