/*
 * Computes a timer's state from its stored start and duration each time it is asked, so nothing
 * has to tick. The factory gives its one clock to all timers it makes.
 */
#include "services/timers/internal/Timer.h"

#include <algorithm>

namespace KorvaneModules::TimeTracking {

Timer::Timer(Ref<TimerData> data, Ref<ITime> time)
    : data(std::move(data))
    , time(std::move(time))
{
}

void Timer::Start(int32_t timerDurationInSeconds)
{
    data->StartTimeStamp = time->GetNow();
    data->Duration = timerDurationInSeconds;
}

int64_t Timer::GetTimePassedInSeconds() const
{
    // A start in the future counts as no time passed, not as a negative one.
    return std::max<int64_t>(time->GetNow() - data->StartTimeStamp, 0);
}

int32_t Timer::GetTimeLeftInSeconds() const
{
    // With a duration of 60 and a start at 100, 30 are left at 130 and 0 at 200.
    return static_cast<int32_t>(std::max<int64_t>(data->Duration - GetTimePassedInSeconds(), 0));
}

TimerFactory::TimerFactory(Ref<ITime> time)
    : time(std::move(time))
{
}

Ref<ITimer> TimerFactory::CreateTimer(std::string identifier) const
{
    return CreateTimer(MakeRef<TimerData>(TimerData{std::move(identifier)}));
}

Ref<ITimer> TimerFactory::CreateTimer(Ref<TimerData> data) const
{
    return MakeRef<Timer>(std::move(data), time);
}

} // namespace KorvaneModules::TimeTracking
