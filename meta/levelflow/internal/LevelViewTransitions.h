#pragma once

#include "engine/math/Curve.h"
#include "meta/levelflow/ILevelViewTransitions.h"
#include "meta/levelflow/internal/OwnedView.h"
#include "presentation/screens/CanvasView.h"

#include <memory>

namespace Client::ViewControllers {

class LevelTransitionView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    static constexpr const char* PATH = "Views/Levels/MainLevelTransitionView";

    /// Fills the screen and takes all touches.
    Handle<Image> cover;
    Handle<SceneObject> logoPivot;
    /// Seconds that the logo stays before it fades.
    float logoDuration = 0.5f;
    /// Seconds.
    float fadeDuration = 0.25f;
    /// How much of the cover is left, over the time of the fade from 0 to 1.
    Engine::Curve fadeCurve;

    /// From 1, all there, to 0, gone.
    void Cover(LevelTransition transition, float amount);

    static void Describe(TypeDescription<LevelTransitionView>& type);
};

class LevelViewTransitions final : public ILevelViewTransitions {
public:
    explicit LevelViewTransitions(Ref<IViewPresenter> viewPresenter);

    Fibers::Routine TransitionIn(LevelTransition transition) override;
    Fibers::Routine TransitionOut(LevelTransition transition) override;

private:
    void Cover(LevelTransition transition);

    const Ref<IViewPresenter> viewPresenter;
    std::unique_ptr<OwnedView<LevelTransitionView>> view; // while the screen is covered
};

} // namespace Client::ViewControllers
