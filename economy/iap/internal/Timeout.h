#pragma once

#include "engine/core/Clock.h"

#include <optional>

namespace KorvaneModules::InAppPurchase::Utils {

/// A countdown that is started again for each wait.
class ITimeout {
public:
    virtual ~ITimeout() = default;

    virtual void CountDownSeconds(float seconds) = 0;
    /// Also true before the first countdown.
    virtual bool TimedOut() const = 0;
};

/// Counts in real time, which the device's clock can't set back.
class Timeout final : public ITimeout {
public:
    void CountDownSeconds(float seconds) override { end = Engine::Clock::RealTime() + seconds; }
    bool TimedOut() const override { return !end || Engine::Clock::RealTime() > *end; }

private:
    std::optional<double> end;
};

} // namespace KorvaneModules::InAppPurchase::Utils
