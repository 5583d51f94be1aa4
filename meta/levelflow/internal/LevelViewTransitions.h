/*
 * Declares the pair of transitions that cover and uncover the screen around a level.
 */
#pragma once

#include "meta/levelflow/LevelTransitionViewController.h"

namespace Client::ViewControllers {

class LevelViewTransitions final : public ILevelViewTransitions {
public:
    explicit LevelViewTransitions(Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory);

    Fibers::Routine TransitionIn(LevelTransition transition) override;
    Fibers::Routine TransitionOut(LevelTransition transition) override;

private:
    Fibers::Routine Run(LevelTransitionType type, LevelTransition transition);

    const Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    // Kept from TransitionIn() to TransitionOut(), so that the controller that covered the screen
    // also uncovers it. Null otherwise, and then the next call creates one.
    Ref<LevelTransitionViewController> transitionViewController; // while the screen is covered
};

} // namespace Client::ViewControllers
