/*
 * Answers questions about time from two places. Frame time, game time, frame number, scale and
 * target rate are atomics kept here, which `ClockControl` resets and moves on; real time, UTC,
 * local offset and uptime are asked of a `TimeSource`, the machine's own unless `Restart` put in
 * another. The time scale is only stored here: `BeginFrame` adds the seconds as it gets them.
 */
#include "engine/core/Clock.h"

#include "engine/core/MachineTime.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>
#include <fstream>

namespace Engine {

namespace {

/// The boot-time clock runs on while the device sleeps.
double SecondsSinceBoot()
{
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

class MachineClocks final : public TimeSource {
public:
    double RealTime() override { return SecondsSinceBoot() - start; }

    int64_t UtcTicks() override
    {
        using Ticks = std::chrono::duration<int64_t, std::ratio<1, Clock::TicksPerSecond>>;
        const auto now = std::chrono::system_clock::now().time_since_epoch();
        return Clock::UnixEpochTicks + std::chrono::duration_cast<Ticks>(now).count();
    }

    int64_t LocalOffsetTicks(int64_t utcTicks) override
    {
        const time_t seconds = (utcTicks - Clock::UnixEpochTicks) / Clock::TicksPerSecond;
        tm local{};
        localtime_r(&seconds, &local);
        // Seconds east of UTC at that moment, summer time included: two hours ahead gives 7200
        // times the ticks per second.
        return local.tm_gmtoff * Clock::TicksPerSecond;
    }

    std::optional<Uptime> MachineUptime() override
    {
        std::string boot;
        // The id is new with each boot, so uptimes compare only where it is the same.
        if (!std::getline(std::ifstream("/proc/sys/kernel/random/boot_id"), boot) || boot.empty())
            return std::nullopt;
        return Uptime{boot, SecondsSinceBoot()};
    }

private:
    const double start = SecondsSinceBoot();
};

std::atomic<TimeSource*> replacement = nullptr;
std::atomic<float> frameTime = 0.0f;
std::atomic<double> gameTime = 0.0;
std::atomic<int64_t> frameNumber = 0;
std::atomic<float> timeScale = 1.0f;
std::atomic<int> targetFrameRate = 60;

TimeSource& Source()
{
    // Read once, so that the test and the use see the same pointer.
    TimeSource* const source = replacement;
    return source ? *source : MachineTime();
}

} // namespace

TimeSource& MachineTime()
{
    static MachineClocks machine;
    return machine;
}

float Clock::FrameTime()
{
    return frameTime;
}

double Clock::GameTime()
{
    return gameTime;
}

double Clock::RealTime()
{
    return Source().RealTime();
}

int64_t Clock::FrameNumber()
{
    return frameNumber;
}

int64_t Clock::ToTicks(double seconds)
{
    return std::llround(seconds * static_cast<double>(TicksPerSecond));
}

int64_t Clock::UtcTicks()
{
    return Source().UtcTicks();
}

std::optional<Uptime> Clock::MachineUptime()
{
    return Source().MachineUptime();
}

int64_t Clock::LocalOffsetTicks()
{
    return LocalOffsetTicks(UtcTicks());
}

int64_t Clock::LocalOffsetTicks(int64_t utcTicks)
{
    return Source().LocalOffsetTicks(utcTicks);
}

float Clock::TimeScale()
{
    return timeScale;
}

void Clock::SetTimeScale(float scale)
{
    timeScale = scale;
}

int Clock::TargetFrameRate()
{
    return targetFrameRate;
}

void Clock::SetTargetFrameRate(int framesPerSecond)
{
    targetFrameRate = framesPerSecond;
}

void ClockControl::Restart(TimeSource* source)
{
    // Only the pointer is kept, so the source must live until the next restart; null goes back to
    // the machine's.
    replacement = source;
    frameTime = 0.0f;
    gameTime = 0.0;
    frameNumber = 0;
    timeScale = 1.0f;
    targetFrameRate = 60;
}

void ClockControl::BeginFrame(float seconds)
{
    frameTime = seconds;
    // Read and written in two steps, so frames must be begun by one thread at a time.
    gameTime = gameTime + static_cast<double>(seconds);
    ++frameNumber;
}

ClockControl::StepScope::StepScope(float stepLength)
    : previous(frameTime)
{
    // Game time and frame number stay as they are; nested scopes restore theirs in reverse.
    frameTime = stepLength;
}

ClockControl::StepScope::~StepScope()
{
    frameTime = previous;
}

} // namespace Engine
