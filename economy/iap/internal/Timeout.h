#pragma once

#include "engine/core/Clock.h"

#include <optional>

namespace KorvaneModules::InAppPurchase::Utils {

/// A countdown in real time, which the device's clock can't set back.
class Timeout {
public:
    void CountDownSeconds(float seconds) { end = Engine::Clock::RealTime() + seconds; }
    /// Also before the first countdown.
    bool TimedOut() const { return !end || Engine::Clock::RealTime() > *end; }

private:
    std::optional<double> end;
};

} // namespace KorvaneModules::InAppPurchase::Utils
