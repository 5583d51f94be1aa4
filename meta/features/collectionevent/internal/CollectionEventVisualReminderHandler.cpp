/*
 * Replays on the panel what a reminder tells: items fly from the play button to the panel's icon,
 * the bar fills, and a completed step lets its reward fly. The progress itself isn't changed here;
 * the reminder brings the numbers and the configuration the size of each step. Handle starts from
 * the previous place, walks step by step, and leaves the panel on the current place.
 */
#include "meta/features/collectionevent/internal/CollectionEventVisualReminderHandler.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/TextureImage.h"
#include "meta/features/collectionevent/CollectionEventVisualReminder.h"
#include "meta/features/collectionevent/internal/CollectionEventPanel.h"
#include "meta/features/collectionevent/internal/CollectionEventRewardViewController.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RewardAnimationUtility.h"

#include <algorithm>

namespace Client {

using Fibers::Routine;
using MainFlow::MainView;

CollectionEventVisualReminderHandler::CollectionEventVisualReminderHandler(
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
    Ref<CollectionEventConfig> configuration)
    : viewControllerFactory(std::move(viewControllerFactory))
    , configuration(std::move(configuration))
{
}

void CollectionEventVisualReminderHandler::Initialize(const CollectionEventVisualReminder& reminder, MainView& mainView)
{
    ShowPlace(*mainView.ViewObject().Find<CollectionEventPanel>(), reminder.PreviousAmountCollected,
        reminder.PreviousRewardIndex, reminder.PreviousEventEntryIndex);
}

Routine CollectionEventVisualReminderHandler::Handle(
    Ref<CollectionEventVisualReminder> reminder, Engine::Handle<MainView> mainView, WidgetsByItem widgets)
{
    if (!mainView)
        co_return;
    SceneObject& view = mainView->ViewObject();
    const auto playButton = RewardAnimationUtility::FindPosition(view, RewardAnimationPositionId::PlayButton);
    if (!playButton) {
        Engine::Log::Error("No RewardAnimationPosition with id PlayButton found in MainView.");
        co_return;
    }

    Initialize(*reminder, *mainView);
    const Engine::Handle<CollectionEventPanel> panel = view.Find<CollectionEventPanel>();
    const Engine::Handle<SceneObject> image = RewardAnimationUtility::CreateImage(view, panel->ElementIcon().texture);
    image->SetActive(false); // Only its copies are seen.
    // Set up before the first flight, so that leaving the routine later on removes the image and
    // shows the final place. The panel is checked, as it may have gone with its view.
    co_yield Fibers::Fiber::OnExit([this, reminder, panel, image] {
        Engine::Scene::Destroy(image);
        if (panel) {
            ShowPlace(*panel, reminder->CurrentAmountCollected, reminder->CurrentRewardIndex,
                reminder->CurrentEventEntryIndex);
        }
    });

    const int entryIndex = reminder->PreviousEventEntryIndex;
    int rewardIndex = reminder->PreviousRewardIndex;
    int amount = reminder->PreviousAmountCollected;
    // With 3 collected, steps of 5 and 10, and 9 new items, the first round takes min(5 - 3, 9) =
    // 2 and gives the reward; the second starts at 0, takes the other 7 and gives none. The entry
    // stays the same throughout: if another has begun, only the exit handler shows it.
    for (int left = reminder->TotalAmountCollected; left > 0 && panel; amount = 0, ++rewardIndex) {
        ShowPlace(*panel, amount, rewardIndex, entryIndex);
        const CollectionEventRewardConfig& step = configuration->Step(entryIndex, rewardIndex);
        const int items = std::min(step.AmountToCollectForReward - amount, left);
        left -= items;

        // The captured amount is the one before this round: from 3, item 0 shows 4 and item 1
        // shows 5.
        co_yield RewardAnimationUtility::AnimateReward(playButton->GetTransform().Position(),
            panel->ElementIcon().GetTransform().Position(), image, items, [=](int item) {
                panel->PlayItemArrivedAnimation();
                panel->ShowProgress(amount + item + 1, rewardIndex, entryIndex);
            });
        // The reward waits until the bar has come to rest. The panel is checked again after each
        // frame.
        while (panel && panel->IsBarAnimating())
            co_yield Fibers::NextFrame;
        if (amount + items == step.AmountToCollectForReward)
            co_yield ShowReward(step, mainView, widgets);
    }
}

void CollectionEventVisualReminderHandler::ShowPlace(
    CollectionEventPanel& panel, int amount, int rewardIndex, int entryIndex) const
{
    panel.ShowProgressInstantly(amount, rewardIndex, entryIndex);
    panel.SetThumbnailIcon(configuration->Entry(entryIndex).IdToCollect);
    panel.SetRewardIcon(configuration->Step(entryIndex, rewardIndex).ItemId);
}

// The step is taken by value, so the coroutine keeps its own copy across each co_yield.
Routine CollectionEventVisualReminderHandler::ShowReward(
    CollectionEventRewardConfig step, Engine::Handle<MainView> mainView, WidgetsByItem widgets) const
{
    // An item without a widget still gets its flight, but no counter is raised.
    const auto* const widget = widgets.Find(step.ItemId);
    const auto reward = viewControllerFactory->CreateViewController<CollectionEventRewardViewController>();
    reward->Initialize(step, mainView, widget ? *widget : nullptr);
    co_yield reward->ShowUntilResolved();
}

} // namespace Client
