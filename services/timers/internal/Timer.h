/*
 * Couples a timer's stored data with the clock that gives it meaning, and makes such timers from a
 * name or from loaded data.
 */
#pragma once

#include "services/timers/ITimer.h"
#include "services/timers/internal/Time.h"

namespace KorvaneModules::TimeTracking {

class Timer final : public ITimer {
public:
    Timer(Ref<TimerData> data, Ref<ITime> time);

    const std::string& GetIdentifier() const override { return data->Identifier; }
    Ref<TimerData> GetData() const override { return data; }
    void Start(int32_t timerDurationInSeconds) override;
    int64_t GetTimeStarted() const override { return data->StartTimeStamp; }
    int64_t GetTimePassedInSeconds() const override;
    int32_t GetTimeLeftInSeconds() const override;
    int32_t GetDuration() const override { return data->Duration; }
    // True from the very second in which the duration is reached, and at once for a duration of 0
    // or less.
    bool HasExpired() const override { return GetTimeLeftInSeconds() <= 0; }

private:
    // Shared with whoever calls `GetData`: a change made there shows in the timer's next answer,
    // and the repository saves this same object.
    const Ref<TimerData> data;
    const Ref<ITime> time;
};

class ITimerFactory {
public:
    virtual ~ITimerFactory() = default;

    /// Not started.
    virtual Ref<ITimer> CreateTimer(std::string identifier) const = 0;
    // Takes the data as it is, so a loaded timer keeps its start and goes on counting.
    virtual Ref<ITimer> CreateTimer(Ref<TimerData> data) const = 0;
};

class TimerFactory final : public ITimerFactory {
public:
    explicit TimerFactory(Ref<ITime> time);

    Ref<ITimer> CreateTimer(std::string identifier) const override;
    Ref<ITimer> CreateTimer(Ref<TimerData> data) const override;

private:
    const Ref<ITime> time;
};

} // namespace KorvaneModules::TimeTracking
