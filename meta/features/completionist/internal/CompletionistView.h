#pragma once

#include "fibers/FiberRunner.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/completionist/CompletionistConfig.h"
#include "presentation/screens/CanvasView.h"

#include <string>

namespace Client {

/// How much of the game is cleared, the way to clear more, and the reward track in a `UIList`. It only shows and
/// reports.
class CompletionistView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<Engine::Button> closeButton;
    Handle<Engine::Button> infoButton;
    Handle<Engine::TextLabel> title;
    /// The list gets the height that `topRect` leaves of `viewRect`.
    Handle<Engine::UiRect> rewardRect;
    Handle<Engine::UiRect> topRect;
    Handle<Engine::UiRect> viewRect;
    /// Where claimed rewards rise.
    Handle<Transform> rewardPivot;
    Handle<Engine::Slider> slider;
    Handle<Engine::TextLabel> progressLabel;
    Handle<Engine::TextLabel> progressInfoLabel;
    /// Both may be none.
    Handle<Engine::Button> replayButton;
    Handle<Engine::Image> replayButtonBackground;
    /// Shown in place of an empty track.
    Handle<SceneObject> noRewardsNote;
    /// The source text of the title.
    std::string eventName;

    void Initialize(Ref<ICompletionist> feature, Ref<KorvaneModules::InventoryItems::IInventory> playerInventory);
    /// After a claim: its row goes, and the others move up.
    void UpdateRewardList();
    void ReplayButtonPressed();

    /// The close button was pressed.
    bool IsDone() const { return isDone; }
    Event<>& InfoButtonPressed() { return infoButtonPressed; }
    Event<>& OnReplayButtonPressed() { return replayButtonPressed; }
    Event<const CompletionistEventReward&>& RewardButtonPressed() { return rewardButtonPressed; }

    void Start() override;

    static void Describe(TypeDescription<CompletionistView>& type);

private:
    void ShowProgress();
    void ShowRewards();
    void BindRow(int index, Engine::UiRect& row, const CompletionistEventReward& reward);

    Ref<ICompletionist> completionist;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    bool isDone = false;
    bool hasClaimed = false;
    Event<> infoButtonPressed;
    Event<> replayButtonPressed;
    Event<const CompletionistEventReward&> rewardButtonPressed;
    Subscription firstRowClaimed;
    FiberRunner rowMoves;
};

} // namespace Client
