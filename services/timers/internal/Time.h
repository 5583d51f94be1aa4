#pragma once

#include "runtime/tools/KorvaneDateTime.h"

namespace KorvaneModules::TimeTracking {

/// The clock of the timers, in whole unix seconds.
class ITime {
public:
    virtual ~ITime() = default;

    virtual int64_t GetNow() const = 0;
    /// Cut off toward zero. The date's kind isn't looked at.
    virtual int64_t DateTimeToUnixTimestamp(Engine::DateTime dateTime) const = 0;
};

class Time final : public ITime {
public:
    explicit Time(Ref<RuntimeTools::IKorvaneDateTime> clock)
        : clock(std::move(clock))
    {
    }

    int64_t GetNow() const override { return DateTimeToUnixTimestamp(clock->UtcNow()); }
    int64_t DateTimeToUnixTimestamp(Engine::DateTime dateTime) const override
    {
        return (dateTime.Ticks() - Engine::Clock::UnixEpochTicks) / Engine::Clock::TicksPerSecond;
    }

private:
    const Ref<RuntimeTools::IKorvaneDateTime> clock;
};

} // namespace KorvaneModules::TimeTracking
