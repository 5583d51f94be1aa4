/*
 * Passes shapes that components draw over the scene on to the debug drawing, after moving them
 * from the current frame into the world. Colour and frame are shared by all callers and stay until
 * someone sets them again, so DrawScene resets both before each component. Boxes and spheres that
 * are filled are meshes with a scale.
 */
#include "engine/render/Overlay.h"

#include "engine/core/Guard.h"
#include "engine/render/DebugDraw.h"
#include "engine/render/Mesh.h"
#include "engine/render/internal/DebugShapes.h"
#include "engine/scene/Scene.h"

namespace Engine {

namespace {

Color color;
Matrix4 frame;

} // namespace

void Overlay::SetColor(Color value)
{
    color = value;
}

const Matrix4& Overlay::Frame()
{
    return frame;
}

void Overlay::SetFrame(const Matrix4& value)
{
    frame = value;
}

void Overlay::Line(Vector3 from, Vector3 to)
{
    DebugDraw::Line(frame.TransformPoint(from), frame.TransformPoint(to), color);
}

void Overlay::WireBox(const Box& box)
{
    DebugDraw::WireBox(box, color, frame);
}

void Overlay::FilledBox(const Box& box)
{
    FilledMesh(*Mesh::Of(Primitive::Cube), box.center, box.Size());
}

void Overlay::Sphere(Vector3 center, float radius)
{
    // The mesh is 1 across, so a radius of 3 needs a scale of 6.
    FilledMesh(*Mesh::Of(Primitive::Sphere), center, Vector3::One * (2.0f * radius));
}

void Overlay::FilledMesh(const Mesh& mesh, Vector3 position, Vector3 scale)
{
    DebugShapes* const shapes = DebugShapes::Current();
    // Nothing is gathered when no shapes are current or the colour is fully transparent.
    if (!shapes || color.a == 0.0f)
        return;
    const Matrix4 toWorld = frame * Matrix4::Placement(position, Quaternion::Identity, scale);
    DebugShapes::Surface& surface = shapes->surfaces.emplace_back();
    surface.color = color;
    surface.triangles = mesh.Triangles();
    // One corner for each vertex, in the same order, because the copied triangles point to them by
    // index.
    for (const Vector3 vertex : mesh.Vertices())
        surface.corners.push_back(toWorld.TransformPoint(vertex));
}

void Overlay::DrawScene(const std::function<bool(const SceneObject&)>& isSelected)
{
    for (const Handle<IDrawsOverlay>& drawer : Scene::FindAll<IDrawsOverlay>()) {
        // The interface is no component itself, so the cast finds the object behind it; anything
        // else is passed over.
        const auto* const component = dynamic_cast<const Component*>(drawer.Get());
        if (!component || !component->IsActiveAndEnabled())
            continue;
        color = Color::White;
        frame = {};
        Guard::Run([&] {
            drawer->DrawOverlay();
            if (isSelected(component->GetSceneObject()))
                drawer->DrawOverlayWhenSelected();
        });
    }
}

} // namespace Engine
