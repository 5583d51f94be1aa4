/*
 * Runs both halves of a transition through one controller, which is created when first needed and
 * let go when the cover is taken away. Both public methods lead to Run(), which differs just in
 * the type it is given.
 */
#include "meta/levelflow/internal/LevelViewTransitions.h"

namespace Client::ViewControllers {

using Fibers::Routine;

LevelViewTransitions::LevelViewTransitions(
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory)
    : viewControllerFactory(std::move(viewControllerFactory))
{
}

Routine LevelViewTransitions::TransitionIn(LevelTransition transition)
{
    return Run(LevelTransitionType::In, transition);
}

Routine LevelViewTransitions::TransitionOut(LevelTransition transition)
{
    return Run(LevelTransitionType::Out, transition);
}

Routine LevelViewTransitions::Run(LevelTransitionType type, LevelTransition transition)
{
    if (!transitionViewController)
        transitionViewController = viewControllerFactory->CreateViewController<LevelTransitionViewController>();
    // This local reference keeps the controller alive until its routine ends. The member is
    // cleared before the wait, so a TransitionIn() that starts meanwhile gets a controller of its
    // own.
    const Ref<LevelTransitionViewController> controller = transitionViewController;
    if (type == LevelTransitionType::Out)
        transitionViewController = nullptr;
    controller->SetupNextTransition(type, transition);
    co_yield controller->ShowUntilResolved();
}

} // namespace Client::ViewControllers
