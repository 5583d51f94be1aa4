#pragma once

#include "engine/core/Clock.h"

namespace Engine {

/// Another time source as on a device that is started so much later, or whose clock is behind.
class ShiftedTime final : public TimeSource {
public:
    ShiftedTime(TimeSource& source, int32_t secondsAhead)
        : source(source)
        , ticksAhead(secondsAhead * Clock::TicksPerSecond)
    {
    }

    double RealTime() override { return source.RealTime(); }
    int64_t UtcTicks() override { return source.UtcTicks() + ticksAhead; }
    int64_t LocalOffsetTicks(int64_t utcTicks) override { return source.LocalOffsetTicks(utcTicks); }
    /// The machine's own would contradict the shift.
    std::optional<Uptime> MachineUptime() override { return ticksAhead == 0 ? source.MachineUptime() : std::nullopt; }

private:
    TimeSource& source;
    const int64_t ticksAhead;
};

} // namespace Engine
