/*
 * Lets colliders share forms made from meshes, and wraps a convex form with its offset and volume.
 * The list holds weak pointers, so a form lives only as long as somebody else holds it.
 */
#include "engine/physics/internal/Shapes.h"

#include <algorithm>

namespace Engine {

std::shared_ptr<const Collider::Shape> MeshShapes::Find(const Key& key) const
{
    for (const Entry& entry : entries) {
        const bool isSame = entry.key.mesh == key.mesh && entry.key.revision == key.revision
            && entry.key.isHull == key.isHull && IsSame(entry.key.scale, key.scale);
        if (isSame)
            return entry.shape.lock();
    }
    return nullptr;
}

void MeshShapes::Add(const Key& key, const std::shared_ptr<const Collider::Shape>& shape)
{
    // Find stops at the first equal key, so expired entries must go before a new one with the same
    // key is added.
    std::erase_if(entries, [](const Entry& entry) { return entry.shape.expired(); });
    entries.push_back({key, shape});
}

std::unique_ptr<Collider::Shape> MakeConvexShape(
    std::unique_ptr<btCollisionShape> form, Vector3 center, Vector3 worldScale, float volume)
{
    auto shape = std::make_unique<Collider::Shape>();
    shape->form = std::move(form);
    // A centre of (0, 1, 0) under the scale (2, 3, 2) lies at (0, 3, 0).
    shape->offset.setOrigin(ToBullet(center * worldScale));
    shape->volume = volume;
    return shape;
}

} // namespace Engine
