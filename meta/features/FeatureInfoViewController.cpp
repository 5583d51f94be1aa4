/*
 * Runs the life of an explaining view as one routine: copy the template, show it, wait for the
 * close button, hide it.
 */
#include "meta/features/FeatureInfoViewController.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "meta/features/FeatureInfoView.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

namespace Client {

using KorvaneModules::CanvasViewPresentation::CanvasView;

FeatureInfoViewController::FeatureInfoViewController(
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter, std::string path)
    : viewPresenter(std::move(viewPresenter))
    , path(std::move(path))
{
}

Fibers::Routine FeatureInfoViewController::ShowUntilResolved()
{
    ViewControllers::OwnedView<CanvasView> view(
        viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<CanvasView>(path)));
    // The template must have a FeatureInfoView here, since the loop below asks it every frame.
    const Handle<FeatureInfoView> info = view->ViewObject().Find<FeatureInfoView>();
    // Set before Show, so that it holds from the start.
    view->takesPressesAtOnce = isAskedFor;
    co_yield view.Show();
    // If it was closed while still being shown, this ends at once.
    while (!info->IsDone())
        co_yield Fibers::NextFrame;
    co_yield view.Hide();
}

} // namespace Client
