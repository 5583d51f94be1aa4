/*
 * Tells the player's time as the last stored time plus however much time has passed since.
 * `Created` loads the record, works out the absence and turns both into one fixed offset. From
 * then on `Now` is that offset plus the run's real time, so a device clock that is changed during
 * the run doesn't move it. `LateUpdate`, `Paused` and `Quit` write the record anew, and the next
 * run's `Created` starts from it.
 */
#include "services/timers/internal/PlayersClockKeeper.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>

namespace KorvaneModules::TimeTracking {

using Engine::Clock;

namespace {

constexpr int64_t StoreInterval = 60 * Clock::TicksPerSecond;

/// By the device's clock alone.
int64_t AbsenceSince(const PlayersClockRecord& last)
{
    const int64_t movedAhead = Clock::UtcTicks() - last.DeviceTime;
    // Positive where the device's clock lagged behind the player's. With a lag of 1000 s and a
    // clock that moved ahead 1300 s, 1300 reaches 900, so the clock counts as set right and the
    // absence is 300 s. Had it moved 200 s, the absence would be those 200 s.
    const int64_t wasBehind = last.PlayersTime - last.DeviceTime;
    // Who sets a clock right may miss by a little, and a script begins at the same time again.
    const bool wasSetRight = wasBehind > 0 ? movedAhead >= wasBehind - wasBehind / 10 : movedAhead < 0;
    return std::max<int64_t>(wasSetRight ? movedAhead - wasBehind : movedAhead, 0);
}

int64_t TimeSince(const PlayersClockRecord& last)
{
    const std::optional<Engine::Uptime> uptime = Clock::MachineUptime();
    // Uptimes can be compared only within one start of the machine, and the later one can't be
    // smaller. Otherwise the device's clock has to do.
    const bool hasRunOn =
        uptime && uptime->start == last.MachineStart && Clock::ToTicks(uptime->seconds) >= last.Uptime;
    return hasRunOn ? Clock::ToTicks(uptime->seconds) - last.Uptime : AbsenceSince(last);
}

} // namespace

Engine::DateTime PlayersClock::Now()
{
    return Engine::DateTime(PlayersClockKeeper::Current().Now(), Engine::DateTimeKind::Utc);
}

void PlayersClockRecord::Describe(TypeDescription<PlayersClockRecord>& type)
{
    type.Json<&PlayersClockRecord::PlayersTime>("t")
        .Json<&PlayersClockRecord::DeviceTime>("d")
        .Json<&PlayersClockRecord::MachineStart>("m")
        .Json<&PlayersClockRecord::Uptime>("u");
}

PlayersClockKeeper& PlayersClockKeeper::Current()
{
    static Engine::Handle<PlayersClockKeeper> current; // none again once the application has ended
    if (!current) {
        Engine::SceneObject& object = Engine::Scene::Create("PlayersClock");
        object.KeepAcrossScenes();
        current = object.AddComponent<PlayersClockKeeper>();
    }
    return *current;
}

void PlayersClockKeeper::Created()
{
    storage = MakeRef<KorvanePrefs::LocalStorageJSONObject<PlayersClockRecord>>(
        MakeRef<KorvanePrefs::PlayerPrefsSignedString>("Timing", "PlayersClock"));
    stored = *storage->Load();
    if (stored.PlayersTime <= 0)
        stored = {.PlayersTime = Clock::UtcTicks(), .DeviceTime = Clock::UtcTicks()};
    // `Now` adds the real time again, so what has already run by here is taken off first. This
    // must come before `Store`, which calls `Now`.
    timeAtStart = stored.PlayersTime + TimeSince(stored) - Clock::ToTicks(Clock::RealTime());
    Store();
}

int64_t PlayersClockKeeper::Now() const
{
    return timeAtStart + Clock::ToTicks(Clock::RealTime());
}

void PlayersClockKeeper::LateUpdate()
{
    // Measured from the last store of whatever cause, so a pause begins a new minute too.
    if (Now() - stored.PlayersTime >= StoreInterval)
        Store();
}

void PlayersClockKeeper::Paused(bool)
{
    Store();
}

void PlayersClockKeeper::Quit()
{
    Store();
}

void PlayersClockKeeper::Store()
{
    stored.PlayersTime = Now();
    stored.DeviceTime = Clock::UtcTicks();
    const Engine::Uptime uptime = Clock::MachineUptime().value_or(Engine::Uptime());
    stored.MachineStart = uptime.start;
    stored.Uptime = Clock::ToTicks(uptime.seconds);
    storage->Save(stored);
}

void PlayersClockKeeper::Describe(TypeDescription<PlayersClockKeeper>& type)
{
    type.Is<Component>();
}

} // namespace KorvaneModules::TimeTracking
