#pragma once

#include <cstdint>
#include <functional>

namespace Engine {

/// The system's question whether the game may track the player. The phone that a desktop stands in for has none, so
/// a request does nothing, unless a test offers it. Main thread only, but any thread may ask for the status.
class TrackingPrompt {
public:
    static constexpr int32_t NotSupported = -1;
    static constexpr int32_t NotDetermined = 0;

    /// One of the two above, or 1 restricted, 2 denied, 3 authorised.
    static int32_t Status();
    /// `completed` comes through the main-thread queue.
    static void Request(std::function<void()> completed);

    // For tests.
    /// The system has the prompt from now on.
    static void Offer();
    static bool IsShown();
    /// Throws unless it is shown.
    static void Answer(int32_t status);

    /// Called by the application at start.
    static void Restart();
};

} // namespace Engine
