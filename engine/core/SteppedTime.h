#pragma once

#include "engine/core/Clock.h"

#include <atomic>

namespace Engine {

/// Time that moves only when it is told to: for tests and for scripts that have to play the same every time.
/// Begins at 2026-01-01 12:00 UTC, in a zone without offset.
class SteppedTime final : public TimeSource {
public:
    void Advance(double seconds);
    void SetUtcTicks(int64_t ticks);
    void SetLocalOffsetTicks(int64_t ticks) { localOffset = ticks; }
    /// From here on there is an uptime, which begins anew.
    void StartMachine();

    double RealTime() override { return seconds; }
    int64_t UtcTicks() override;
    int64_t LocalOffsetTicks(int64_t) override { return localOffset; }
    std::optional<Uptime> MachineUptime() override;

    static constexpr int64_t FirstUtcTicks = Clock::UnixEpochTicks + 1'767'268'800 * Clock::TicksPerSecond;

private:
    std::atomic<double> seconds = 0.0;
    std::atomic<int64_t> utcAtStart = FirstUtcTicks;
    std::atomic<int64_t> localOffset = 0;
    std::atomic<double> machineStartedAt = 0.0;
    std::atomic<int> machineStarts = 0;
};

} // namespace Engine
