/*
 * Shows a fresh copy of the info template and keeps the routine going until the player closes it.
 * The view is owned by the routine's own frame, so it lives exactly as long as the routine does.
 */
#include "meta/features/collectionevent/internal/CollectionEventInfoViewController.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "meta/features/collectionevent/internal/CollectionEventInfoView.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

namespace Client {

using KorvaneModules::CanvasViewPresentation::CanvasView;

CollectionEventInfoViewController::CollectionEventInfoViewController(
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine CollectionEventInfoViewController::ShowUntilResolved()
{
    ViewControllers::OwnedView<CanvasView> view(viewPresenter,
        Engine::Scene::Copy(Engine::Resources::Load<CanvasView>("CollectionEvent/CollectionEventInfoView")));
    const Handle<CollectionEventInfoView> info = view->ViewObject().Find<CollectionEventInfoView>();
    co_yield view.Show();
    // Yielding once a frame lets the game run on meanwhile; the click sets the flag between two
    // steps, and the loop sees it at the next one.
    while (!info->IsDone())
        co_yield Fibers::NextFrame;
    co_yield view.Hide();
}

} // namespace Client
