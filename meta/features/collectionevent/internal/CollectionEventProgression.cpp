/*
 * Keeps the player's place in the event, meaning the entry, the step, the amount and the start
 * time, and stores it in the player preferences. The constructor restores the place,
 * UpdateProgress adds the items of a level and gives out rewards, and a used up or expired entry
 * makes way for the next. Places that cannot go on now but hold progress are kept in a waiting
 * list, stored under numbered keys, and may be taken up again later. GoOn is where a chosen place
 * becomes the current one, in storage, in memory and in the shared info.
 */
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
#include <fmt/format.h>

namespace Client::Progression {

using Engine::DateTime;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

// These strings are the storage format: renaming one loses the progress that players have stored
// under it.
constexpr const char* AmountKey = "CollectionEvent_AmountCollected";
constexpr const char* RewardIndexKey = "CollectionEvent_CurrentRewardIndex";
constexpr const char* EntryIndexKey = "CollectionEvent_CurrentEventEntryIndex";
constexpr const char* StartTimeKey = "CollectionEvent_EventEntryTimeStart";
/// Its start and its id: older versions go on to the next entry without changing this.
constexpr const char* EntryNameKey = "CollectionEvent_CurrentEventEntry";

/// The keys of the hunted place end with the name, those of the waiting ones with their number.
std::string KeyOf(const char* name, size_t number)
{
    return number == 0 ? name : fmt::format("{}_{}", name, number);
}

} // namespace

CollectionEventProgression::StoredPlace CollectionEventProgression::Load(size_t number) const
{
    const Place stored = {KorvanePlayerPrefs::GetInt(KeyOf(AmountKey, number), NotStarted),
        KorvanePlayerPrefs::GetInt(KeyOf(RewardIndexKey, number), NotStarted),
        KorvanePlayerPrefs::GetInt(KeyOf(EntryIndexKey, number), NotStarted)};
    const std::string startTicks = KorvanePlayerPrefs::GetString(KeyOf(StartTimeKey, number), "0");
    const int64_t now = PlayersClock::Now().Ticks(); // A start in the future would stretch the entry.
    // Text that is no number counts as now, and negative ticks as 0. With now at 700, a stored
    // start of 900 becomes 700.
    const DateTime start(std::clamp<int64_t>(Engine::NumberText::ParseInt64(startTicks).value_or(now), 0, now),
        Engine::DateTimeKind::Utc);
    const std::string name = KorvanePlayerPrefs::GetString(KeyOf(EntryNameKey, number));
    // The id counts only if the start written beside it equals the stored start. With start "500",
    // the name "500 berry" gives "berry"; if the start has since become "800", the name is stale
    // and the entry index decides. The raw text is compared, so the clamping above does not
    // matter.
    std::string entryId = name.starts_with(startTicks + " ") ? name.substr(startTicks.size() + 1) : "";
    if (entryId.empty() && configuration->HasStep(stored.entryIndex, stored.rewardIndex))
        entryId = configuration->Entry(stored.entryIndex).IdToCollect; // Older versions know it by its number alone.
    return {stored, start, entryId};
}

void CollectionEventProgression::StoredPlace::Save(size_t number) const
{
    const std::string startTicks = std::to_string(start.Ticks());
    KorvanePlayerPrefs::SetInt(KeyOf(AmountKey, number), amount);
    KorvanePlayerPrefs::SetInt(KeyOf(RewardIndexKey, number), rewardIndex);
    KorvanePlayerPrefs::SetInt(KeyOf(EntryIndexKey, number), entryIndex);
    KorvanePlayerPrefs::SetString(KeyOf(StartTimeKey, number), startTicks);
    // Begins with the same ticks as the start key, which is what Load checks before it believes
    // the id.
    KorvanePlayerPrefs::SetString(KeyOf(EntryNameKey, number), startTicks + " " + entryId);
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
    StoredPlace next = Load(0);
    if (next.entryIndex == NotStarted)
        return;
    // The waiting places are numbered from 1 without gaps, so the first number without an entry
    // index ends the list.
    for (StoredPlace other = Load(1); other.entryIndex != NotStarted; other = Load(waiting.size() + 1))
        waiting.push_back(other);
    // Leaves in next the earliest started place that can still go on, if there is one; the place
    // it replaces takes its slot in the waiting list. With next started at 50 and two running ones
    // at 30 and 40, the one from 30 wins.
    for (StoredPlace& other : waiting) {
        if (CanGoOn(other) && (other.start < next.start || !CanGoOn(next)))
            std::swap(other, next);
    }
    // An expired place is taken up too, as long as its entry exists; UpdateProgress then moves on
    // from it. Only a place whose entry is not in the list waits while the feature starts afresh.
    if (FindEntry(next) != NotStarted)
        return GoOn(next);
    waiting.push_back(next);
    StartFeature();
}

void CollectionEventProgression::GoOn(const StoredPlace& next)
{
    // A second place for the same entry is dropped as well, but only if the configuration still
    // has its step. The caller's next must not be an element of waiting, as erasing moves the
    // elements.
    std::erase_if(waiting, [&](const StoredPlace& other) {
        const bool isEmpty = other.rewardIndex == 0 && other.amount == 0; // It would only wait its time away.
        return isEmpty || (other.entryId == next.entryId && FindEntry(other) != NotStarted);
    });
    // Stored as it was loaded, before the index and amount are fitted to the present configuration
    // below.
    next.Save(0);
    for (size_t i = 0; i < waiting.size(); ++i)
        waiting[i].Save(i + 1);
    // Without this end mark, a list that got shorter would have its old tail read back by Restore.
    KorvanePlayerPrefs::DeleteKey(KeyOf(EntryIndexKey, waiting.size() + 1)); // Nothing waits from there on.

    place = next;
    place.entryIndex = FindEntry(next);
    // Keeps the amount below the need, on which UpdateProgress relies. If the need went down from
    // 10 to 5, a stored 8 becomes 4 and one more item earns the reward. The need must be at least
    // 1, or the bounds would cross.
    place.amount = std::clamp(place.amount, 0, GetAmountToCollectForNextReward() - 1);
    info->SetEntry(configuration->Entry(place.entryIndex));
}

int CollectionEventProgression::FindEntry(const StoredPlace& stored) const
{
    const size_t count = configuration->EventEntries.size();
    for (size_t i = 0; i < count; ++i) {
        // Starts at the stored index and wraps around, so of several entries with the same id the
        // nearest from there on wins. With 3 entries and a stored index of 2 the order is 2, 0, 1.
        // A negative index counts as 0, and an empty list never reaches the modulo.
        const auto index = static_cast<int>((static_cast<size_t>(std::max(stored.entryIndex, 0)) + i) % count);
        if (configuration->Entry(index).IdToCollect == stored.entryId
            && configuration->HasStep(index, stored.rewardIndex))
            return index;
    }
    return NotStarted;
}

bool CollectionEventProgression::CanGoOn(const StoredPlace& stored) const
{
    const int index = FindEntry(stored);
    return index != NotStarted && configuration->Entry(index).SecondsLeft(stored.start) > 0.0;
}

// Needs a place that has been started, as it reads the current entry even when no items were
// eaten.
void CollectionEventProgression::UpdateProgress(int relevantElementsEaten)
{
    const StoredPlace before = place;
    std::vector<CollectionEventRewardConfig> rewardsGiven;
    int total = 0;
    bool isUsedUp = false;
    // Each round fills the current step at most. With 3 collected, needs of 5 and 10, and 9 eaten,
    // it takes 2, gives the first reward, then takes 7 towards the second. Items beyond the last
    // step are dropped and not counted in total.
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
    if (total > 0)
        place.Save(0);
    // Comes before the reminder, which thus leads from the old place to the one in the new entry.
    if (isUsedUp || configuration->Entry(place.entryIndex).SecondsLeft(place.start) <= 0.0)
        AdvanceToNextEntry();

    // An only entry that is used up in one go ends where it began, and its rewards want showing all the same.
    if (place != before || total > 0) {
        visualReminders->AddReminder(MakeRef<CollectionEventVisualReminder>(before.amount, before.rewardIndex,
            before.entryIndex, place.amount, place.rewardIndex, place.entryIndex, total, rewardsGiven));
    }
    analytics->LogEvent(MakeRef<Analytics::CollectionEventProgressionChangedEvent>(relevantElementsEaten,
        configuration->Entry(before.entryIndex).AmountOfItemsToSpawnPerLevel, place.rewardIndex));
}

void CollectionEventProgression::AdvanceToNextEntry()
{
    // The last entry is followed by the first, and an only entry by itself.
    const int entryIndex = (place.entryIndex + 1) % static_cast<int>(configuration->EventEntries.size());
    StoredPlace next = {{0, 0, entryIndex}, PlayersClock::Now(), configuration->Entry(entryIndex).IdToCollect};
    // A used up entry has no step left and is not kept; only one that ran out of time is.
    if (configuration->HasStep(place.entryIndex, place.rewardIndex))
        waiting.push_back(Load(0)); // As it was stored: another list may give it more time.
    // A waiting place of the same entry that still has time is preferred to a fresh start, the
    // earliest one if there are several. The fresh place swapped out is empty, so GoOn drops it.
    for (StoredPlace& other : waiting) {
        if (CanGoOn(other) && other.entryId == next.entryId && other.start <= next.start)
            std::swap(other, next);
    }
    GoOn(next);
}

const CollectionEventRewardConfig& CollectionEventProgression::CurrentStep() const
{
    return configuration->Step(place.entryIndex, place.rewardIndex);
}

const CollectionEventRewardConfig& CollectionEventProgression::GiveCurrentReward() const
{
    const CollectionEventRewardConfig& step = CurrentStep();
    // A step with a fault adds nothing to the inventory but is still returned, and the caller
    // moves on to the next step either way.
    if (Quarlow::Rewards::FaultOf(step.ItemId, step.RewardAmount).empty())
        inventory->Add(step.ItemId, step.RewardAmount, "CollectionEventReward");
    return step;
}

} // namespace Client::Progression
