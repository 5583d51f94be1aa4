/*
 * Gives each booster that lies in a level its fixed id and one immediate effect, on the hole's
 * progress or on the clock.
 */
#include "level/boosters/ObjectBoosters.h"

#include "level/hole/IHoleSizeProgression.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"

namespace Client::Quarlow {

using KorvaneModules::Quarlow::ILevelPlayServices;

ObjectBoosterBase::ObjectBoosterBase(std::string id, std::string name)
    : id(std::move(id))
    , name(std::move(name))
{
}

ObjectScoreIncreaser::ObjectScoreIncreaser()
    : ObjectBoosterBase(BoosterId, "Object Score Increaser")
{
}

Fibers::Routine ObjectScoreIncreaser::Run(Ref<ILevelPlayServices> services)
{
    // Goes straight to the progression and not through CollectionHoleSizeIncreaser, so these
    // points raise no ScoreAdded.
    services->HoleSizeProgression().AddProgression(SCORE_INCREASE_AMOUNT);
    // Nothing is awaited, but without this statement the function wouldn't be a coroutine.
    co_return;
}

ObjectTimeIncreaser::ObjectTimeIncreaser()
    : ObjectBoosterBase(BoosterId, "Object Timer Increaser")
{
}

Fibers::Routine ObjectTimeIncreaser::Run(Ref<ILevelPlayServices> services)
{
    services->Time().Add(ADDED_SECONDS);
    co_return;
}

} // namespace Client::Quarlow
