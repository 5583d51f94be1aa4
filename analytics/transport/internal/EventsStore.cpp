/*
 * Spreads events over pool files in one folder, appending to the newest and handing out the oldest
 * for upload. A pool that an upload has locked takes no more events, so the next event opens
 * another. The list is ordered by the times in the file names, so a later run can rebuild it from
 * the folder.
 */
#include "analytics/transport/internal/EventsStore.h"

#include "analytics/events/internal/Trouble.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::Analytics::EventStorage {

using Engine::Files;
using KorvaneAnalyticsModule::Trouble;

namespace {

/// One bad pool must not keep all events of this run and the next from being stored.
template <class Work> void ReportIfDiskFails(const Work& work)
try {
    work();
} catch (const Engine::FileError& error) {
    Trouble::Report(Trouble::Kind::Storage, error.what());
}

} // namespace

EventsStore::EventsStore(const std::string& directory, size_t maxPools)
    : folder(Engine::Paths::Combine(Engine::Folders::Persistent(), directory))
    , maxPools(maxPools)
{
    Files::CreateFolder(folder);
    Load();
}

void EventsStore::AddEvent(const std::string& eventData)
{
    // The size is checked before the event is added: a pool of 15,990 bytes still takes one of 500
    // and ends at 16,491 with its comma.
    if (pools.empty() || pools.back()->IsLocked || pools.back()->Size() > FullPool)
        AddPool();
    // With maxPools at 1000, the 1001st pool costs the oldest its file, even while an upload holds
    // it. The limit must be at least 1, or the new pool itself would go.
    if (pools.size() > maxPools)
        RemovePool(pools.front());
    pools.back()->Add(eventData);
}

Ref<EventsPool> EventsStore::LockNextReadableEventsPool()
{
    for (const Ref<EventsPool>& pool : pools) {
        if (!std::exchange(pool->IsLocked, true))
            return pool;
    }
    return nullptr;
}

void EventsStore::RemovePool(const Ref<EventsPool>& pool)
{
    if (const auto found = std::ranges::find(pools, pool); found != pools.end()) {
        // Deleted first, so a failed delete keeps the pool listed. The argument may be the list's
        // own element, as from AddEvent, and mustn't be used after the erase.
        Files::Delete(pool->Filepath());
        pools.erase(found);
    }
}

std::string EventsStore::ConvertToJsonList(std::string_view eventsData)
{
    // The text {"a":1},{"b" becomes [{"a":1}], and one without a whole event becomes [].
    const std::string_view whole = EventsPool::WholeEventsOf(eventsData);
    return fmt::format("[{}]", whole.empty() ? whole : whole.substr(0, whole.size() - 1));
}

bool EventsStore::IsStorageException(const std::exception& error)
{
    return dynamic_cast<const Engine::FileAccessDenied*>(&error) || dynamic_cast<const Engine::FileNotFound*>(&error)
        || dynamic_cast<const Engine::FolderNotFound*>(&error);
}

void EventsStore::Load()
{
    for (std::string& path : Files::List(folder, std::string("*") + EventsPool::Ending)) {
        ReportIfDiskFails([&] {
            if (Files::Length(path) == 0)
                Files::Delete(path);
            else
                pools.push_back(MakeRef<EventsPool>(std::move(path)));
        });
    }
    std::ranges::stable_sort(pools, {}, [](const Ref<EventsPool>& pool) { return pool->CreationTime(); });

    // Only the last is written to again. A torn tail of any other is left out when it is sent.
    if (!pools.empty())
        ReportIfDiskFails([this] { pools.back()->CutTornTail(); });
}

void EventsStore::AddPool()
{
    // Behind all others, also within one tick and after the clock was set back.
    const int64_t behindLast = pools.empty() ? 0 : pools.back()->CreationTime().Ticks() + 1;
    // If the newest pool is from tick 1000 and the clock says 990, the new one gets 1001.
    int64_t number = std::max(Engine::Clock::UtcTicks(), behindLast) - EventsPool::FirstTicks;
    const auto path = [&] { return fmt::format("{}/{}{}", folder, number, EventsPool::Ending); };
    // A file that Load passed over may still lie in the folder unlisted, and mustn't be appended
    // to.
    while (Files::Exists(path()))
        ++number;
    pools.push_back(MakeRef<EventsPool>(path()));
}

} // namespace KorvaneModules::Analytics::EventStorage
