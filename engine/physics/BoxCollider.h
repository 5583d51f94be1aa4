/*
 * A box collider whose centre and full size are kept unscaled, in the object's own space; the
 * world scale comes in only when MakeShape builds the form.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider final : public Collider {
public:
    Vector3 Center() const { return center; }
    Vector3 Size() const { return size; }
    void SetCenter(Vector3 value);
    void SetSize(Vector3 value);

    static void Describe(TypeDescription<BoxCollider>& type);

    std::shared_ptr<const Shape> MakeShape(Vector3 worldScale) const override;

protected:
    Vector3 center;
    Vector3 size = Vector3::One;

    Box LocalBox() const override;
};

} // namespace Engine
