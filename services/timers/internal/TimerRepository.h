#pragma once

#include "runtime/preferences/LocalStorageObject.h"
#include "services/timers/internal/Timer.h"

#include <string_view>
#include <vector>

namespace KorvaneModules::TimeTracking {

using Timers = std::vector<Ref<ITimer>>;

struct PersistedTimersData {
    std::vector<Ref<TimeTracking::TimerData>> TimerData;

    static void Describe(TypeDescription<PersistedTimersData>& type);
};

/// All timers, in the order in which they came.
class ITimerRepository {
public:
    virtual ~ITimerRepository() = default;

    /// Adds the stored ones.
    virtual void Load() = 0;
    virtual void Save() = 0;
    virtual bool HasTimer(std::string_view identifier) const = 0;
    virtual Ref<ITimer> GetTimer(std::string_view identifier) const = 0;
    /// A copy: timers may come and go while it is walked.
    virtual Timers GetAll() const = 0;
    /// The timer becomes the last in the list, which is saved.
    virtual void AddOrReplaceTimer(const Ref<ITimer>& timer) = 0;
    /// Adds those whose names are still free, and saves the list.
    virtual void AddTimers(const Timers& timersToAdd) = 0;
    /// Removes just this timer, not another one of its name, and doesn't save.
    virtual void RemoveTimer(const Ref<ITimer>& timer) = 0;
};

class TimerRepository final : public ITimerRepository {
public:
    TimerRepository(Ref<KorvanePrefs::ILocalStorageObject<PersistedTimersData>> storage, Ref<ITimerFactory> factory);

    void Load() override;
    void Save() override;
    bool HasTimer(std::string_view identifier) const override { return static_cast<bool>(GetTimer(identifier)); }
    Ref<ITimer> GetTimer(std::string_view identifier) const override;
    Timers GetAll() const override { return timers; }
    void AddOrReplaceTimer(const Ref<ITimer>& timer) override;
    void AddTimers(const Timers& timersToAdd) override;
    void RemoveTimer(const Ref<ITimer>& timer) override;

private:
    const Ref<KorvanePrefs::ILocalStorageObject<PersistedTimersData>> storage;
    const Ref<ITimerFactory> factory;
    Timers timers;
};

} // namespace KorvaneModules::TimeTracking
