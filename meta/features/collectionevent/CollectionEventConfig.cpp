/*
 * Checks the collection event's settings and cuts them down to what can be played. Mend works on
 * the module's data alone: it takes out entries that FaultOf objects to, fills in a lacking number
 * of items and returns a line for each slip. Whether an element exists and can be swallowed is
 * left to MissingElements and PlayablePart, since finding out may load the whole database.
 * PlayablePart returns a changed copy and leaves its source as it was. Entry, Step and HasStep
 * then find places on the ladder by index, counted within the object they are called on.
 */
#include "meta/features/collectionevent/CollectionEventConfig.h"

#include "economy/items/Rewards.h"
#include "engine/core/Log.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PhysicalElement.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/MendingAttribute.h"
#include "services/timers/PlayersClock.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

namespace Client {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::TimeTracking::PlayersClock;

namespace {

constexpr double SecondsPerHour = 3600.0;
// 87,660 hours, with leap days averaged in. Exactly this much still passes FaultOf.
constexpr float LongestDurationInHours = 10 * 365.25f * 24;
constexpr const char* NoElement = "no element of that id can fall into the hole";

/// The database loads every element, which the start of the game shouldn't wait for. Most lie in a file of their name.
Ref<Element> FindElement(const std::string& id)
{
    // The id comes from the configuration, so the path made from it is checked before anything is
    // loaded.
    const std::string path = "Elements/" + id;
    if (Engine::Resources::IsSafePath(path) && Engine::Resources::Exists(path)) {
        // A file may hold an element with another id than its name says. Such a file is passed
        // over and the database decides.
        if (Ref<Element> element = Engine::Resources::Load<Element>(path); element && element->Id() == id)
            return element;
    }
    return Quarlow::ElementsDatabaseLoader().Load("main")->GetPrefab(id);
}

bool CanBeSwallowed(const std::string& id)
{
    // An element that isn't found and one without a PhysicalElement both give false, so callers
    // can't tell the two apart.
    const Ref<Element> element = FindElement(id);
    return element && element->GetSceneObject().Find<KorvaneModules::Quarlow::PhysicalElement>();
}

// Names only the first fault it finds, so an entry with several shows the next one when the first
// is mended.
const char* FaultOf(const CollectionEventEntryConfig& entry)
{
    if (entry.Rewards.empty())
        return "it has no steps";
    // One bad step condemns the whole entry. The display divides by the amount that a step needs,
    // so 0 mustn't get through.
    if (std::ranges::any_of(entry.Rewards, [](const auto& step) { return step.AmountToCollectForReward <= 0; }))
        return "a step asks for no items";
    // Written as a negated range because every comparison with NaN is false: this form catches
    // NaN, while "d <= 0 || d > longest" would let it pass.
    if (!(entry.DurationInHours > 0.0f && entry.DurationInHours <= LongestDurationInHours))
        return "its hours \"d\" are not above 0 and within ten years";
    return "";
}

} // namespace

double CollectionEventEntryConfig::SecondsLeft(Engine::DateTime startTime) const
{
    // An entry of 48 hours that began 50 hours ago gives 172,800 - 180,000 = -7,200 seconds, which
    // is held to 0.
    return std::max(DurationInHours * SecondsPerHour - PlayersClock::Now().SecondsSince(startTime), 0.0);
}

std::vector<std::string> CollectionEventConfig::Mend(
    CollectionEventConfig& module, const CollectionEventConfig& shipped)
{
    // Goes first, so that the loop below mends and reports only on entries that stay.
    std::vector<std::string> slips = KorvaneModules::Configuration::DropFaulty(
        module.EventEntries, &CollectionEventEntryConfig::IdToCollect, &FaultOf);
    for (CollectionEventEntryConfig& entry : module.EventEntries) {
        // The default of -1 marks a number that wasn't written. A written 0 is a valid choice and
        // stays.
        if (entry.AmountOfItemsToSpawnPerLevel < 0) {
            // The first shipped entry lends its number, whichever entry lacks one: 12 there gives
            // 12 here, and -1 there gives 0. The check for empty comes first because Entry(0)
            // would throw.
            entry.AmountOfItemsToSpawnPerLevel =
                shipped.EventEntries.empty() ? 0 : std::max(shipped.Entry(0).AmountOfItemsToSpawnPerLevel, 0);
            slips.push_back(fmt::format("\"{}\": its items for a level \"a\" are missing or below 0, so there are {}",
                entry.IdToCollect, entry.AmountOfItemsToSpawnPerLevel));
        }
        // A faulty reward is only reported. Taking its step out would shift the index of every
        // later step. The lines count steps from 1, the code from 0.
        for (size_t i = 0; i < entry.Rewards.size(); ++i) {
            const CollectionEventRewardConfig& step = entry.Rewards[i];
            const std::string fault = Quarlow::Rewards::FaultOf(step.ItemId, step.RewardAmount);
            if (!fault.empty())
                slips.push_back(fmt::format("\"{}\", step {}: {}", entry.IdToCollect, i + 1, fault));
        }
    }
    // Has to come after the faulty entries are gone, as that may have emptied the list. The switch
    // itself stays on here; PlayablePart turns it off.
    if (module.IsEventEnabled && module.EventEntries.empty())
        slips.emplace_back("it is on without entries \"br\", so there is nothing to hunt");
    return slips;
}

std::vector<std::string> CollectionEventConfig::MissingElements() const
{
    // Looks at the elements even while the event is off, unlike PlayablePart, so a call may load
    // the database.
    std::vector<std::string> lines;
    for (const CollectionEventEntryConfig& entry : EventEntries) {
        if (!CanBeSwallowed(entry.IdToCollect))
            lines.push_back(fmt::format("\"{}\" doesn't count: {}", entry.IdToCollect, NoElement));
    }
    return lines;
}

CollectionEventConfig CollectionEventConfig::PlayablePart() const
{
    CollectionEventConfig playable;
    playable.UnlockLevel = UnlockLevel;
    // Taken by value, so that the limits below and the move at the end touch only the copy.
    for (CollectionEventEntryConfig entry : EventEntries) {
        // While the event is off, no element is loaded to find out.
        if (IsEventEnabled && !CanBeSwallowed(entry.IdToCollect)) {
            Engine::Log::Warning(
                "The collection event's entry for \"{}\" doesn't count: {}", entry.IdToCollect, NoElement);
            // Leaving an entry out moves the later ones down, so indexes into the result can
            // differ from those in the source.
            continue;
        }
        // With a limit of 200, 500 becomes 200 and -1 becomes 0.
        entry.AmountOfItemsToSpawnPerLevel = std::clamp(entry.AmountOfItemsToSpawnPerLevel, 0, MostItemsPerLevel);
        // A negative reward becomes 0, but its step stays and still has to be climbed.
        for (CollectionEventRewardConfig& step : entry.Rewards)
            step.RewardAmount = std::max(step.RewardAmount, 0);
        playable.EventEntries.push_back(std::move(entry));
    }
    playable.IsEventEnabled = IsEventEnabled && !playable.EventEntries.empty();
    return playable;
}

const CollectionEventEntryConfig& CollectionEventConfig::Entry(int entryIndex) const
{
    // A negative index turns into a huge size_t, so at() throws for -1, the index before the event
    // starts, just as for one past the end.
    return EventEntries.at(static_cast<size_t>(entryIndex));
}

const CollectionEventRewardConfig& CollectionEventConfig::Step(int entryIndex, int rewardIndex) const
{
    return Entry(entryIndex).Rewards.at(static_cast<size_t>(rewardIndex));
}

bool CollectionEventConfig::HasStep(int entryIndex, int rewardIndex) const
{
    // cmp_less compares by value, where a plain "<" would turn a negative int into a large
    // unsigned number. The entry index must be checked before Entry is called, which throws for a
    // bad one.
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
    // "a" is the number of items for a level here, but the amount to collect inside a step. The
    // keys belong to the configuration's format: a field can be renamed freely, its key can't.
    type.Json<&CollectionEventEntryConfig::IdToCollect>("id")
        .Json<&CollectionEventEntryConfig::DurationInHours>("d")
        .Json<&CollectionEventEntryConfig::AmountOfItemsToSpawnPerLevel>("a")
        .Json<&CollectionEventEntryConfig::Rewards>("r");
}

void CollectionEventConfig::Describe(TypeDescription<CollectionEventConfig>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"CollectionEvent"})
        .Attribute(KorvaneModules::Configuration::MendingAttribute(&Mend))
        .Json<&CollectionEventConfig::IsEventEnabled>("e")
        .Json<&CollectionEventConfig::UnlockLevel>("ul")
        .Json<&CollectionEventConfig::EventEntries>("br");
}

} // namespace Client
