#pragma once

#include "engine/core/Clock.h"

namespace Engine {

/// Another time source as on a device whose clock is set ahead, or behind.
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

private:
    TimeSource& source;
    const int64_t ticksAhead;
};

} // namespace Engine
