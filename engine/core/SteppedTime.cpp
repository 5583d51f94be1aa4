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

int64_t SteppedTime::UtcTicks()
{
    return utcAtStart + ToTicks(seconds);
}

} // namespace Engine
