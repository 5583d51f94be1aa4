#pragma once

namespace Client::Quarlow {

/// What the HUD knows of the booster that holds the clock.
class ITimeFreezeBooster {
public:
    virtual ~ITimeFreezeBooster() = default;

    /// Seconds.
    virtual float Duration() const = 0;
};

} // namespace Client::Quarlow
