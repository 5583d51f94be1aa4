#pragma once

#include "meta/levelflow/LevelCompletedViewController.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class MainLevelCompletedView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    static constexpr const char* PATH = "Views/Levels/MainLevelCompletedView";

    Handle<TextLabel> rewardAmountLabel;
    Handle<Button> continueButton;
    Ref<SoundEffectAsset> soundEffect;

    static void Describe(TypeDescription<MainLevelCompletedView>& type);
};

class LevelCelebration final : public LevelCompletedViewController {
public:
    explicit LevelCelebration(Ref<IViewPresenter> viewPresenter);

    void SetVisualCoinRewardAmount(int amount) override { coinRewardAmount = amount; }
    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<IViewPresenter> viewPresenter;
    int coinRewardAmount = 0;
};

} // namespace Client::ViewControllers
