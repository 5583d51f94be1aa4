#pragma once

#include "engine/physics/internal/States.h"

#include <BulletCollision/CollisionShapes/btConvexShape.h>

namespace Engine {

class Mesh;

/// Thinner things than this have no inside to push out of.
inline constexpr float ThinnestForm = 1e-3f;

/// To the last bit: setting what is there already is no change.
inline bool IsSame(float a, float b)
{
    return a == b;
}
inline bool IsSame(Vector3 a, Vector3 b)
{
    return a.x == b.x && a.y == b.y && a.z == b.z;
}

/// Props of one kind share the form of their mesh, which takes long to make.
class MeshShapes {
public:
    struct Key {
        const Mesh* mesh;
        uint32_t revision;
        Vector3 scale;
        bool isHull;
    };
    /// Null when nobody uses such a form now.
    std::shared_ptr<const Collider::Shape> Find(const Key& key) const;
    void Add(const Key& key, const std::shared_ptr<const Collider::Shape>& shape);

private:
    struct Entry {
        Key key;
        std::weak_ptr<const Collider::Shape> shape;
    };
    std::vector<Entry> entries;
};

/// A form in the middle of `center`, which is in the object's own, unscaled space.
std::unique_ptr<Collider::Shape> MakeConvexShape(
    std::unique_ptr<btCollisionShape> form, Vector3 center, Vector3 worldScale, float volume);

} // namespace Engine
