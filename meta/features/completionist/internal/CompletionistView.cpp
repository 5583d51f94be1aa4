/*
 * Shows the completionist's main screen: overall progress, the replay button and the list of
 * rewards. Initialize stores the feature and the inventory, then draws both parts from them. The
 * view decides nothing itself: presses on info, replay and claim go out as events, and closing
 * sets a flag. After a claim the owner calls UpdateRewardList, which reads the track again and
 * lets the rows slide into place.
 */
#include "meta/features/completionist/internal/CompletionistView.h"

#include "assets/localization/L.h"
#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"
#include "fibers/FiberAnimation.h"
#include "meta/features/RewardListLayout.h"
#include "meta/features/completionist/ICompletionist.h"
#include "meta/features/completionist/internal/CompletionistRewardEntry.h"
#include "presentation/elements/UIList.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client {

namespace {

constexpr float RowMoveDuration = 0.35f; // seconds
constexpr Engine::Color NothingToReplayTint = {0.6f, 0.6f, 0.6f, 1.0f};

} // namespace

void CompletionistView::Initialize(
    Ref<ICompletionist> feature, Ref<KorvaneModules::InventoryItems::IInventory> playerInventory)
{
    // Both fields must be set before ShowProgress and ShowRewards, which read them.
    completionist = std::move(feature);
    inventory = std::move(playerInventory);
    title->SetText(L::Get(eventName));
    closeButton->AddListener([this] { isDone = true; });
    infoButton->AddListener([this] { infoButtonPressed.Raise(); });
    ShowProgress();
    ShowRewards();
}

void CompletionistView::Start()
{
    FitRewardList(rewardRect, topRect, viewRect);
}

void CompletionistView::ShowProgress()
{
    // The label takes the whole number and the slider a fraction: 42 gives "42%" and 0.42.
    const int percent = std::clamp(completionist->GetOverallCompletionPercent(), 0, 100);
    progressLabel->SetText(fmt::format("{}%", percent));
    slider->SetValue(static_cast<float>(percent) / 100.0f);
    progressInfoLabel->SetText(L::Format(
        "You have fully cleared {0}% of the levels! \nReplay levels to clear previous beaten levels.", percent));

    const bool canReplay = completionist->HasReplayableLevels();
    // The button and its background are optional in the description below, so either may be
    // absent.
    if (replayButton)
        replayButton->isInteractable = canReplay;
    if (replayButtonBackground)
        replayButtonBackground->SetColor(canReplay ? Engine::Color::White : NothingToReplayTint);
}

void CompletionistView::UpdateRewardList()
{
    // It is not reset here, so rows bound from now on are animated, while the first showing of the
    // list stays still.
    hasClaimed = true;
    ShowRewards();
}

void CompletionistView::ShowRewards()
{
    const std::vector<CompletionistEventReward> rewards = completionist->GetVisibleRewards();
    // The note takes the place of the rows when the track is empty.
    noRewardsNote->SetActive(rewards.empty());
    UIList& list = *GetSceneObject().FindBelow<UIList>();
    list.SetDataSource(rewards);
    list.SetBindMethod<CompletionistEventReward>(
        [this](
            int index, Engine::UiRect& row, const CompletionistEventReward& reward) { BindRow(index, row, reward); });
}

void CompletionistView::BindRow(int index, Engine::UiRect& row, const CompletionistEventReward& reward)
{
    CompletionistRewardEntry& entry = *row.GetSceneObject().Find<CompletionistRewardEntry>();
    const int price = reward.AmountToCollectForReward;
    // Only the first row is open; later ones are locked until they move up. The count is capped at
    // the price, so 8 tokens against a price of 5 show as "5/5" and not "8/5".
    entry.Initialize(reward, index > 0, std::min(price, inventory->GetAmount(Quarlow::Items::COMPLETIONIST)), price);
    if (index == 0) {
        // Only the row that can be claimed is listened to. Binding the first row again replaces
        // the subscription held from before.
        firstRowClaimed = entry.OnRewardTriedClaimed().Subscribe(
            [this](const CompletionistRewardEntry& claimed) { rewardButtonPressed.Raise(claimed.Reward()); });
    }
    if (hasClaimed) {
        // The row starts one row height below its place and moves up to it, as if the claimed row
        // above had just left.
        const Vector3 place = row.LocalPosition();
        rowMoves.Run(FiberAnimation::MoveLocalTransform(row, place - Vector3::Up * row.Size().y, place,
                         Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f), RowMoveDuration),
            /*stepOnce=*/true);
    }
}

void CompletionistView::ReplayButtonPressed()
{
    // The feature is null until Initialize has run, and a press before that is dropped.
    if (completionist)
        replayButtonPressed.Raise();
}

void CompletionistView::Describe(TypeDescription<CompletionistView>& type)
{
    using Self = CompletionistView;
    // Fields marked Optional are the ones ShowProgress checks for null; the others are used
    // without a check.
    type.Is<CanvasView>()
        .Stored<&Self::closeButton>("closeButton")
        .Stored<&Self::infoButton>("infoButton")
        .Stored<&Self::title>("title")
        .Stored<&Self::rewardRect>("rewardRect")
        .Stored<&Self::topRect>("topRect")
        .Stored<&Self::viewRect>("viewRect")
        .Stored<&Self::rewardPivot>("rewardPivot")
        .Stored<&Self::slider>("slider")
        .Stored<&Self::progressLabel>("progressLabel")
        .Stored<&Self::progressInfoLabel>("progressInfoLabel")
        .Stored<&Self::replayButton>("replayButton", Engine::Optional)
        .Stored<&Self::replayButtonBackground>("replayButtonBackground", Engine::Optional)
        .Stored<&Self::noRewardsNote>("noRewardsNote")
        .Stored<&Self::eventName>("eventName", KorvaneModules::Localization::LocalizedStringFieldAttribute())
        .Operation<&Self::ReplayButtonPressed>("ReplayButtonPressed");
}

} // namespace Client
