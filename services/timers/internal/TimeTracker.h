/*
 * The front of the timers: lookups go to the repository, news of expiry comes from the updater,
 * and new timers come from the factory. It keeps no list of its own, so its answers follow each
 * change that the updater or the calibration makes in the shared repository.
 */
#pragma once

#include "services/timers/ITimeTracker.h"
#include "services/timers/internal/TimeTravellingCalibration.h"
#include "services/timers/internal/TimerUpdater.h"

namespace KorvaneModules::TimeTracking {

/// Keeps the rest of the package alive.
class TimeTracker final : public ITimeTracker {
public:
    TimeTracker(Ref<ITimerRepository> repository, Ref<ITimerFactory> factory, Ref<ITimerUpdater> updater,
        Ref<TimeTravellingCalibration> calibration);

    Event<const Ref<ITimer>&>& TimerExpired() override { return updater->TimerExpired(); }
    bool HasTimer(std::string_view identifier) const override { return repository->HasTimer(identifier); }
    Ref<ITimer> GetTimer(std::string_view identifier) const override { return repository->GetTimer(identifier); }
    void AddTimer(std::string identifier, int32_t durationInSeconds) override;
    void RemoveTimer(const Ref<ITimer>& timer) override;

private:
    const Ref<ITimerRepository> repository;
    const Ref<ITimerFactory> factory;
    const Ref<ITimerUpdater> updater;
    // Not called by this class. It works through subscriptions that are its own members, so it has
    // to be held for as long as timers are.
    const Ref<TimeTravellingCalibration> calibration;
};

} // namespace KorvaneModules::TimeTracking
