/*
 * Makes the hole grow by whole sizes in a single step, as long as it isn't at its largest.
 */
#include "level/boosters/PregameHoleSizeBooster.h"

#include "level/boosters/BoosterIds.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr int AddedSizes = 2;

} // namespace

PregameHoleSizeBooster::PregameHoleSizeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(
          BoosterType::PreGame, PreGameBoosters::PERMANENT_SIZE_INCREASE, std::move(unlockRule), std::move(rulesGetter))
{
}

bool PregameHoleSizeBooster::HasUse(ILevelPlayServices& services) const
{
    // Only the maximum itself rules the booster out: with one size left it still counts as useful,
    // though it asks for two.
    return !services.HoleSizeProgression().IsAtMaxLevel();
}

Fibers::Routine PregameHoleSizeBooster::Run(Ref<ILevelPlayServices> services)
{
    services->HoleSizeProgression().InstantGrowth(AddedSizes);
    // The routine ends in its first step, without waiting for Duration().
    co_return;
}

} // namespace Client::Quarlow
