/*
 * Keeps the timers in a list in memory and writes the whole list to storage with each `Save`.
 * `Load` wraps the stored data in timers through the factory, and `Save` collects that data from
 * them again.
 */
#include "services/timers/internal/TimerRepository.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace KorvaneModules::TimeTracking {

void PersistedTimersData::Describe(TypeDescription<PersistedTimersData>& type)
{
    type.Json<&PersistedTimersData::TimerData>("timers");
}

TimerRepository::TimerRepository(
    Ref<KorvanePrefs::ILocalStorageObject<PersistedTimersData>> storage, Ref<ITimerFactory> factory)
    : storage(std::move(storage))
    , factory(std::move(factory))
{
}

void TimerRepository::Load()
{
    const Ref<PersistedTimersData> stored = storage->Load();
    for (const Ref<TimerData>& data : stored->TimerData) {
        // An empty entry would give a timer that fails at its first question. Names aren't
        // compared here, so loading twice would double the list.
        if (data)
            timers.push_back(factory->CreateTimer(data));
    }
}

void TimerRepository::Save()
{
    PersistedTimersData stored;
    for (const Ref<ITimer>& timer : timers)
        stored.TimerData.push_back(timer->GetData());
    storage->Save(stored);
}

Ref<ITimer> TimerRepository::GetTimer(std::string_view identifier) const
{
    // Should two timers bear the name, the earlier one is found.
    const auto found = std::ranges::find_if(
        timers, [identifier](const Ref<ITimer>& timer) { return timer->GetIdentifier() == identifier; });
    return found == timers.end() ? nullptr : *found;
}

void TimerRepository::AddOrReplaceTimer(const Ref<ITimer>& timer)
{
    // For a new name `GetTimer` gives null, which matches no entry, so nothing is removed.
    RemoveTimer(GetTimer(timer->GetIdentifier()));
    timers.push_back(timer);
    Save();
}

void TimerRepository::AddTimers(const Timers& timersToAdd)
{
    for (const Ref<ITimer>& timer : timersToAdd) {
        // Sees the ones this loop has just added too: of two new timers with one name the first
        // stays.
        if (!HasTimer(timer->GetIdentifier()))
            timers.push_back(timer);
    }
    Save();
}

void TimerRepository::RemoveTimer(const Ref<ITimer>& timer)
{
    std::erase(timers, timer);
}

} // namespace KorvaneModules::TimeTracking
