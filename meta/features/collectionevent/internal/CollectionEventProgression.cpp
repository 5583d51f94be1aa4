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
#include <optional>

namespace Client::Progression {

using Engine::DateTime;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

constexpr const char* AmountKey = "CollectionEvent_AmountCollected";
constexpr const char* RewardIndexKey = "CollectionEvent_CurrentRewardIndex";
constexpr const char* EntryIndexKey = "CollectionEvent_CurrentEventEntryIndex";
constexpr const char* StartTimeKey = "CollectionEvent_EventEntryTimeStart";
constexpr const char* EntryNameKey = "CollectionEvent_CurrentEventEntry";

// The keys end so.
constexpr std::string_view Current = "";
constexpr std::string_view Resting = "_Resting";

std::optional<DateTime> ParseTicks(std::string_view text)
{
    const std::optional<int64_t> ticks = Engine::NumberText::ParseInt64(text);
    if (!ticks || *ticks < 0 || *ticks > DateTime(9999, 12, 31).Ticks())
        return std::nullopt;
    return DateTime(*ticks, Engine::DateTimeKind::Utc);
}

std::string KeyOf(const char* name, std::string_view which)
{
    return std::string(name).append(which);
}

/// With its start, since older versions go on to the next entry without changing this.
std::string NameOf(const CollectionEventEntryConfig& entry, std::string_view startTicks)
{
    return fmt::format("{} {}", startTicks, entry.IdToCollect);
}

} // namespace

CollectionEventProgression::StoredPlace CollectionEventProgression::StoredPlace::Load(std::string_view which)
{
    StoredPlace stored = {{KorvanePlayerPrefs::GetInt(KeyOf(AmountKey, which), NotStarted),
                              KorvanePlayerPrefs::GetInt(KeyOf(RewardIndexKey, which), NotStarted),
                              KorvanePlayerPrefs::GetInt(KeyOf(EntryIndexKey, which), NotStarted)},
        KorvanePlayerPrefs::GetString(KeyOf(StartTimeKey, which), "0"),
        KorvanePlayerPrefs::GetString(KeyOf(EntryNameKey, which))};
    if (!stored.entryName.starts_with(stored.startTicks + " "))
        stored.entryName.clear(); // An older version has gone on since.
    return stored;
}

void CollectionEventProgression::StoredPlace::Save(std::string_view which) const
{
    KorvanePlayerPrefs::SetInt(KeyOf(AmountKey, which), place.amount);
    KorvanePlayerPrefs::SetInt(KeyOf(RewardIndexKey, which), place.rewardIndex);
    KorvanePlayerPrefs::SetInt(KeyOf(EntryIndexKey, which), place.entryIndex);
    KorvanePlayerPrefs::SetString(KeyOf(StartTimeKey, which), startTicks);
    KorvanePlayerPrefs::SetString(KeyOf(EntryNameKey, which), entryName);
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
    StoredPlace stored = StoredPlace::Load(Current);
    if (stored.place.entryIndex == NotStarted)
        return;
    ChangeWithResting(stored);
    const int entryIndex = FindEntry(stored);
    if (!configuration->HasStep(entryIndex, stored.place.rewardIndex)) {
        StartFeature();
        return;
    }

    place = {stored.place.amount, stored.place.rewardIndex, entryIndex};
    place.amount = std::clamp(place.amount, 0, GetAmountToCollectForNextReward() - 1);
    const std::optional<DateTime> storedTime = ParseTicks(stored.startTicks);
    const DateTime now = PlayersClock::Now();
    startTime = std::min(storedTime.value_or(now), now); // A start in the future would stretch the entry.
    info->SetEntry(configuration->Entry(place.entryIndex));
    if (place != stored.place || startTime != storedTime || stored.entryName.empty()) // Older versions stored none.
        Store();
}

void CollectionEventProgression::ChangeWithResting(StoredPlace& stored) const
{
    const StoredPlace resting = StoredPlace::Load(Resting);
    const bool isBack = WayCome(resting) > WayCome(stored);
    if (!HasRoomFor(stored))
        stored.Save(Resting);
    else if (HasRoomFor(resting))
        StoredPlace().Save(Resting);
    if (isBack) {
        stored = resting;
        stored.Save(Current);
    }
}

std::pair<int, int> CollectionEventProgression::WayCome(const StoredPlace& stored) const
{
    const DateTime start = ParseTicks(stored.startTicks).value_or(PlayersClock::Now());
    if (!HasRoomFor(stored) || configuration->Entry(FindEntry(stored)).SecondsLeft(start) <= 0.0)
        return {NotStarted, NotStarted};
    return {stored.place.rewardIndex, stored.place.amount};
}

bool CollectionEventProgression::HasRoomFor(const StoredPlace& stored) const
{
    const int index = FindEntry(stored);
    const auto [amount, rewardIndex, _] = stored.place;
    return configuration->HasStep(index, rewardIndex) && amount >= 0
        && amount < configuration->Step(index, rewardIndex).AmountToCollectForReward
        && (stored.entryName.empty() || stored.entryName == NameOf(configuration->Entry(index), stored.startTicks));
}

int CollectionEventProgression::FindEntry(const StoredPlace& stored) const
{
    const size_t count = configuration->EventEntries.size();
    for (size_t i = 0; i < count; ++i) {
        const auto index = static_cast<int>((static_cast<size_t>(std::max(stored.place.entryIndex, 0)) + i) % count);
        if (NameOf(configuration->Entry(index), stored.startTicks) == stored.entryName)
            return index;
    }
    return stored.place.entryIndex;
}

void CollectionEventProgression::Store() const
{
    const std::string startTicks = std::to_string(startTime.Ticks());
    StoredPlace{place, startTicks, NameOf(configuration->Entry(place.entryIndex), startTicks)}.Save(Current);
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
    if (isUsedUp || IsTimeOver())
        AdvanceToNextEntry();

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

bool CollectionEventProgression::IsTimeOver() const
{
    return configuration->Entry(place.entryIndex).SecondsLeft(startTime) <= 0.0;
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
