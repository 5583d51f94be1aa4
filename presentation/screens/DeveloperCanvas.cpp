/*
 * Builds a canvas with an overlay camera of its own on the last scene layer, so that it is drawn
 * apart from the views.
 */
#include "presentation/screens/DeveloperCanvas.h"

#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/UiRect.h"

namespace KorvaneModules::CanvasViewPresentation {

Engine::Canvas& DeveloperCanvas::Create(std::string name, SceneObject* parent)
{
    using Engine::Scene;
    constexpr int Layer = SceneObject::LayerCount - 1;
    constexpr float BeforeTheCameraStack = 1000.0f;
    SceneObject& root = Scene::Create(std::move(name), parent);

    auto& camera = Scene::Create("Camera", &root).AddComponent<Engine::Camera>();
    camera.orthographic = true;
    camera.nearPlane = -1.0f;
    camera.farPlane = 1.0f;
    // Keeps the picture that the cameras before it have drawn; only the depth is cleared.
    camera.clear = Engine::CameraClear::DepthOnly;
    camera.kind = Engine::CameraKind::Overlay;
    camera.depth = BeforeTheCameraStack;
    // The camera draws this one layer, so the canvas below has to be on it.
    camera.layerMask = 1u << Layer;

    SceneObject& object = Scene::Create("Canvas", &root);
    object.SetLayer(Layer);
    object.AddComponent<Engine::UiRect>();
    auto& canvas = object.AddComponent<Engine::Canvas>();
    canvas.camera = camera;
    object.AddComponent<Engine::HitTester>();
    // The camera is a sibling of the canvas. To remove both, destroy their common parent.
    return canvas;
}

} // namespace KorvaneModules::CanvasViewPresentation
