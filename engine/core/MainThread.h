#pragma once

#include <cstddef>
#include <functional>

namespace Engine {

/// The queue through which other threads reach the main thread.
class MainThread {
public:
    /// From any thread. Run in order at the beginning of a frame, one guard each; what is posted while the queue runs
    /// runs in the same pass.
    static void Post(std::function<void()> action);
    static bool IsCurrent();
    /// Development builds throw on any other thread; `what` is named in the message.
    static void Require(const char* what);
    /// A number of the calling thread, stable while it lives.
    static int CurrentThreadId();

    /// Called by the application's frame.
    static void RunPosted();
    /// The calling thread becomes the main thread, with an empty queue.
    static void Restart();
};

} // namespace Engine
