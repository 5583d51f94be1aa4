/*
 * Replays rewards that the inventory already holds. The counters are first lowered by what is
 * queued; when the screens change, the queue is turned into animations that run one after another,
 * and then the counters are set to the owned amounts. The destructor sets them too, so a playback
 * that is cut off doesn't leave them low. The inventory itself is only read.
 */
#include "meta/mainflow/internal/RewardPlayback.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "fibers/FiberHelper.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"
#include "meta/features/collectionevent/ICollectionEventVisualReminderHandler.h"
#include "meta/features/completionist/CompletionistVisualReminder.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RewardAnimationUtility.h"
#include "meta/mainflow/RewardAnimator.h"
#include "meta/mainflow/VisualReminders.h"
#include "presentation/screens/Screens.h"

#include <algorithm>

namespace Client::MainFlow {

using Fibers::Routine;

// Keeps a reference to the services, which must outlive it. The subscription is the last member,
// so the widgets and the fiber that its callback uses are constructed before it.
RewardPlayback::RewardPlayback(const MainScreenServices& services, MainView& view)
    : services(services)
    , view(view)
    , screenChanged(services.screens->Changed().Subscribe([this](const auto&) { OnChanged(); }))
{
    for (const auto& widget : view.ViewObject().FindAllBelow<Quarlow::InventoryShopWidget>())
        widgets.TryAdd(widget->InventoryId(), widget);
    LowerWidgets();
    if (const auto oldest = services.visualReminders->GetReminder<CollectionEventVisualReminder>())
        services.collectionEventVisualReminderHandler->Initialize(*oldest, view);
}

RewardPlayback::~RewardPlayback()
{
    // Stops first, so that no animation changes a counter after the final amounts are set. The
    // routine also uses this object's members and mustn't outlive them.
    fiber.Terminate();
    ShowWhatIsOwned();
}

void RewardPlayback::LowerWidgets() const
{
    for (const Ref<IVisualReminder>& reminder : services.visualReminders->IterateReminders()) {
        for (const VisualReminderReward& reward : reminder->Rewards()) {
            // Several rewards of one item add up: a counter at 120 with 50 and 30 queued goes to
            // 70, then 40. One at 20 with 50 queued stops at 0. Items without a counter are
            // skipped.
            if (const auto* const widget = widgets.Find(reward.ItemId))
                (*widget)->SetAmount(std::max((*widget)->AmountDisplayed() - reward.Amount, 0));
        }
    }
}

void RewardPlayback::OnChanged()
{
    // Only the first change counts; a later one would start the playback again.
    screenChanged.Cancel();
    // All reminders are claimed before the first animation runs, so those cut off aren't shown on
    // the next visit. What is left in the queue is of a kind that `ClaimAnimations` doesn't know.
    std::vector<Routine> animations = ClaimAnimations();
    if (services.visualReminders->HasAny())
        Engine::Log::Error("Not all visual reminders were handled!");
    fiber.Start(Play(std::move(animations)));
}

std::vector<Routine> RewardPlayback::ClaimAnimations() const
{
    VisualReminders& reminders = *services.visualReminders;
    std::vector<Routine> animations;

    const Handle<RewardAnimator> animator = view->ViewObject().Find<RewardAnimator>();
    // Takes the first reward only, so a won level's reminder must have at least one.
    for (Ref<Quarlow::LevelCompletedVisualReminder> won; reminders.ClaimNextReminder(won);)
        animations.push_back(animator->PlayCoinRewardAnimation(won->Rewards().front().Amount));

    for (Ref<CollectionEventVisualReminder> collected; reminders.ClaimNextReminder(collected);)
        animations.push_back(services.collectionEventVisualReminderHandler->Handle(collected, view, widgets));

    for (Ref<CompletionistVisualReminder> cleared; reminders.ClaimNextReminder(cleared);) {
        animations.push_back(RewardAnimationUtility::AnimateGenericReward(
            Quarlow::Items::COMPLETIONIST, Vector3::Zero, view, RewardAnimationPositionId::Completionist, 1));
    }

    return animations;
}

Routine RewardPlayback::Play(std::vector<Routine> animations) const
{
    co_yield FiberHelper::RunSerial(std::move(animations));
    ShowWhatIsOwned(); // Not every animation counts, and none knows of what was bought or spent meanwhile.
}

void RewardPlayback::ShowWhatIsOwned() const
{
    for (const auto& [item, widget] : widgets) {
        if (widget)
            widget->SetAmount(services.inventory->GetAmount(item));
    }
}

} // namespace Client::MainFlow
