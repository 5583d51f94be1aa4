#include "engine/core/SteppedTime.h"

#include <cmath>

namespace Engine {

namespace {

int64_t ToTicks(double seconds)
{
    return std::llround(seconds * static_cast<double>(Clock::TicksPerSecond));
}

} // namespace

void SteppedTime::Advance(double bySeconds)
{
    seconds = seconds + bySeconds;
}

void SteppedTime::SetUtcTicks(int64_t ticks)
{
    utcAtStart = ticks - ToTicks(seconds);
}

void SteppedTime::StartMachine()
{
    machineStartedAt = seconds.load();
    ++machineStarts;
}

std::optional<Uptime> SteppedTime::MachineUptime()
{
    if (machineStarts == 0)
        return std::nullopt;
    return Uptime{std::to_string(machineStarts), seconds - machineStartedAt};
}

int64_t SteppedTime::UtcTicks()
{
    return utcAtStart + ToTicks(seconds);
}

} // namespace Engine
