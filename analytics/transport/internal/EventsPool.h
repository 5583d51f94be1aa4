#pragma once

#include "engine/text/DateTime.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

namespace KorvaneModules::Analytics::EventStorage {

class EventsPool;

struct EventsReadResult {
    std::string Data;
    Ref<EventsPool> Pool;
};

/// One file of events, and one batch for the collector: each event a JSON object with a comma behind it. What goes
/// wrong with the file is thrown.
class EventsPool {
public:
    static constexpr const char* Ending = ".rawevents";
    /// Pools are named by their ticks since 1601.
    static constexpr int64_t FirstTicks = 504'911'232'000'000'000;

    /// Makes the file when there is none.
    explicit EventsPool(std::string filePath);

    /// Up to the comma behind the last event that was written whole.
    static std::string_view WholeEventsOf(std::string_view text);

    const std::string& Filepath() const { return filePath; }
    std::string Filename() const;
    /// As its name says; 1601 when that is no time.
    Engine::DateTime CreationTime() const { return creationTime; }
    int64_t Size() const;
    bool IsEmpty() const { return Size() == 0; }

    /// All of the event, or nothing.
    void Add(const std::string& eventData);
    /// Removes what a write that was cut short has left. Where that fails, the pool locks itself.
    void CutTornTail();
    /// A kilobyte a frame.
    Fibers::Routine ReadTextAsync(Ref<EventsReadResult> result) const;

    /// Taken by an upload in this run: not added to, nor handed out again.
    bool IsLocked = false;

private:
    const std::string filePath;
    const Engine::DateTime creationTime;
};

} // namespace KorvaneModules::Analytics::EventStorage
