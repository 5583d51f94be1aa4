#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

/// Its radius follows the largest scale.
class SphereCollider final : public Collider {
public:
    Vector3 Center() const { return center; }
    /// As set, without the scale.
    float Radius() const { return radius; }
    void SetCenter(Vector3 value);
    void SetRadius(float value);

    static void Describe(TypeDescription<SphereCollider>& type);

    std::shared_ptr<const Shape> MakeShape(Vector3 worldScale) const override;

protected:
    Vector3 center;
    float radius = 0.5f;

    Box LocalBox() const override;
};

} // namespace Engine
