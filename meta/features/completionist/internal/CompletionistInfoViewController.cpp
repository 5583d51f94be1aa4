/*
 * Shows the info screen and holds the calling fiber until the player closes it. The close button
 * only sets a flag on the view; the controller's routine looks at that flag once a frame, between
 * showing and hiding.
 */
#include "meta/features/completionist/internal/CompletionistInfoViewController.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/OwnedView.h"

namespace Client {

void CompletionistInfoView::Initialize()
{
    closeClicked = closeButton->Clicked().Subscribe([this] { isDone = true; });
}

void CompletionistInfoView::Describe(TypeDescription<CompletionistInfoView>& type)
{
    type.Is<Component>()
        .Stored<&CompletionistInfoView::closeButton>("closeButton")
        .InjectOnShown<&CompletionistInfoView::Initialize>();
}

CompletionistInfoViewController::CompletionistInfoViewController(
    Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
    : viewPresenter(std::move(viewPresenter))
{
}

Fibers::Routine CompletionistInfoViewController::ShowUntilResolved()
{
    using KorvaneModules::CanvasViewPresentation::CanvasView;

    // Each call makes its own copy of the view, so the flag of an earlier showing doesn't carry
    // over.
    ViewControllers::OwnedView<CanvasView> view(
        viewPresenter, Engine::Scene::Copy(Engine::Resources::Load<CanvasView>("Completionist/CompletionistInfoView")));
    const Handle<CompletionistInfoView> info = view->ViewObject().Find<CompletionistInfoView>();
    co_yield view.Show();
    // If the flag is already set when Show ends, the loop is skipped and the view hides at once.
    while (!info->IsDone())
        co_yield Fibers::NextFrame;
    co_yield view.Hide();
}

} // namespace Client
