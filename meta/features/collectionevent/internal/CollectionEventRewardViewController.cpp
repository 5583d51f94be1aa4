/*
 * Plays the flight of one reward and then raises the counter that shows its item. Initialize has
 * to come first, since ShowUntilResolved works on the step, view and widget stored there.
 */
#include "meta/features/collectionevent/internal/CollectionEventRewardViewController.h"

#include "economy/items/Items.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "meta/features/collectionevent/internal/CollectionEventPanel.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RewardAnimationUtility.h"

#include <algorithm>
#include <limits>

namespace Client {

namespace {

RewardAnimationPositionId DestinationOf(const std::string& itemId)
{
    if (itemId == Quarlow::Items::COINS)
        return RewardAnimationPositionId::Coins;
    return itemId == Quarlow::Items::LIVES ? RewardAnimationPositionId::Lives : RewardAnimationPositionId::PlayButton;
}

} // namespace

void CollectionEventRewardViewController::Initialize(
    CollectionEventRewardConfig step, Handle<MainFlow::MainView> view, Handle<Quarlow::InventoryShopWidget> counter)
{
    reward = std::move(step);
    mainView = view;
    widget = counter;
}

Fibers::Routine CollectionEventRewardViewController::ShowUntilResolved()
{
    if (!mainView)
        co_return;
    const Handle<CollectionEventPanel> panel = mainView->ViewObject().Find<CollectionEventPanel>();
    // Without a panel the flight starts from the view's own position.
    const Vector3 start = (panel ? panel->RewardRoot() : mainView->GetTransform()).Position();
    co_yield RewardAnimationUtility::AnimateGenericReward(
        reward.ItemId, start, mainView, DestinationOf(reward.ItemId), 1);

    // Asked only after the flight, during which the widget may have gone.
    if (widget) {
        // Added in 64 bits and capped, so that the counter can't wrap: 2147483000 + 1000 makes
        // 2147484000, and 2147483647 is shown.
        const int64_t raised = int64_t(widget->AmountDisplayed()) + reward.RewardAmount;
        widget->SetAmount(static_cast<int32_t>(std::min<int64_t>(raised, std::numeric_limits<int32_t>::max())));
    }
}

} // namespace Client
