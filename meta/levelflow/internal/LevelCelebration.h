/*
 * Declares the view for a completed level and the controller that shows it until the player goes
 * on.
 */
#pragma once

#include "meta/levelflow/LevelCompletedViewController.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class MainLevelCompletedView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<TextLabel> rewardAmountLabel;
    Handle<Button> continueButton;
    Ref<SoundEffectAsset> soundEffect;

    static void Describe(TypeDescription<MainLevelCompletedView>& type);
};

class LevelCelebration final : public LevelCompletedViewController {
public:
    LevelCelebration(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    // Just the figure on the screen: this class adds no coins to an inventory. The routine reads
    // it once, before the view is shown, so a later call doesn't change the label.
    void SetVisualCoinRewardAmount(int amount) override { coinRewardAmount = amount; }
    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    int coinRewardAmount = 0;
};

} // namespace Client::ViewControllers
