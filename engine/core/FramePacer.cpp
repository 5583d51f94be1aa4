#include "engine/core/FramePacer.h"

#include <algorithm>
#include <thread>

namespace Engine {

void FramePacer::Wait(int framesPerSecond)
{
    using std::chrono::steady_clock;

    const auto frame = std::chrono::duration_cast<steady_clock::duration>(
        std::chrono::duration<double>(1.0 / std::max(framesPerSecond, 1)));
    due = std::max(due + frame, steady_clock::now());
    std::this_thread::sleep_until(due);
}

} // namespace Engine
