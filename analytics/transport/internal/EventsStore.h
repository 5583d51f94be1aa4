#pragma once

#include "analytics/transport/internal/EventsPool.h"

#include <deque>
#include <exception>

namespace KorvaneModules::Analytics::EventStorage {

/// Keeps events in a folder of pools until they are delivered; when there are too many, the oldest goes. What goes
/// wrong with the files is thrown.
class EventsStore {
public:
    /// A pool with more bytes than this gets no further event.
    static constexpr int64_t FullPool = 16000;

    /// `directory` lies below the player's folder, and is made when absent. Its pools begin unlocked; one that can't be
    /// used is reported and passed over.
    EventsStore(const std::string& directory, size_t maxPools);

    void AddEvent(const std::string& eventData);

    /// The oldest that isn't locked, or none.
    Ref<EventsPool> LockNextReadableEventsPool();
    void UnlockPool(const Ref<EventsPool>& pool) { pool->IsLocked = false; }
    /// With its file. One that is gone already is fine.
    void RemovePool(const Ref<EventsPool>& pool);

    /// The whole events of a pool's text, as a JSON list.
    static std::string ConvertToJsonList(std::string_view eventsData);
    /// Whether loading the store anew may help.
    static bool IsStorageException(const std::exception& error);

private:
    void Load();
    void AddPool();

    const std::string folder;
    const size_t maxPools;
    std::deque<Ref<EventsPool>> pools; // the oldest first
};

} // namespace KorvaneModules::Analytics::EventStorage
