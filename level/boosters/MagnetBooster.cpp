#include "level/boosters/MagnetBooster.h"

#include "level/boosters/BoosterIds.h"
#include "level/boosters/MagnetBoosterRunner.h"
#include "level/hole/HoleController.h"
#include "level/world/ILevelPlayServices.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr float Strength = 60.0f; // acceleration at a distance of 1
constexpr float MaxRadius = 7.0f;

} // namespace

MagnetBooster::MagnetBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(BoosterType::InGame, InGameBoosters::MAGNET, std::move(unlockRule), std::move(rulesGetter))
{
}

Fibers::Routine MagnetBooster::Run(Ref<ILevelPlayServices> services)
{
    const auto& hole = dynamic_cast<HoleController&>(services->Hole());
    co_yield hole.GetMagnetBoosterRunner().RunMagnetBooster(Strength, MaxRadius, Duration());
}

} // namespace Client::Quarlow
