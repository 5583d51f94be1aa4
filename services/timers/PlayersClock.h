#pragma once

#include "runtime/tools/KorvaneDateTime.h"

namespace KorvaneModules::TimeTracking {

/// The time by which everything runs that costs a player something: timers, passes, the treasure hunt. It's UTC until
/// somebody turns the device's clock; that neither takes nor gives time. Main thread only.
///
/// What has passed is told by the best witness that there is:
///
/// | Since the last look | counts |
/// |---|---|
/// | the game runs | real time |
/// | it was closed, and the machine has run on | the machine's uptime |
/// | it was closed, and the machine was started anew | what the device's clock has moved ahead |
///
/// In the last case a clock that was set ahead can't be told from an absence. When it was just set right, so that one
/// that was ahead has gone back or one that was behind has caught up, only what lies beyond the player's clock counts.
class PlayersClock final : public RuntimeTools::IKorvaneDateTime {
public:
    static Engine::DateTime Now();

    Engine::DateTime UtcNow() const override { return Now(); }
};

} // namespace KorvaneModules::TimeTracking
