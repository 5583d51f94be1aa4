#include "presentation/screens/internal/CanvasViewPresenter.h"

#include "engine/scene/SceneObject.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/internal/CanvasViewLayer.h"

#include <stdexcept>

namespace KorvaneModules::CanvasViewPresentation {

using namespace CameraStacking;
using Fibers::Routine;

namespace {

Handle<IViewRevealAnimator> AnimatorOf(const Handle<ViewFramework::IView>& view)
{
    return view ? view->ViewObject().Find<IViewRevealAnimator>() : nullptr;
}

} // namespace

CanvasViewPresenter::CanvasViewPresenter(Ref<ICameraStack> cameraStack, Ref<CanvasViewLayerFactory> layerFactory)
    : cameraStack(std::move(cameraStack))
    , layerFactory(std::move(layerFactory))
{
}

void CanvasViewPresenter::ShowInstantly(Handle<IView> view)
{
    if (!view)
        throw std::invalid_argument("The view to show doesn't exist");
    if (layerByView.contains(view))
        RemoveLayer(view);

    const Ref<ICameraLayer> layer = layerFactory->CreateCameraLayerFromView(*view);
    layerByView[view] = layer;
    cameraStack->Add(layer);
    viewShown.Raise(view);
}

void CanvasViewPresenter::HideInstantly(Handle<IView> view)
{
    RemoveLayer(view);
    viewHidden.Raise(view);
}

Routine CanvasViewPresenter::Show(Handle<IView> view)
{
    ShowInstantly(view);
    if (const Handle<IViewRevealAnimator> animator = AnimatorOf(view))
        co_yield animator->AnimateIn();
}

Routine CanvasViewPresenter::Hide(Handle<IView> view)
{
    if (const Handle<IViewRevealAnimator> animator = AnimatorOf(view))
        co_yield animator->AnimateOut();
    HideInstantly(view);
}

Ref<ICameraLayer> CanvasViewPresenter::FindLayer(Handle<IView> view) const
{
    const auto found = layerByView.find(view);
    if (found == layerByView.end())
        throw std::invalid_argument("The view is not shown: " + (view ? view->ViewObject().Name() : "(gone)"));
    return found->second;
}

void CanvasViewPresenter::RemoveLayer(const Handle<IView>& view)
{
    cameraStack->Remove(FindLayer(view));
    layerByView.erase(view);
}

} // namespace KorvaneModules::CanvasViewPresentation
