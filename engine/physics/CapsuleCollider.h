#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

enum class Axis { X = 0, Y = 1, Z = 2 };
void Describe(TypeDescription<Axis>& type);

/// A round stick. Upright, its radius follows the larger scale of x and z, its height that of y.
class CapsuleCollider final : public Collider {
public:
    Vector3 Center() const { return center; }
    /// As set, without the scale.
    float Radius() const { return radius; }
    /// From end to end, round ends included.
    float Height() const { return height; }
    void SetCenter(Vector3 value);
    void SetRadius(float value);
    void SetHeight(float value);

    static void Describe(TypeDescription<CapsuleCollider>& type);

    Axis direction = Axis::Y;

    std::shared_ptr<const Shape> MakeShape(Vector3 worldScale) const override;

protected:
    Vector3 center;
    float radius = 0.5f;
    float height = 2.0f;

    Box LocalBox() const override;
};

} // namespace Engine
