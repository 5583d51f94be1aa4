/*
 * Puts a view under a new root, next to a camera that draws only the view's scene layer. The
 * factory chooses the index of that scene layer and listens to the camera stack. When a layer is
 * removed there, the factory destroys its root and gives the index free, so taking a layer off the
 * stack is what ends it.
 */
#include "presentation/screens/internal/CanvasViewLayer.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HastyPressGuard.h"
#include "engine/ui/HitTester.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/CanvasViewSettings.h"

namespace KorvaneModules::CanvasViewPresentation {

using namespace CameraStacking;
using Engine::Scene;

namespace {

/// How far before and behind its canvas a view may have things, in canvas units.
constexpr float ViewDepth = 100.0f;

template <class T> T& FindOrAdd(SceneObject& object)
{
    const Handle<T> found = object.Find<T>();
    return found ? *found : object.AddComponent<T>();
}

// Compares with a newly made canvas, so it follows the engine's defaults. A canvas authored with
// just those values counts as having no scale of its own and gets the resolution from the
// settings.
bool HasScaleOfItsOwn(const Engine::Canvas& canvas)
{
    const Engine::Canvas plain;
    return canvas.referenceSize != plain.referenceSize || canvas.matchHeight != plain.matchHeight;
}

} // namespace

CanvasViewLayer::CanvasViewLayer(ViewFramework::IView& view, int cullingIndex)
    : view(view)
    , cullingIndex(cullingIndex)
{
    SceneObject& object = view.ViewObject();
    root = Scene::Create("Layer (" + object.Name() + ")");

    camera = Scene::Create("Camera (" + object.Name() + ")", root.Get()).AddComponent<Engine::Camera>();
    camera->orthographic = true;
    // The canvas stands at distance 0 from the camera, so the near plane has to be negative for
    // things in front of the canvas to be drawn.
    camera->nearPlane = -ViewDepth;
    camera->farPlane = ViewDepth;
    // One bit for each scene layer: index 5 gives the mask 32.
    camera->layerMask = 1u << cullingIndex;

    object.SetParent(root.Get(), Engine::Keep::LocalPlacement);
    object.SetLayerOfSubtree(cullingIndex);
    auto& canvas = FindOrAdd<Engine::Canvas>(object);
    canvas.camera = camera;
    canvas.planeDistance = 0.0f;
    if (!HasScaleOfItsOwn(canvas))
        canvas.referenceSize = CanvasViewSettings::Resolution();
    FindOrAdd<Engine::HitTester>(object);
    auto& guard = FindOrAdd<Engine::HastyPressGuard>(object);

    // A view without this component keeps its guard as it is and the default sort order.
    if (const Handle<CanvasView> canvasView = object.Find<CanvasView>()) {
        guard.SetEnabled(!canvasView->takesPressesAtOnce);
        if (canvasView->onTop)
            sortOrder = TOPMOST_SORT_ORDER;
    }
}

void CanvasViewLayer::Destroy()
{
    // The view is taken out from under the root first, or it would be destroyed along with it.
    if (view)
        view->ViewObject().SetParent(nullptr);
    Scene::Destroy(root);
}

CanvasViewLayerFactory::CanvasViewLayerFactory(ICameraStack& cameraStack, int startingCullingIndex)
    : startingCullingIndex(startingCullingIndex)
    , stackChanged(
          cameraStack.Changed().Subscribe([this](const CameraStackChangeDetails& change) { OnStackChanged(change); }))
{
}

Ref<ICameraLayer> CanvasViewLayerFactory::CreateCameraLayerFromView(ViewFramework::IView& view)
{
    // When all are taken, views share the last one. Each canvas is still drawn through its own camera only.
    int index = startingCullingIndex;
    // Takes the lowest free index from the start on: starting at 8, with 8 and 9 in use, it is 10.
    while (index < SceneObject::LayerCount - 1 && usedIndices.contains(index))
        ++index;
    usedIndices.insert(index);
    return MakeRef<CanvasViewLayer>(view, index);
}

void CanvasViewLayerFactory::OnStackChanged(const CameraStackChangeDetails& change)
{
    if (change.reason != CameraStackChangeDetails::Reason::RemovedLayer)
        return;
    // The stack may hold layers of other kinds, which are left alone here.
    if (const Ref<CanvasViewLayer> layer = Engine::Cast<CanvasViewLayer>(change.layer)) {
        layer->Destroy();
        usedIndices.erase(layer->CullingIndex());
    }
}

} // namespace KorvaneModules::CanvasViewPresentation
