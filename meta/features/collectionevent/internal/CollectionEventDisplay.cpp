/*
 * Shows the running entry of the event: progress on the current step, its reward, the special item
 * and the time left. ShowStoredState fills everything and remembers the entry and its start. From
 * then on Update only rewrites the time, at intervals that RefreshTimeLeft picks anew each time.
 */
#include "meta/features/collectionevent/internal/CollectionEventDisplay.h"

#include "assets/localization/L.h"
#include "engine/core/Clock.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRect.h"
#include "level/world/HoleObjectsDatabase.h"
#include "meta/features/collectionevent/SpecialItemPicture.h"
#include "meta/levelflow/InventoryIcons.h"

#include <chrono>
#include <fmt/format.h>

namespace Client {

// Call it only once the event has started: before that the indexes are -1, and both
// GetAmountToCollectForNextReward and Step throw.
void CollectionEventDisplay::ShowStoredState(const CollectionEventConfig& configuration,
    const Progression::ICollectionEventProgression& progression, const ICollectionEventInfo& info)
{
    const int entryIndex = progression.CurrentEventEntryIndex();
    slider->SetValue(
        WriteProgress(progression.CurrentAmountCollected(), progression.GetAmountToCollectForNextReward()));
    SetRewardIcon(configuration.Step(entryIndex, progression.CurrentRewardIndex()).ItemId);
    SetThumbnailIcon(info.ElementPrefabId());
    // A copy, so Update can go on counting without the configuration at hand.
    runningEntry = configuration.Entry(entryIndex);
    startTime = progression.CurrentEventStartTime();
    // Needs the entry and the start time set just above.
    RefreshTimeLeft();
}

// Writes the label and returns the filled share for the slider: 3 of 12 gives "3/12" and 0.25. The
// casts matter, as dividing the ints would give 0. The amount needed mustn't be 0.
float CollectionEventDisplay::WriteProgress(int amount, int needed) const
{
    progressLabel->SetText(fmt::format("{}/{}", amount, needed));
    return static_cast<float>(amount) / static_cast<float>(needed);
}

void CollectionEventDisplay::SetThumbnailIcon(const std::string& elementId)
{
    // Rendering a picture is costly next to comparing an id, so it is taken again only when the
    // element changes.
    if (elementId == shownElementId)
        return;
    shownElementId = elementId;
    elementIcon->SetTexture(TakeSpecialItemPicture(*objectsDatabase, elementId));
}

void CollectionEventDisplay::SetRewardIcon(const std::string& itemId)
{
    // Without an icon for the item, the one shown before stays.
    if (const auto icon = Icons::InventoryIcons::LoadIcon(itemId))
        rewardIcon->SetSprite(icon);
}

void CollectionEventDisplay::Update()
{
    // Until ShowStoredState has set an entry there is nothing to count, and RefreshTimeLeft would
    // read an empty optional.
    if (runningEntry && secondsUntilRefresh <= 0.0f)
        RefreshTimeLeft();
    else
        secondsUntilRefresh -= Engine::Clock::FrameTime();
}

void CollectionEventDisplay::Paused(bool)
{
    // Makes the next Update write the time at once instead of waiting out up to a minute.
    secondsUntilRefresh = 0.0f; // Who comes back may have been away for days.
}

void CollectionEventDisplay::RefreshTimeLeft()
{
    using namespace std::chrono_literals;
    // Fractions of a second are cut off. SecondsLeft doesn't go below 0, so an entry that is over
    // reads "0m 0s".
    const std::chrono::seconds left(static_cast<int64_t>(runningEntry->SecondsLeft(startTime)));
    if (left >= 24h) {
        // Dividing two durations gives a plain number: 90,000 seconds read "1d 1h", and exactly 24
        // hours "1d 0h".
        timeLeftLabel->SetText(L::Format("{0}d {1}h", left / 24h, left % 24h / 1h));
        secondsUntilRefresh = 60.0f;
    } else if (left >= 1h) {
        // 5,400 seconds read "1h 30m". The smaller the last unit shown, the sooner the next
        // refresh, so the label doesn't lag by more than about one unit.
        timeLeftLabel->SetText(L::Format("{0}h {1}m", left / 1h, left % 1h / 1min));
        secondsUntilRefresh = 30.0f;
    } else {
        timeLeftLabel->SetText(L::Format("{0}m {1}s", left / 1min, left % 1min / 1s));
        secondsUntilRefresh = 1.0f;
    }
}

void CollectionEventDisplay::Describe(TypeDescription<CollectionEventDisplay>& type)
{
    // Only the references to other objects are stored. The entry, its start and the countdown are
    // set while running.
    type.Is<Component>()
        .Stored<&CollectionEventDisplay::panel>("panel")
        .Stored<&CollectionEventDisplay::slider>("slider")
        .Stored<&CollectionEventDisplay::elementIcon>("elementIcon")
        .Stored<&CollectionEventDisplay::objectsDatabase>("objectsDatabase")
        .Stored<&CollectionEventDisplay::timeLeftLabel>("timeLeftLabel")
        .Stored<&CollectionEventDisplay::progressLabel>("progressLabel")
        .Stored<&CollectionEventDisplay::rewardIcon>("rewardIcon");
}

} // namespace Client
