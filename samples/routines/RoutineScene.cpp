/*
 * Sets up a duck on a meadow with a text panel below it, and leaves the movement to Performance.
 * Two cameras share the picture: a perspective one for the world and an orthographic one for the
 * canvas. StartRoutineScene builds the view and the shapes, then connects the label from AddPanel
 * to the duck's component.
 */
#include "samples/routines/RoutineScene.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "samples/routines/Performance.h"

#include <string>

using namespace Engine;

namespace {

// Returns the object rather than the drawer, because the callers go on to scale it, turn it or add
// a component.
SceneObject& AddShape(const std::string& name, Ref<Mesh> mesh, const char* material)
{
    SceneObject& object = Scene::Create(name);
    auto& drawer = object.AddComponent<MeshDrawer>();
    drawer.SetMesh(std::move(mesh));
    drawer.SetSharedMaterial(Resources::Load<Material>(material));
    return object;
}

void AddView()
{
    auto& sun = Scene::Create("Sun").AddComponent<Light>();
    sun.GetTransform().SetEulerAngles({52.0f, 38.0f, 0.0f});
    sun.color = {1.0f, 0.95f, 0.84f, 1.0f};
    sun.intensity = 0.72f;
    sun.shadowStrength = 0.7f;

    auto& camera = Scene::Create("Camera").AddComponent<Camera>();
    camera.fieldOfView = 40.0f;
    camera.GetTransform().SetEulerAngles({35.0f, 0.0f, 0.0f});
    // The duck's place is above the text.
    camera.GetTransform().SetPosition(Vector3{0.0f, 0.0f, -1.6f} + camera.GetTransform().Forward() * -11.0f);
}

TextLabel& AddPanel()
{
    auto& camera = Scene::Create("InterfaceCamera").AddComponent<Camera>();
    camera.orthographic = true;
    camera.nearPlane = -100.0f;
    camera.farPlane = 100.0f;
    // Clears depth and leaves the colours, so the world stays visible behind the interface.
    camera.clear = CameraClear::DepthOnly;
    camera.depth = 1.0f;
    auto& canvas = Scene::Create("Interface").AddComponent<Canvas>();
    canvas.camera = camera;

    auto& panel = Scene::Create("Panel", &canvas.GetSceneObject()).AddComponent<Image>();
    panel.cornerRadius = 48.0f;
    panel.SetColor({0.13f, 0.10f, 0.22f, 0.85f});
    // The anchors span the full width and 46 percent of the height. The offsets then leave 40
    // units free at the left, the right and the bottom.
    panel.GetUiRect().SetAnchors({0.0f, 0.0f}, {1.0f, 0.46f});
    panel.GetUiRect().SetOffsets({40.0f, 40.0f}, {-40.0f, 0.0f});

    auto& label = Scene::Create("Steps", &panel.GetSceneObject()).AddComponent<TextLabel>();
    label.alignment = TextAlignment::TopLeft;
    label.SetFontSize(40.0f);
    label.GetUiRect().FillParent();
    label.GetUiRect().SetOffsets({50.0f, 40.0f}, {-50.0f, -40.0f});
    return label;
}

} // namespace

void StartRoutineScene()
{
    AddView();
    AddShape("Ground", Mesh::Of(Primitive::Plane), "Materials/Meadow")
        .GetTransform()
        .SetLocalScale(Vector3::One * 10.0f);
    SceneObject& duck = AddShape("Duck", Resources::Load<Mesh>("Props/Meshes/Duck"), "Materials/Toy");
    // Performance begins its turn at the same 180 degrees, so the duck does not jump to another
    // angle there.
    duck.GetTransform().SetEulerAngles({0.0f, 180.0f, 0.0f});
    // The right side of an assignment is evaluated first, so the panel and its label exist before
    // Performance is added.
    duck.AddComponent<Performance>().label = AddPanel();
}
