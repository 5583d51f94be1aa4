#include "meta/features/collectionevent/CollectionEventConfig.h"

#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PhysicalElement.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>
#include <utility>

namespace Client {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

constexpr double SecondsPerHour = 3600.0;
constexpr float LongestDurationInHours = 10 * 365.25f * 24;

/// The database loads every element, which the start of the game shouldn't wait for. Most lie in a file of their name.
Ref<Element> FindElement(const std::string& id)
{
    const std::string path = "Elements/" + id;
    if (Engine::Resources::IsSafePath(path) && Engine::Resources::Exists(path)) {
        if (Ref<Element> element = Engine::Resources::Load<Element>(path); element && element->Id() == id)
            return element;
    }
    return Quarlow::ElementsDatabaseLoader().Load("main")->GetPrefab(id);
}

/// Empty when it can be played. While the event is off, its element isn't loaded to find out.
std::string_view FaultOf(const CollectionEventEntryConfig& entry, bool isEventEnabled)
{
    if (entry.Rewards.empty())
        return "it has no steps";
    if (std::ranges::any_of(entry.Rewards, [](const auto& step) { return step.AmountToCollectForReward <= 0; }))
        return "a step asks for no items";
    if (!(entry.DurationInHours > 0.0f && entry.DurationInHours <= LongestDurationInHours))
        return "its duration is not above 0 and within ten years";
    if (!isEventEnabled)
        return "";
    const Ref<Element> element = FindElement(entry.IdToCollect);
    if (!element || !element->GetSceneObject().Find<KorvaneModules::Quarlow::PhysicalElement>())
        return "no element of that id can fall into the hole";
    return "";
}

} // namespace

double CollectionEventEntryConfig::SecondsLeft(Engine::DateTime startTime) const
{
    return std::max(DurationInHours * SecondsPerHour - PlayersClock::Now().SecondsSince(startTime), 0.0);
}

CollectionEventConfig CollectionEventConfig::PlayablePart() const
{
    CollectionEventConfig playable;
    playable.UnlockLevel = UnlockLevel;
    for (CollectionEventEntryConfig entry : EventEntries) {
        if (const std::string_view fault = FaultOf(entry, IsEventEnabled); !fault.empty()) {
            Engine::Log::Warning("The collection event's entry for \"{}\" doesn't count: {}", entry.IdToCollect, fault);
            continue;
        }
        entry.AmountOfItemsToSpawnPerLevel = std::clamp(entry.AmountOfItemsToSpawnPerLevel, 0, MostItemsPerLevel);
        for (CollectionEventRewardConfig& step : entry.Rewards)
            step.RewardAmount = std::max(step.RewardAmount, 0);
        playable.EventEntries.push_back(std::move(entry));
    }
    playable.IsEventEnabled = IsEventEnabled && !playable.EventEntries.empty();
    return playable;
}

const CollectionEventEntryConfig& CollectionEventConfig::Entry(int entryIndex) const
{
    return EventEntries.at(static_cast<size_t>(entryIndex));
}

const CollectionEventRewardConfig& CollectionEventConfig::Step(int entryIndex, int rewardIndex) const
{
    return Entry(entryIndex).Rewards.at(static_cast<size_t>(rewardIndex));
}

bool CollectionEventConfig::HasStep(int entryIndex, int rewardIndex) const
{
    return entryIndex >= 0 && std::cmp_less(entryIndex, EventEntries.size()) && rewardIndex >= 0
        && std::cmp_less(rewardIndex, Entry(entryIndex).Rewards.size());
}

void CollectionEventRewardConfig::Describe(TypeDescription<CollectionEventRewardConfig>& type)
{
    type.Json<&CollectionEventRewardConfig::AmountToCollectForReward>("a")
        .Json<&CollectionEventRewardConfig::ItemId>("i")
        .Json<&CollectionEventRewardConfig::RewardAmount>("ra");
}

void CollectionEventEntryConfig::Describe(TypeDescription<CollectionEventEntryConfig>& type)
{
    type.Json<&CollectionEventEntryConfig::IdToCollect>("id")
        .Json<&CollectionEventEntryConfig::DurationInHours>("d")
        .Json<&CollectionEventEntryConfig::AmountOfItemsToSpawnPerLevel>("a")
        .Json<&CollectionEventEntryConfig::Rewards>("r");
}

void CollectionEventConfig::Describe(TypeDescription<CollectionEventConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"CollectionEvent"})
        .Json<&CollectionEventConfig::IsEventEnabled>("e")
        .Json<&CollectionEventConfig::UnlockLevel>("ul")
        .Json<&CollectionEventConfig::EventEntries>("br");
}

} // namespace Client
