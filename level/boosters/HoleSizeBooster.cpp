#include "level/boosters/HoleSizeBooster.h"

#include "level/boosters/BoosterIds.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr int AddedSizes = 1;

} // namespace

HoleSizeBooster::HoleSizeBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(
          BoosterType::InGame, InGameBoosters::TIMED_SIZE_INCREASE, std::move(unlockRule), std::move(rulesGetter))
{
}

bool HoleSizeBooster::HasUse(ILevelPlayServices& services) const
{
    return !services.HoleSizeProgression().IsAtMaxLevel();
}

Fibers::Routine HoleSizeBooster::Run(Ref<ILevelPlayServices> services)
{
    services->HoleSizeProgression().AddTemporarySizeAddition(AddedSizes, Duration());
    // Not by a clock of its own: the addition rests while the level is paused, and a second one would be lost until
    // then.
    while (services->HoleSizeProgression().HasTemporarySizeAddition())
        co_yield Fibers::NextFrame;
}

} // namespace Client::Quarlow
