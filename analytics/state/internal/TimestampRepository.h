#pragma once

#include "analytics/state/internal/UnitOfWork.h"
#include "engine/text/DateTime.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class UnixEpoch {
public:
    /// Seconds since 1970 by the date's own numbers, whatever its zone.
    static double DateTimeToUnixEpoch(Engine::DateTime dateTime);
    static Engine::DateTime GetDateTimeFromUnixTimestamp(int64_t seconds);
};

/// The clock of analytics, and when the player was last active. Timestamps are seconds since 1970.
class TimestampRepository final : public IUnitOfWork {
public:
    TimestampRepository();

    void UpdateLastActiveTimestamp();
    double GetCurrentTimestamp() const { return UnixEpoch::DateTimeToUnixEpoch(GetCurrentDateTime()); }
    Engine::DateTime GetCurrentDateTime() const { return Engine::DateTime::UtcNow(); }
    /// Of this run, or else as it was stored; 0 when there is neither.
    double GetPersistedLastActiveTimestamp() const { return lastActiveTimestamp; }

    void Commit() override;

private:
    double lastActiveTimestamp = 0.0;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
