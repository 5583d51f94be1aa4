/*
 * Declares the canvas view that celebrates a completed level through a single routine. Its public
 * fields are the parts that the routine plays and fills, and Describe makes them known to the type
 * system.
 */
#pragma once

#include "meta/levelflow/LevelCompletedViewController.h"
#include "presentation/screens/CanvasView.h"

namespace Engine {
class TimelinePlayer;
}

namespace Client::ViewControllers {

class MainLevelCompletedView final : public KorvaneModules::CanvasViewPresentation::CanvasView,
                                     public ILevelCompletedView {
public:
    /// The view stays as long as this plays.
    Handle<Engine::TimelinePlayer> director;
    Ref<SoundEffectAsset> soundEffect;
    // Gets the reward as L::FormatNumber writes it.
    Handle<TextLabel> rewardAmountLabel;

    Fibers::Routine WaitForVisualCelebration(int reward) override;

    static void Describe(TypeDescription<MainLevelCompletedView>& type);
};

} // namespace Client::ViewControllers
