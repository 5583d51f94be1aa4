/*
 * Puts a fixed number of seconds on the level's clock in a single step.
 */
#include "level/boosters/PregameTimeBooster.h"

#include "level/boosters/BoosterIds.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr float AddedSeconds = 30.0f;

} // namespace

PregameTimeBooster::PregameTimeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(
          BoosterType::PreGame, PreGameBoosters::TIME_INCREASE, std::move(unlockRule), std::move(rulesGetter))
{
}

bool PregameTimeBooster::HasUse(ILevelPlayServices& services) const
{
    // A level without a time limit gains nothing from more seconds, so the booster doesn't start
    // there.
    return !services.Time().HasUnlimitedTime();
}

Fibers::Routine PregameTimeBooster::Run(Ref<ILevelPlayServices> services)
{
    // Added to what the clock has: 90 seconds left become 120.
    services->Time().Add(AddedSeconds);
    co_return;
}

} // namespace Client::Quarlow
