/*
 * Runs the overview from showing to hiding as one routine, and nests the info view's routine
 * inside it. The overview's buttons only set flags, which the loop looks at once a frame. While
 * the info view is up the loop stands still, so a wish to close the overview is acted on after the
 * info view has resolved.
 */
#include "meta/features/collectionevent/internal/CollectionEventOverviewViewController.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "meta/features/collectionevent/internal/CollectionEventInfoViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewView.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

#include <utility>

namespace Client {

using KorvaneModules::CanvasViewPresentation::CanvasView;

CollectionEventOverviewViewController::CollectionEventOverviewViewController(
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter,
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory)
    : viewPresenter(std::move(viewPresenter))
    , viewControllerFactory(std::move(viewControllerFactory))
{
}

Fibers::Routine CollectionEventOverviewViewController::ShowUntilResolved()
{
    ViewControllers::OwnedView<CanvasView> view(viewPresenter,
        Engine::Scene::Copy(Engine::Resources::Load<CanvasView>("CollectionEvent/CollectionEventOverviewView")));
    const Handle<CollectionEventOverviewView> overview = view->ViewObject().Find<CollectionEventOverviewView>();
    bool isInfoWanted = false;
    // The callback cannot yield, so it leaves a note for the loop. It writes to a local of this
    // routine, which is declared before the subscription and therefore outlives it.
    const Subscription infoPressed = overview->InfoButtonPressed().Subscribe([&isInfoWanted] { isInfoWanted = true; });

    co_yield view.Show();
    while (!overview->IsDone()) {
        // Reads and clears the wish in one go before the info view opens; otherwise a single press
        // would open it again and again.
        if (std::exchange(isInfoWanted, false)) {
            const auto info = viewControllerFactory->CreateViewController<CollectionEventInfoViewController>();
            co_yield info->ShowUntilResolved();
        } else {
            co_yield Fibers::NextFrame;
        }
    }
    co_yield view.Hide();
}

} // namespace Client
