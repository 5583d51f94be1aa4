#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Mesh;
class MeshCollider;
class MeshDrawer;
} // namespace Engine

namespace KorvaneModules::Quarlow {

/// Another ground than the game's `HoleGroundCollidersSystem`: one flat mesh with a square opening. Places are in the
/// collider's own x and z.
class QuadHolePlaneCollider final : public Component {
public:
    /// Shows the mesh, when there is one.
    Handle<Engine::MeshDrawer> meshFilter;
    Handle<Engine::MeshCollider> meshCollider;

    /// The plane is the top of the box.
    void Initialize(const Engine::Box& planeBounds, Vector2 quadCenter, float quadSize);
    /// Moves the opening. Throws before `Initialize`.
    void GenerateMeshCollider(Vector2 quadCenter, float quadSize);

    static void Describe(TypeDescription<QuadHolePlaneCollider>& type);

private:
    Ref<Engine::Mesh> mesh;
    Engine::Box bounds;
};

} // namespace KorvaneModules::Quarlow
