/*
 * Holds the booster buttons of the screen after a lost level, and the player's choice between
 * retrying and leaving. Either button stores its answer through `Answer`, which ends
 * `WaitForRetryResponse`; after that `Result` can be read.
 */
#pragma once

#include "meta/levelflow/LevelFailedViewController.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class MainLevelFailedView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public ILevelFailedView {
public:
    /// One for each booster that a level can begin with.
    std::vector<Handle<PreGameBoosterButton>> preGameBoosterButtons;
    Ref<SoundEffectAsset> clickSound;

    LevelFailedViewResult Result() const override { return result; }
    const std::vector<Handle<PreGameBoosterButton>>& PreGameBoosterButtons() const override
    {
        return preGameBoosterButtons;
    }
    Fibers::Routine WaitForRetryResponse() override;

    void OnRetryButtonClicked() { Answer(LevelFailedViewResult::Retry); }
    void OnExitClicked() { Answer(LevelFailedViewResult::Exit); }

    static void Describe(TypeDescription<MainLevelFailedView>& type);

private:
    void Answer(LevelFailedViewResult answer);

    // `None` means that there is no answer yet. An answer stays until the next wait begins.
    LevelFailedViewResult result = LevelFailedViewResult::None;
};

} // namespace Client::ViewControllers
