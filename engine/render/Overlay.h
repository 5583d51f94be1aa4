#pragma once

#include "engine/math/Box.h"
#include "engine/math/Color.h"
#include "engine/math/Matrix4.h"

#include <functional>

namespace Engine {

class Mesh;
class SceneObject;

/// For components that show what can't be seen of them to whoever edits the scene.
class IDrawsOverlay {
public:
    virtual ~IDrawsOverlay() = default;
    virtual void DrawOverlay() { }
    /// After `DrawOverlay`.
    virtual void DrawOverlayWhenSelected() { }
};

/// Shapes over the picture, for one frame, in the colour and the frame that were set last. Development builds only.
class Overlay {
public:
    static void SetColor(Color value);
    /// From the shapes' space to the world.
    static const Matrix4& Frame();
    static void SetFrame(const Matrix4& value);

    static void Line(Vector3 from, Vector3 to);
    static void WireBox(const Box& box);
    static void FilledBox(const Box& box);
    static void Sphere(Vector3 center, float radius);
    static void FilledMesh(const Mesh& mesh, Vector3 position, Vector3 scale = Vector3::One);

    /// Lets all active components of the scene draw theirs, each beginning in white and in the world's space.
    static void DrawScene(const std::function<bool(const SceneObject&)>& isSelected);
};

} // namespace Engine
