#pragma once

#include "meta/features/FeatureNames.h"
#include "meta/features/collectionevent/ICollectionEventProgression.h"
#include "meta/features/collectionevent/internal/CollectionEventInfo.h"

#include <string>
#include <string_view>

namespace Client::Progression {

/// Turns special items into rewards, and goes on to the next entry when one is used up or over. Its place is kept in
/// the preferences of this device, and is stored in the frame in which the rewards are given.
class CollectionEventProgression final : public ICollectionEventProgression {
public:
    /// Goes on from the stored place. One that the configuration doesn't have rests, and the first entry begins.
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

    /// As the preferences hold it, whatever the list of entries is by now.
    struct StoredPlace {
        Place place;
        Engine::DateTime start;
        std::string entryId; // empty when there is none, or only its number is known

        void Save(std::string_view which) const;
    };

    StoredPlace Load(std::string_view which) const;
    /// A place rests while the list has no such entry, and a new hunt begins: an update of the game brings the shipped
    /// entries back until it hears of the published ones again. When both can go on, the one that began first does, and
    /// the other is over; but nobody falls back who has finished a hunt meanwhile.
    void Restore();
    /// Where the entry of that id stands by now, at or after its old number if there are several.
    int FindEntry(const StoredPlace& stored) const;
    /// Its entry is there, and its time isn't over.
    bool CanGoOn(const StoredPlace& stored) const;
    void Store() const;
    void AdvanceToNextEntry();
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
