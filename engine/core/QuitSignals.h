#pragma once

#include <chrono>
#include <csignal>

namespace Engine {

/// While one lives, the system's and the terminal's signals to end only ask for it, and the application quits in order
/// after the frame. Whoever ends a group of processes often signals each of them twice, so only a third signal ends the
/// process at once.
///
/// Some frames never end: a driver may hang when its display dies. So a signal that no frame has answered in time ends
/// the process as a kill does. Once it is answered, the end may take as long as it needs.
///
/// That nobody reads the process's output any more is no reason to end: what is written there is lost, and that is all.
class QuitSignals {
public:
    explicit QuitSignals(std::chrono::milliseconds patience = std::chrono::seconds(20));
    QuitSignals(const QuitSignals&) = delete;
    ~QuitSignals();

    static bool HaveArrived();
    /// For the application, when it begins to quit: from now on no signal is waited for.
    static void Answer();
    /// One has arrived and isn't answered, so the time runs.
    static bool AreWaiting();

private:
    struct sigaction terminate{};
    struct sigaction interrupt{};
    struct sigaction hangUp{};
    struct sigaction brokenPipe{};
};

} // namespace Engine
