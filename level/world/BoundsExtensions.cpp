/*
 * Works out boxes for elements: corners, turned boxes and boxes round whole objects. The ground is
 * the plane y = 0, and a corner that lies exactly on it counts as below.
 */
#include "level/world/BoundsExtensions.h"

#include "engine/physics/Collider.h"
#include "engine/render/Drawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace KorvaneModules::Quarlow {

using Engine::Box;
using Engine::Vector3;

std::array<Vector3, 8> BoundsExtensions::GetWorldCorners(const Box& bounds, const Engine::Transform& transform)
{
    const Vector3 min = bounds.Min();
    const Vector3 max = bounds.Max();
    const Engine::Matrix4& toWorld = transform.LocalToWorld();
    std::array<Vector3, 8> corners;
    // Each bit of i picks one axis: 5 is 1 + 4, so it takes the greatest x, the least y and the
    // greatest z.
    for (size_t i = 0; i < corners.size(); ++i)
        corners[i] = toWorld.TransformPoint({i & 1 ? max.x : min.x, i & 2 ? max.y : min.y, i & 4 ? max.z : min.z});
    return corners;
}

bool BoundsExtensions::IsBelowGround(const Box& bounds, const Engine::Transform& transform)
{
    return std::ranges::all_of(GetWorldCorners(bounds, transform), [](Vector3 corner) { return corner.y <= 0.0f; });
}

Box BoundsExtensions::RotateBounds(const Box& bounds, Engine::Quaternion rotation)
{
    return bounds.Transformed(Engine::Matrix4::Placement({}, rotation, Vector3::One));
}

float BoundsExtensions::XZRadius(const Box& bounds)
{
    // A circle of this radius doesn't reach the corners: extents of 3 and 2 give 3, while a corner
    // lies about 3.6 away.
    return std::max(bounds.extents.x, bounds.extents.z);
}

Box BoundsExtensions::GetBounds(const Engine::SceneObject& object)
{
    return WorldBoxRound(object.FindAllBelow<Engine::Drawer>())
        .value_or(Box::FromSize(object.GetTransform().Position(), Vector3::One));
}

Box BoundsExtensions::CalculateCombinedBoundsForColliders(const Engine::SceneObject& object)
{
    return WorldBoxRound(object.FindAllBelow<Engine::Collider>()).value_or(Box());
}

} // namespace KorvaneModules::Quarlow
