#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class IHoleSizeProgression;
}

namespace Client {

/// Lets the hole grow by the points of what was collected. They count with the next tick, each score on its own: one
/// that gains a level loses what is beyond it.
class CollectionHoleSizeIncreaser final : public KorvaneModules::Quarlow::TickableWorldSystem {
public:
    explicit CollectionHoleSizeIncreaser(KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression);

    Event<int>& ScoreAdded() { return scoreAdded; }
    Event<>& HoleSizeIncreasedDueToCollection() { return holeSizeIncreasedDueToCollection; }

    void AddScore(int score) { scoresToAddOnTick.push_back(score); }
    void Tick() override;

private:
    KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression;
    std::vector<int> scoresToAddOnTick;
    Event<int> scoreAdded;
    Event<> holeSizeIncreasedDueToCollection;
};

} // namespace Client
