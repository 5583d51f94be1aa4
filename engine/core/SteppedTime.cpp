/*
 * Derives real time, UTC and the machine's uptime from one count of seconds, so that advancing it
 * moves all three together.
 */
#include "engine/core/SteppedTime.h"

namespace Engine {

void SteppedTime::Advance(double bySeconds)
{
    seconds = seconds + bySeconds;
}

void SteppedTime::SetUtcTicks(int64_t ticks)
{
    // Only the start is moved, so real time stays: after 10 seconds it becomes `ticks` less 10
    // seconds' worth, and UTC reads `ticks` now.
    utcAtStart = ticks - Clock::ToTicks(seconds);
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
    // The number of starts tells one run of the machine from the next: a second start gives "2"
    // and an uptime from 0.
    return Uptime{std::to_string(machineStarts), seconds - machineStartedAt};
}

int64_t SteppedTime::UtcTicks()
{
    return utcAtStart + Clock::ToTicks(seconds);
}

} // namespace Engine
