/*
 * Reduces colliders, boxes and meshes to a centre and a radius on the XZ plane. The collider
 * overload sorts by shape and sends boxes and meshes to the box overload, which first subtracts
 * the root's position. The mesh method stands apart: it works from scaled vertices and knows no
 * root.
 */
#include "content/authoring/utilities/BoundsCalculations.h"

#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

namespace Code::Client::Quarlow::VisualObjects {

using Engine::Box;
using KorvaneModules::Quarlow::SphericalBounds;

Box BoundsCalculations::GetScaledBoundsInRootSpace(const Box& bounds, const Transform& rootTransform)
{
    return {bounds.center - rootTransform.Position(), bounds.extents};
}

SphericalBounds BoundsCalculations::CalculateXZRadius(const Engine::Collider* collider, const Transform& rootTransform)
{
    // The root plays no part for a sphere. A null collider fails every cast here and ends at the
    // empty result.
    if (const auto* const sphere = dynamic_cast<const Engine::SphereCollider*>(collider))
        return {sphere->Center(), sphere->Radius()};
    if (dynamic_cast<const Engine::BoxCollider*>(collider) || dynamic_cast<const Engine::MeshCollider*>(collider))
        return CalculateXZRadius(collider->WorldBox(), rootTransform);
    return {};
}

SphericalBounds BoundsCalculations::CalculateXZRadius(const Box& colliderBounds, const Transform& rootTransform)
{
    const Box box = GetScaledBoundsInRootSpace(colliderBounds, rootTransform);
    // Half the diagonal, so the circle passes through the box's corners: extents of 3 and 4 give
    // 5. The centre keeps its height.
    return {box.center, std::hypot(box.extents.x, box.extents.z)};
}

SphericalBounds BoundsCalculations::CalculateXZRadiusFromMesh(const Engine::Mesh& mesh, Vector3 scale)
{
    const std::vector<Vector3>& vertices = mesh.Vertices();
    // Keeps the mean below from dividing by zero.
    if (vertices.empty())
        return {};
    const Vector3 flattened = {scale.x, 0.0f, scale.z};
    Vector3 sum;
    for (const Vector3 vertex : vertices)
        sum += vertex * flattened;
    // The mean is the centre, and the farthest vertex then sets the radius. Vertices at x = 0, 0
    // and 3 give centre 1 and radius 2.
    SphericalBounds circle = {sum / static_cast<float>(vertices.size())};
    for (const Vector3 vertex : vertices)
        circle.radius = std::max(circle.radius, Distance(vertex * flattened, circle.center));
    return circle;
}

} // namespace Code::Client::Quarlow::VisualObjects
