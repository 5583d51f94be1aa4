/*
 * Makes the timers' types known to the engine's type module and names the stored fields of a
 * timer.
 */
#include "services/ServiceTypes.h"

#include "engine/types/TypeModule.h"
#include "services/timers/TimeTrackingSystemBuilder.h"
#include "services/timers/internal/LegacyTimers.h"
#include "services/timers/internal/PlayersClockKeeper.h"
#include "services/timers/internal/TimerRepository.h"

namespace KorvaneModules::TimeTracking {

void TimerData::Describe(TypeDescription<TimerData>& type)
{
    // These keys stand in the players' stored timers; with other keys those would no longer be
    // read.
    type.Json<&TimerData::Identifier>("id").Json<&TimerData::StartTimeStamp>("ts").Json<&TimerData::Duration>("du");
}

void RegisterTimerTypes(Engine::TypeModule& module)
{
    module.Add<TimerData, PersistedTimersData, LegacyTimerData, PersistedLegacyTimersData>();
    module.Add<PlayersClockRecord, PlayersClockKeeper>();
    module.Add<ITimeTracker, TimeTrackingSystem, TimeTrackingSystemBuilder>();
}

} // namespace KorvaneModules::TimeTracking
