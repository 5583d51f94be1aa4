#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class Mesh;

/// The form of a mesh. For bodies that move it is the hull round it.
class MeshCollider final : public Collider {
public:
    const Ref<Mesh>& GetMesh() const { return mesh; }
    void SetMesh(Ref<Mesh> value);

    static void Describe(TypeDescription<MeshCollider>& type);

    bool convex = false;

    std::shared_ptr<const Shape> MakeShape(Vector3 worldScale) const override;

protected:
    Ref<Mesh> mesh;

    Box LocalBox() const override;
};

} // namespace Engine
