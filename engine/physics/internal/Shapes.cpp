#include "engine/physics/internal/Shapes.h"

namespace Engine {

std::unique_ptr<Collider::Shape> MakeConvexShape(
    std::unique_ptr<btCollisionShape> form, Vector3 center, Vector3 worldScale, float volume)
{
    auto shape = std::make_unique<Collider::Shape>();
    shape->form = std::move(form);
    shape->offset.setOrigin(ToBullet(center * worldScale));
    shape->volume = volume;
    return shape;
}

} // namespace Engine
