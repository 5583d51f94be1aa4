/*
 * Leaves the pull itself to the magnet component on the hole and only supplies its strength, reach
 * and length. HasUse looks for something to pull, and Run then yields the component's routine, so
 * the booster ends when that routine does.
 */
#include "level/boosters/MagnetBooster.h"

#include "level/boosters/BoosterIds.h"
#include "level/boosters/MagnetBoosterRunner.h"
#include "level/hole/HoleController.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <algorithm>

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;

namespace {

constexpr float Strength = 60.0f; // acceleration at a distance of 1
// The reach at the end of a run; it starts from the radius of the hole's trigger.
constexpr float MaxRadius = 7.0f;

} // namespace

MagnetBooster::MagnetBooster(Ref<IBoosterUnlockRule> unlockRule, Ref<BoosterRulesGetter> rulesGetter)
    : UnlockableBoosterBase(BoosterType::InGame, InGameBoosters::MAGNET, std::move(unlockRule), std::move(rulesGetter))
{
}

/// Wherever it lies: the player drags the magnet there.
bool MagnetBooster::HasUse(ILevelPlayServices& services) const
{
    // Asks for the same two components as the pull itself, so a run isn't started for elements
    // that the magnet would skip.
    return std::ranges::any_of(services.World().Elements().ActiveElementsById(),
        [](const auto& kind) { return std::ranges::any_of(kind.second, MagnetBoosterRunner::IsAttracted); });
}

Fibers::Routine MagnetBooster::Run(Ref<ILevelPlayServices> services)
{
    // Casting to a reference throws std::bad_cast if the level's hole isn't a HoleController.
    const auto& hole = dynamic_cast<HoleController&>(services->Hole());
    co_yield hole.GetMagnetBoosterRunner().RunMagnetBooster(Strength, MaxRadius, Duration());
}

} // namespace Client::Quarlow
