/*
 * Shows a view by putting a camera layer for it on the stack, and hides it by taking that layer
 * away. `Show` and `Hide` build on the instant methods: the view is on the stack before its
 * entrance plays, and leaves it only after its exit has played. The map from views to layers ties
 * the methods together and holds one layer at most for each view.
 */
#include "presentation/screens/internal/CanvasViewPresenter.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/HastyPressGuard.h"
#include "fibers/Fiber.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/internal/CanvasViewLayer.h"

#include <limits>
#include <stdexcept>

namespace KorvaneModules::CanvasViewPresentation {

using namespace CameraStacking;
using Engine::HastyPressGuard;
using Fibers::Routine;

namespace {

Handle<IViewRevealAnimator> AnimatorOf(const Handle<ViewFramework::IView>& view)
{
    return view ? view->ViewObject().Find<IViewRevealAnimator>() : nullptr;
}

/// What is shown instantly may still pop up by a timeline of its own.
float SecondsToPopUp(const SceneObject& view)
{
    const Handle<Engine::TimelinePlayer> player = view.Find<Engine::TimelinePlayer>();
    // A timeline that doesn't start by itself adds no time.
    return player && player->playOnEnable ? player->Duration() : 0.0f;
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
    // A view that is shown again gets a new layer and so comes in front of others with its sort
    // order. `viewHidden` is not raised for this.
    if (layerByView.contains(view))
        RemoveLayer(view);

    const Ref<ICameraLayer> layer = layerFactory->CreateCameraLayerFromView(*view);
    layerByView[view] = layer;
    // The guard is there even if the view was authored without one: making the layer has added it.
    // So this can't move above the creation of the layer.
    view->ViewObject().Find<HastyPressGuard>()->Restart(SecondsToPopUp(view->ViewObject()));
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
    const Handle<IViewRevealAnimator> animator = AnimatorOf(view);
    if (Routine animation = animator ? animator->AnimateIn() : nullptr) {
        const Handle<HastyPressGuard> guard = view->ViewObject().Find<HastyPressGuard>();
        // Replaces the finite time set by `ShowInstantly`, since the length of the entrance isn't
        // known here.
        guard->Restart(std::numeric_limits<double>::infinity());
        co_yield Fibers::Fiber::OnExit([guard] { // Only now it begins to stand, however the routine ends.
            // The view may have been destroyed during its entrance, and the guard with it.
            if (guard)
                guard->Restart();
        });
        co_yield std::move(animation);
    }
}

Routine CanvasViewPresenter::Hide(Handle<IView> view)
{
    const Handle<IViewRevealAnimator> animator = AnimatorOf(view);
    if (Routine animation = animator ? animator->AnimateOut() : nullptr)
        co_yield std::move(animation);
    HideInstantly(view);
}

Ref<ICameraLayer> CanvasViewPresenter::FindLayer(Handle<IView> view) const
{
    const auto found = layerByView.find(view);
    // Throws instead of returning none, so `RemoveLayer` can use the result unchecked.
    if (found == layerByView.end())
        throw std::invalid_argument("The view is not shown: " + (view ? view->ViewObject().Name() : "(gone)"));
    return found->second;
}

void CanvasViewPresenter::RemoveLayer(const Handle<IView>& view)
{
    // The layer is looked up in the map, so the entry is erased last. Removal raises the stack's
    // event, at which the layer factory frees the view and destroys the camera.
    cameraStack->Remove(FindLayer(view));
    layerByView.erase(view);
}

} // namespace KorvaneModules::CanvasViewPresentation
