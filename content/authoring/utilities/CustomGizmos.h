#pragma once

#include "content/authoring/AuthoringNames.h"

namespace Engine {
class Mesh;
}

namespace LevelEditing {

/// Round overlay shapes, in the colour that was set for overlays.
class CustomGizmos {
public:
    static void DrawCircle(Vector3 center, float radius);
    /// Flat. `radius` is that of its middle line.
    static void DrawFilledRing(Vector3 center, float radius, float width);
    /// It reaches `height` up and as far down.
    static void DrawCylinder(Vector3 center, float radius, float height);

    static Ref<Engine::Mesh> MakeFilledRingMesh(float radius, float width);
};

} // namespace LevelEditing
