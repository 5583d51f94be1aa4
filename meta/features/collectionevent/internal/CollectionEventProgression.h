#pragma once

#include "meta/features/FeatureNames.h"
#include "meta/features/collectionevent/ICollectionEventProgression.h"
#include "meta/features/collectionevent/internal/CollectionEventInfo.h"

#include <utility>

namespace Client::Progression {

/// Turns special items into rewards, and goes on to the next entry when one is used up or over. Its place is kept in
/// the preferences of this device, and is stored in the frame in which the rewards are given.
class CollectionEventProgression final : public ICollectionEventProgression {
public:
    /// A stored place that the configuration doesn't have becomes the beginning of the first entry.
    CollectionEventProgression(Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<IVisualReminders> visualReminders, Ref<CollectionEventInfo> info, Ref<CollectionEventConfig> configuration,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    int CurrentAmountCollected() const override { return place.amount; }
    int CurrentRewardIndex() const override { return place.rewardIndex; }
    int CurrentEventEntryIndex() const override { return place.entryIndex; }
    int GetAmountToCollectForNextReward() const override { return CurrentStep().AmountToCollectForReward; }
    Engine::DateTime CurrentEventStartTime() const override { return startTime; }

    bool HasBeenStarted() const { return place.entryIndex != NotStarted; }
    /// Begins the next entry, at first entry 0.
    void StartFeature() { AdvanceToNextEntry(); }
    /// Counts them, also for an entry whose time is over; those beyond its last step are dropped. Time alone changes
    /// nothing: an entry ends here.
    void UpdateProgress(int relevantElementsEaten);

private:
    static constexpr int NotStarted = -1;

    struct Place {
        int amount = NotStarted;
        int rewardIndex = NotStarted;
        int entryIndex = NotStarted;

        bool operator==(const Place&) const = default;
    };

    /// As the preferences hold it: by another version of the game, or for another list of entries.
    struct StoredPlace {
        Place place;
        std::string startTicks;
        std::string entryName; // with its start; empty from older versions

        static StoredPlace Load(std::string_view which);
        void Save(std::string_view which) const;
    };

    void Restore();
    /// After an update of the game the shipped entries hold until it hears of the published ones again. A place rests
    /// just as long as the list has no room for it. Then the one that has come further goes on, and the other is over.
    void ChangeWithResting(StoredPlace& stored) const;
    /// Steps and items, to compare two places; below all others where it can't go on or its time is over.
    std::pair<int, int> WayCome(const StoredPlace& stored) const;
    /// The list has its entry, and a step that wants more than it has.
    bool HasRoomFor(const StoredPlace& stored) const;
    /// Where the entry of that name and start stands by now, since others may have come or gone before it; one that is
    /// gone, or was stored without its name, is where it stood.
    int FindEntry(const StoredPlace& stored) const;
    void Store() const;
    void AdvanceToNextEntry();
    bool IsTimeOver() const;
    const CollectionEventRewardConfig& CurrentStep() const;
    const CollectionEventRewardConfig& GiveCurrentReward() const;

    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<IVisualReminders> visualReminders;
    const Ref<CollectionEventInfo> info;
    const Ref<CollectionEventConfig> configuration;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    Place place;
    Engine::DateTime startTime;
};

} // namespace Client::Progression
