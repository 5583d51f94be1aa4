/*
 * Counts a level attempt's time down and raises events when time is changed by hand or a pause
 * begins or ends.
 */
#include "level/world/LevelTime.h"

#include <cmath>

namespace KorvaneModules::Quarlow {

LevelTime::LevelTime(bool hasUnlimitedTime, float timeLeftInSeconds)
    : hasUnlimitedTime(hasUnlimitedTime)
    , totalTimeInSeconds(timeLeftInSeconds)
    , timeLeftInSeconds(timeLeftInSeconds)
{
}

std::chrono::milliseconds LevelTime::TimeLeftAsTimeSpan() const
{
    // Rounded to the nearest millisecond: 2.0006 seconds give 2001.
    return std::chrono::milliseconds(std::llround(static_cast<double>(timeLeftInSeconds) * 1000.0));
}

void LevelTime::RequestPause(const void* requester)
{
    // Asked before the insert, so only the first of several requesters raises the event.
    const bool wasPaused = IsPaused();
    pauseRequesters.insert(requester);
    if (!wasPaused)
        timeWasPaused.Raise();
}

void LevelTime::RequestResume(const void* requester)
{
    // Somebody who holds no pause can't resume. With two holders, only the second release raises
    // the event.
    if (pauseRequesters.erase(requester) > 0 && !IsPaused())
        timeWasResumed.Raise();
}

void LevelTime::Add(float seconds)
{
    timeLeftInSeconds += seconds;
    timeWasAdded.Raise(seconds);
}

void LevelTime::Remove(float seconds)
{
    timeLeftInSeconds -= seconds;
    timeWasRemoved.Raise(seconds);
}

void LevelTime::Clear()
{
    timeLeftInSeconds = 0.0f;
    timeWasCleared.Raise();
}

void LevelTime::Step(float deltaTime)
{
    if (!IsPaused() && !hasUnlimitedTime)
        timeLeftInSeconds -= deltaTime;
}

} // namespace KorvaneModules::Quarlow
