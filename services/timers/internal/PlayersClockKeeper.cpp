#include "services/timers/internal/PlayersClockKeeper.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>
#include <cstdlib>

namespace KorvaneModules::TimeTracking {

using Engine::Clock;

namespace {

constexpr int64_t StoreInterval = 60 * Clock::TicksPerSecond;
/// Less is the usual correction of a clock that runs true.
constexpr int64_t SmallestTurn = Clock::TicksPerSecond;

/// By the device's clock alone.
int64_t AbsenceSince(const PlayersClockRecord& last)
{
    const int64_t leap = Clock::UtcTicks() - last.DeviceTime;
    const int64_t behind = last.PlayersTime - last.DeviceTime;
    // Who sets a clock right may miss by a little, and a script begins at the same time again.
    const bool hasCaughtUp = leap >= behind - behind / 10;
    if (leap >= 0 && (behind <= SmallestTurn || (!hasCaughtUp && last.SetBacks < 2)))
        return leap;
    return std::max<int64_t>(leap - behind, 0);
}

int64_t TimeSince(const PlayersClockRecord& last)
{
    const std::optional<Engine::Uptime> uptime = Clock::MachineUptime();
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
        .Json<&PlayersClockRecord::Uptime>("u")
        .Json<&PlayersClockRecord::SetBacks>("b");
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
    timeAtStart = stored.PlayersTime + TimeSince(stored) - Clock::ToTicks(Clock::RealTime());
    Store();
}

int64_t PlayersClockKeeper::Now() const
{
    return timeAtStart + Clock::ToTicks(Clock::RealTime());
}

int64_t PlayersClockKeeper::TurnedSinceStored() const
{
    return (Clock::UtcTicks() - stored.DeviceTime) - (Now() - stored.PlayersTime);
}

void PlayersClockKeeper::LateUpdate()
{
    if (Now() - stored.PlayersTime >= StoreInterval || std::abs(TurnedSinceStored()) >= SmallestTurn)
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
    if (TurnedSinceStored() <= -SmallestTurn)
        ++stored.SetBacks;
    stored.PlayersTime = Now();
    stored.DeviceTime = Clock::UtcTicks();
    if (stored.PlayersTime - stored.DeviceTime <= SmallestTurn)
        stored.SetBacks = 0;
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
