#pragma once

#include <csignal>

namespace Engine {

/// While one lives, the system's and the terminal's signals to end only ask for it, and the application quits in order
/// after the frame. Whoever ends a group of processes often signals each of them twice, so only a third signal ends the
/// process at once.
class QuitSignals {
public:
    QuitSignals();
    QuitSignals(const QuitSignals&) = delete;
    ~QuitSignals();

    static bool HaveArrived();

private:
    struct sigaction terminate{};
    struct sigaction interrupt{};
    struct sigaction hangUp{};
};

} // namespace Engine
