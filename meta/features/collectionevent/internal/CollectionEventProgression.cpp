#include "meta/features/collectionevent/internal/CollectionEventProgression.h"

#include "analytics/events/IAnalytics.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Rewards.h"
#include "engine/text/NumberText.h"
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"
#include "meta/features/collectionevent/internal/CollectionEventProgressionChangedEvent.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>

namespace Client::Progression {

using Engine::DateTime;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

constexpr const char* AmountKey = "CollectionEvent_AmountCollected";
constexpr const char* RewardIndexKey = "CollectionEvent_CurrentRewardIndex";
constexpr const char* EntryIndexKey = "CollectionEvent_CurrentEventEntryIndex";
constexpr const char* StartTimeKey = "CollectionEvent_EventEntryTimeStart";
/// Its start and its id: older versions go on to the next entry without changing this.
constexpr const char* EntryNameKey = "CollectionEvent_CurrentEventEntry";

// The keys end so.
constexpr std::string_view Current = "";
constexpr std::string_view Resting = "_Resting";
/// Whether a hunt was finished since that place began to rest.
constexpr const char* HasFinishedKey = "CollectionEvent_HasFinished_Resting";

std::string KeyOf(const char* name, std::string_view which)
{
    return std::string(name).append(which);
}

} // namespace

CollectionEventProgression::StoredPlace CollectionEventProgression::Load(std::string_view which) const
{
    const Place place = {KorvanePlayerPrefs::GetInt(KeyOf(AmountKey, which), NotStarted),
        KorvanePlayerPrefs::GetInt(KeyOf(RewardIndexKey, which), NotStarted),
        KorvanePlayerPrefs::GetInt(KeyOf(EntryIndexKey, which), NotStarted)};
    const std::string startTicks = KorvanePlayerPrefs::GetString(KeyOf(StartTimeKey, which), "0");
    const int64_t now = PlayersClock::Now().Ticks(); // A start in the future would stretch the entry.
    const DateTime start(std::clamp<int64_t>(Engine::NumberText::ParseInt64(startTicks).value_or(now), 0, now),
        Engine::DateTimeKind::Utc);
    const std::string name = KorvanePlayerPrefs::GetString(KeyOf(EntryNameKey, which));
    std::string entryId = name.starts_with(startTicks + " ") ? name.substr(startTicks.size() + 1) : "";
    if (entryId.empty() && configuration->HasStep(place.entryIndex, place.rewardIndex))
        entryId = configuration->Entry(place.entryIndex).IdToCollect; // Older versions know it by its number alone.
    return {place, start, entryId};
}

void CollectionEventProgression::StoredPlace::Save(std::string_view which) const
{
    const std::string startTicks = std::to_string(start.Ticks());
    KorvanePlayerPrefs::SetInt(KeyOf(AmountKey, which), place.amount);
    KorvanePlayerPrefs::SetInt(KeyOf(RewardIndexKey, which), place.rewardIndex);
    KorvanePlayerPrefs::SetInt(KeyOf(EntryIndexKey, which), place.entryIndex);
    KorvanePlayerPrefs::SetString(KeyOf(StartTimeKey, which), startTicks);
    KorvanePlayerPrefs::SetString(KeyOf(EntryNameKey, which), startTicks + " " + entryId);
}

CollectionEventProgression::CollectionEventProgression(Ref<KorvaneModules::InventoryItems::IInventory> inventory,
    Ref<IVisualReminders> visualReminders, Ref<CollectionEventInfo> info, Ref<CollectionEventConfig> configuration,
    Ref<KorvaneModules::Analytics::Interfaces::IAnalytics> analytics)
    : inventory(std::move(inventory))
    , visualReminders(std::move(visualReminders))
    , info(std::move(info))
    , configuration(std::move(configuration))
    , analytics(std::move(analytics))
{
    if (this->configuration->IsEventEnabled) // Else what is stored waits, untouched, for the event to come back.
        Restore();
}

void CollectionEventProgression::Restore()
{
    StoredPlace stored = Load(Current);
    if (stored.place.entryIndex == NotStarted)
        return;
    const StoredPlace resting = Load(Resting);
    const bool isMissing = FindEntry(stored) == NotStarted;
    const bool goesFirst = resting.start < stored.start && !KorvanePlayerPrefs::GetBool(HasFinishedKey);
    const bool isBack = CanGoOn(resting) && (goesFirst || !CanGoOn(stored));
    if (isMissing) {
        stored.Save(Resting);
        KorvanePlayerPrefs::SetBool(HasFinishedKey, false);
    } else if (FindEntry(resting) != NotStarted) {
        StoredPlace().Save(Resting); // One of the two is over.
    }
    if (isBack)
        stored = resting;
    else if (isMissing)
        return StartFeature();

    stored.Save(Current); // Older versions store no id.
    place = stored.place;
    place.entryIndex = FindEntry(stored);
    place.amount = std::clamp(place.amount, 0, GetAmountToCollectForNextReward() - 1);
    startTime = stored.start;
    info->SetEntry(configuration->Entry(place.entryIndex));
}

int CollectionEventProgression::FindEntry(const StoredPlace& stored) const
{
    const size_t count = configuration->EventEntries.size();
    for (size_t i = 0; i < count; ++i) {
        const auto index = static_cast<int>((static_cast<size_t>(std::max(stored.place.entryIndex, 0)) + i) % count);
        if (configuration->Entry(index).IdToCollect == stored.entryId
            && configuration->HasStep(index, stored.place.rewardIndex))
            return index;
    }
    return NotStarted;
}

bool CollectionEventProgression::CanGoOn(const StoredPlace& stored) const
{
    const int index = FindEntry(stored);
    return index != NotStarted && configuration->Entry(index).SecondsLeft(stored.start) > 0.0;
}

void CollectionEventProgression::Store() const
{
    StoredPlace{place, startTime, configuration->Entry(place.entryIndex).IdToCollect}.Save(Current);
}

void CollectionEventProgression::UpdateProgress(int relevantElementsEaten)
{
    const Place before = place;
    std::vector<CollectionEventRewardConfig> rewardsGiven;
    int total = 0;
    bool isUsedUp = false;
    while (total < relevantElementsEaten && !isUsedUp) {
        const int need = GetAmountToCollectForNextReward();
        const int taken = std::min(need - place.amount, relevantElementsEaten - total);
        place.amount += taken;
        total += taken;
        if (place.amount == need) {
            rewardsGiven.push_back(GiveCurrentReward());
            place.amount = 0;
            isUsedUp = !configuration->HasStep(place.entryIndex, ++place.rewardIndex);
        }
    }
    if (isUsedUp || configuration->Entry(place.entryIndex).SecondsLeft(startTime) <= 0.0)
        AdvanceToNextEntry();
    if (isUsedUp)
        KorvanePlayerPrefs::SetBool(HasFinishedKey, true);

    // An only entry that is used up in one go ends where it began, and its rewards want showing all the same.
    if (place != before || total > 0) {
        Store();
        visualReminders->AddReminder(MakeRef<CollectionEventVisualReminder>(before.amount, before.rewardIndex,
            before.entryIndex, place.amount, place.rewardIndex, place.entryIndex, total, rewardsGiven));
    }
    analytics->LogEvent(MakeRef<Analytics::CollectionEventProgressionChangedEvent>(relevantElementsEaten,
        configuration->Entry(before.entryIndex).AmountOfItemsToSpawnPerLevel, place.rewardIndex));
}

void CollectionEventProgression::AdvanceToNextEntry()
{
    const int entryCount = static_cast<int>(configuration->EventEntries.size());
    place = {.amount = 0, .rewardIndex = 0, .entryIndex = place.entryIndex + 1 < entryCount ? place.entryIndex + 1 : 0};
    startTime = PlayersClock::Now();
    info->SetEntry(configuration->Entry(place.entryIndex));
    Store();
}

const CollectionEventRewardConfig& CollectionEventProgression::CurrentStep() const
{
    return configuration->Step(place.entryIndex, place.rewardIndex);
}

const CollectionEventRewardConfig& CollectionEventProgression::GiveCurrentReward() const
{
    const CollectionEventRewardConfig& step = CurrentStep();
    if (Quarlow::Rewards::FaultOf(step.ItemId, step.RewardAmount).empty())
        inventory->Add(step.ItemId, step.RewardAmount, "CollectionEventReward");
    return step;
}

} // namespace Client::Progression
