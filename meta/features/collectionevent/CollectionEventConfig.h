#pragma once

#include "engine/text/DateTime.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client {

/// One step on the ladder of rewards.
struct CollectionEventRewardConfig {
    /// Special items, counted from the step before.
    int AmountToCollectForReward = 0;
    std::string ItemId; // in the inventory
    /// Seconds for a pass.
    int RewardAmount = 0;

    static void Describe(TypeDescription<CollectionEventRewardConfig>& type);
};

/// One round of the event: what is hunted, for how long, and what that brings.
struct CollectionEventEntryConfig {
    std::string IdToCollect; // an element
    float DurationInHours = 0.0f;
    /// Below 0 when nobody has written it.
    int AmountOfItemsToSpawnPerLevel = -1;
    std::vector<CollectionEventRewardConfig> Rewards;

    /// From now, when it began at that time of the player's clock; 0 when it is over.
    double SecondsLeft(Engine::DateTime startTime) const;

    static void Describe(TypeDescription<CollectionEventEntryConfig>& type);
};

/// The module "CollectionEvent". What the container hands out under this class is the playable part of the module as
/// it was at the start of the run.
struct CollectionEventConfig {
    static constexpr int MostItemsPerLevel = 200;

    bool IsEventEnabled = false;
    /// The event runs from this main level on; its panel opens one level later.
    int UnlockLevel = 0;
    /// They follow each other in a circle.
    std::vector<CollectionEventEntryConfig> EventEntries;

    /// Takes out the entries that can't be played. One that only lacks its number of items is named and stays, with
    /// that of a shipped one: players who are in the midst of it go on.
    static std::vector<std::string> Mend(CollectionEventConfig& module, const CollectionEventConfig& shipped);
    /// A line for each entry whose element doesn't exist or can't fall into the hole.
    std::vector<std::string> MissingElements() const;
    /// A copy without those entries, each of which is logged, and with its amounts held to what makes sense. It is
    /// switched off when no entry is left.
    CollectionEventConfig PlayablePart() const;

    // Both throw when there is none.
    const CollectionEventEntryConfig& Entry(int entryIndex) const;
    const CollectionEventRewardConfig& Step(int entryIndex, int rewardIndex) const;
    bool HasStep(int entryIndex, int rewardIndex) const;

    static void Describe(TypeDescription<CollectionEventConfig>& type);
};

} // namespace Client
