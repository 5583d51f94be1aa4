#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::TimeTracking {

/// What is stored of one timer.
struct TimerData {
    std::string Identifier;
    /// Unix seconds of the player's clock.
    int64_t StartTimeStamp = 0;
    /// Seconds.
    int32_t Duration = 0;

    static void Describe(TypeDescription<TimerData>& type);
};

/// A named countdown in whole seconds of the player's clock.
class ITimer {
public:
    virtual ~ITimer() = default;

    virtual const std::string& GetIdentifier() const = 0;
    /// What is changed here is stored with the next change of any timer.
    virtual Ref<TimerData> GetData() const = 0;
    /// From now. Stores nothing.
    virtual void Start(int32_t timerDurationInSeconds) = 0;
    /// Unix seconds of the player's clock.
    virtual int64_t GetTimeStarted() const = 0;
    /// Goes on counting after the end; 0 while the start lies in the future.
    virtual int64_t GetTimePassedInSeconds() const = 0;
    virtual int32_t GetTimeLeftInSeconds() const = 0;
    virtual int32_t GetDuration() const = 0;
    virtual bool HasExpired() const = 0;
};

} // namespace KorvaneModules::TimeTracking
