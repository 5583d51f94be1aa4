#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Engine {

/// How long the machine has been running since it was started, sleep included. Nobody can turn that back or ahead.
struct Uptime {
    /// Another one after each start of the machine.
    std::string start;
    double seconds = 0.0;
};

/// The one clock. Its values are fixed for the whole frame, real time and UTC excepted; nobody reads another.
/// May be asked from any thread.
class Clock {
public:
    /// Seconds that this frame stands for; inside a physics step the length of the step.
    static float FrameTime();
    /// Sum of the frame times, seconds.
    static double GameTime();
    /// Seconds since the start of the process; runs on in the background.
    static double RealTime();
    static int64_t FrameNumber();

    static int64_t ToTicks(double seconds);
    /// 100 ns ticks since the beginning of year 1, UTC.
    static int64_t UtcTicks();
    /// None where the machine doesn't tell.
    static std::optional<Uptime> MachineUptime();
    /// What local time is ahead of UTC by now, in ticks.
    static int64_t LocalOffsetTicks();
    /// The same at another time, in summer or winter.
    static int64_t LocalOffsetTicks(int64_t utcTicks);

    /// Factor from real time to frame time, 1 unless set.
    static float TimeScale();
    static void SetTimeScale(float scale);
    static int TargetFrameRate();
    static void SetTargetFrameRate(int framesPerSecond);

    static constexpr int64_t TicksPerSecond = 10'000'000;
    static constexpr int64_t TicksPerDay = TicksPerSecond * 24 * 60 * 60;
    /// Ticks at 1970-01-01 00:00 UTC.
    static constexpr int64_t UnixEpochTicks = 621'355'968'000'000'000;
};

/// Where the clock gets real time from. Tests and scripts put their own in its place.
class TimeSource {
public:
    virtual ~TimeSource() = default;
    /// Monotonic seconds since the start.
    virtual double RealTime() = 0;
    virtual int64_t UtcTicks() = 0;
    virtual int64_t LocalOffsetTicks(int64_t utcTicks) = 0;
    virtual std::optional<Uptime> MachineUptime() { return std::nullopt; }
};

/// What the application's frame does to the clock.
class ClockControl {
public:
    /// None gives back the machine's own time. Starts the clock again at frame 0.
    static void Restart(TimeSource* source);
    /// Frame number + 1, with a frame time of that many seconds.
    static void BeginFrame(float frameTime);
    /// While one lives, the frame time reads as the length of the physics step.
    class StepScope {
    public:
        explicit StepScope(float stepLength);
        ~StepScope();

    private:
        float previous;
    };
};

/// Measures real time.
class Stopwatch {
public:
    double Seconds() const { return Clock::RealTime() - start; }
    void Restart() { start = Clock::RealTime(); }

private:
    double start = Clock::RealTime();
};

} // namespace Engine
