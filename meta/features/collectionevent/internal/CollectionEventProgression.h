#pragma once

#include "meta/features/FeatureNames.h"
#include "meta/features/collectionevent/ICollectionEventProgression.h"
#include "meta/features/collectionevent/internal/CollectionEventInfo.h"

#include <string>
#include <vector>

namespace Client::Progression {

/// Turns special items into rewards, and goes on to the next entry when one is used up or over. Each treasure has a
/// place of its own in the preferences of this device, which is stored in the frame in which the rewards are given.
class CollectionEventProgression final : public ICollectionEventProgression {
public:
    /// Goes on from a stored place. If none of them fits the configuration, the first entry begins.
    CollectionEventProgression(Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<IVisualReminders> visualReminders, Ref<CollectionEventInfo> info, Ref<CollectionEventConfig> configuration,
        Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics);

    int CurrentAmountCollected() const override { return place.amount; }
    int CurrentRewardIndex() const override { return place.rewardIndex; }
    int CurrentEventEntryIndex() const override { return place.entryIndex; }
    int GetAmountToCollectForNextReward() const override { return CurrentStep().AmountToCollectForReward; }
    Engine::DateTime CurrentEventStartTime() const override { return place.start; }

    bool HasBeenStarted() const { return place.entryIndex != NotStarted; }
    /// The next entry goes on from the place that waits for it, or begins. At first it is entry 0.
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

    /// As the preferences hold it, whatever the list of entries is by now.
    struct StoredPlace : Place {
        Engine::DateTime start;
        std::string entryId; // empty when only its number is known

        void Save(size_t number) const;
    };

    /// Number 0 is hunted, and those that wait follow.
    StoredPlace Load(size_t number) const;
    /// Of the places that can go on, the one that began first does. If there is none, the one that was hunted last does
    /// while its entry is there: a late win still counts.
    void Restore();
    /// From now on it is hunted, in place of all others in that treasure but those whose step the list lacks.
    void GoOn(const StoredPlace& next);
    /// Where the entry of that id stands by now, at or after its old number if there are several.
    int FindEntry(const StoredPlace& stored) const;
    /// Its entry is there, and its time isn't over.
    bool CanGoOn(const StoredPlace& stored) const;
    void AdvanceToNextEntry();
    const CollectionEventRewardConfig& CurrentStep() const;
    const CollectionEventRewardConfig& GiveCurrentReward() const;

    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<IVisualReminders> visualReminders;
    const Ref<CollectionEventInfo> info;
    const Ref<CollectionEventConfig> configuration;
    const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics;
    StoredPlace place;
    std::vector<StoredPlace> waiting;
};

} // namespace Client::Progression
