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

std::optional<DateTime> ParseTicks(std::string_view text)
{
    const std::optional<int64_t> ticks = Engine::NumberText::ParseInt64(text);
    if (!ticks || *ticks < 0 || *ticks > DateTime(9999, 12, 31).Ticks())
        return std::nullopt;
    return DateTime(*ticks, Engine::DateTimeKind::Utc);
}

/// With its start, since older versions go on to the next entry without changing this.
std::string NameOf(const CollectionEventEntryConfig& entry, std::string_view startTicks)
{
    return fmt::format("{} {}", startTicks, entry.IdToCollect);
}

} // namespace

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
    const Place stored = {KorvanePlayerPrefs::GetInt(AmountKey, NotStarted),
        KorvanePlayerPrefs::GetInt(RewardIndexKey, NotStarted), KorvanePlayerPrefs::GetInt(EntryIndexKey, NotStarted)};
    if (stored.entryIndex == NotStarted)
        return;
    const std::string startTicks = KorvanePlayerPrefs::GetString(StartTimeKey, "0");
    const std::string entryName = KorvanePlayerPrefs::GetString(EntryNameKey);
    const int entryIndex = FindEntry(entryName, startTicks, stored.entryIndex);
    if (!configuration->HasStep(entryIndex, stored.rewardIndex)) {
        StartFeature();
        return;
    }

    place = {stored.amount, stored.rewardIndex, entryIndex};
    place.amount = std::clamp(place.amount, 0, GetAmountToCollectForNextReward() - 1);
    const std::optional<DateTime> storedTime = ParseTicks(startTicks);
    const DateTime now = PlayersClock::Now();
    startTime = std::min(storedTime.value_or(now), now); // A start in the future would stretch the entry.
    info->SetEntry(configuration->Entry(place.entryIndex));
    if (place != stored || startTime != storedTime || entryName.empty()) // Older versions stored none.
        Store();
}

int CollectionEventProgression::FindEntry(std::string_view name, std::string_view startTicks, int storedIndex) const
{
    const size_t count = configuration->EventEntries.size();
    for (size_t i = 0; i < count; ++i) {
        const auto index = static_cast<int>((static_cast<size_t>(std::max(storedIndex, 0)) + i) % count);
        if (NameOf(configuration->Entry(index), startTicks) == name)
            return index;
    }
    return storedIndex;
}

void CollectionEventProgression::Store() const
{
    KorvanePlayerPrefs::SetInt(AmountKey, place.amount);
    KorvanePlayerPrefs::SetInt(RewardIndexKey, place.rewardIndex);
    KorvanePlayerPrefs::SetInt(EntryIndexKey, place.entryIndex);
    const std::string startTicks = std::to_string(startTime.Ticks());
    KorvanePlayerPrefs::SetString(StartTimeKey, startTicks);
    KorvanePlayerPrefs::SetString(EntryNameKey, NameOf(configuration->Entry(place.entryIndex), startTicks));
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
