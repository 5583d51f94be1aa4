#pragma once

#include <cstdint>

namespace KorvaneModules::LiveProfiling {

/// The clock of a sample.
class IStopwatch {
public:
    virtual ~IStopwatch() = default;

    virtual int64_t ElapsedMilliseconds() const = 0;
    /// Stops it at 0.
    virtual void Reset() = 0;
    /// Lets it run on from where it stands.
    virtual void Restart() = 0;
};

} // namespace KorvaneModules::LiveProfiling
