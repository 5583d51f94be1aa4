#pragma once

#include "engine/math/Curve.h"
#include "meta/levelflow/ILevelTransitionView.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/CanvasView.h"

namespace Engine {
class TimelinePlayer;
}

namespace Client::ViewControllers {

/// Both covers fill the screen and take all touches. With nothing behind them they don't fade.
class LevelTransitionView final : public KorvaneModules::CanvasViewPresentation::CanvasView,
                                  public ILevelTransitionView {
public:
    Handle<SceneObject> logoPivot;
    /// Takes the logo away when it has had its time; none: it goes at once.
    Handle<Engine::TimelinePlayer> logoLeaving;
    /// Keeps its authored colour.
    Handle<Image> fadeToBlackImage;
    /// How much of it is left, over the time of the fade from 0 to 1.
    Engine::Curve fadeCurve;
    /// Seconds.
    float fadeDuration = 0.25f;

    Fibers::Routine TransitionIn(LevelTransition transition) override;
    Fibers::Routine TransitionOut(LevelTransition transition) override;

    static void Describe(TypeDescription<LevelTransitionView>& type);

private:
    void Cover(LevelTransition transition);
    Fibers::Routine FadeAway();
    void SetOpacity(float opacity);
};

} // namespace Client::ViewControllers
