/*
 * Tells from the camera of a view's canvas whether the view is the hindmost, and describes the
 * settings stored with it.
 */
#include "presentation/screens/CanvasView.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"

namespace KorvaneModules::CanvasViewPresentation {

bool CanvasView::IsHindmost() const
{
    // The canvas can be relied on because Describe requires one. Without a camera the answer is
    // false.
    const Engine::Handle<Engine::Camera>& camera = GetSceneObject().Find<Engine::Canvas>()->camera;
    return camera && camera->kind != Engine::CameraKind::Overlay;
}

void CanvasView::Describe(TypeDescription<CanvasView>& type)
{
    type.Is<Component, IView>()
        .Requires<Engine::Canvas>()
        .Stored<&CanvasView::onTop>("onTop")
        .Stored<&CanvasView::takesPressesAtOnce>("takesPressesAtOnce");
}

} // namespace KorvaneModules::CanvasViewPresentation
