/*
 * Feeds the collected scores to the hole's progression once per tick and reports each one.
 */
#include "level/collection/CollectionHoleSizeIncreaser.h"

#include "level/hole/IHoleSizeProgression.h"

#include <utility>

namespace Client {

CollectionHoleSizeIncreaser::CollectionHoleSizeIncreaser(
    KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression)
    : holeSizeProgression(holeSizeProgression)
{
}

void CollectionHoleSizeIncreaser::Tick()
{
    // Emptying the list first means that a score added by a handler waits for the next tick and
    // doesn't disturb this loop.
    for (const int score : std::exchange(scoresToAddOnTick, {})) {
        const bool didGrow = holeSizeProgression.AddProgression(score).DidHoleGrow;
        scoreAdded.Raise(score);
        if (didGrow)
            holeSizeIncreasedDueToCollection.Raise();
    }
}

} // namespace Client
