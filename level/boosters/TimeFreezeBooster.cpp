/*
 * Holds the clock through a scoped pause that spans two waits, one for the hole's first move and
 * one for the booster's own time.
 */
#include "level/boosters/TimeFreezeBooster.h"

#include "fibers/FiberHelper.h"
#include "level/boosters/BoosterIds.h"
#include "level/hole/IHole.h"
#include "level/world/LevelTimePause.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

TimeFreezeBooster::TimeFreezeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(
          BoosterType::InGame, InGameBoosters::TIME_FREEZE, std::move(unlockRule), std::move(rulesGetter))
{
}

bool TimeFreezeBooster::HasUse(ILevelPlayServices& services) const
{
    return !services.Time().HasUnlimitedTime();
}

Fibers::Routine TimeFreezeBooster::Run(Ref<ILevelPlayServices> services)
{
    // Lives in the coroutine's frame, so it is destroyed with it, also when the routine is ended
    // early.
    const LevelTimePause pause(services);
    while (!services->Hole().HasMoved()) // Until then the clock stands anyway.
        co_yield Fibers::NextFrame;
    // Counted from the first move: pressed 3 seconds before it, the pause lasts about 13.
    co_yield FiberHelper::Wait(Duration());
}

} // namespace Client::Quarlow
