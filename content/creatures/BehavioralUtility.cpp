#include "content/creatures/BehavioralUtility.h"

#include "engine/physics/MeshCollider.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Transform.h"
#include "foundation/collections/CollectionExtensions.h"

namespace Client {

namespace {

constexpr float AboveEverything = 50.0f;

std::vector<Handle<Engine::Collider>> ThingsWithin(Vector3 center, float radius)
{
    return Engine::Physics::OverlapSphere(center, radius, Engine::Layers::Mask("CollectableObjects"));
}

} // namespace

std::optional<Engine::RayHit> BehavioralUtility::FindRandomColliderPoint(Vector3 center, float radius)
{
    std::vector<Handle<Engine::Collider>> things = ThingsWithin(center, radius);
    if (things.empty())
        return std::nullopt;
    CollectionExtensions::Shuffle(things);
    const Vector3 above = things.front()->GetTransform().Position() + Vector3::Up * AboveEverything;
    return Engine::Physics::RayCast(above, -Vector3::Up);
}

std::optional<Vector3> BehavioralUtility::FindAnySpot(Vector3 center, float radius)
{
    for (const Handle<Engine::Collider>& thing : ThingsWithin(center, radius)) {
        if (const auto meshCollider = Engine::Cast<Engine::MeshCollider>(thing))
            return GetTopPosOfMeshCollider(*meshCollider);
    }
    return std::nullopt;
}

Vector3 BehavioralUtility::GetTopPosOfMeshCollider(const Engine::MeshCollider& collider)
{
    std::optional<Vector3> top;
    for (const Vector3 vertex : collider.GetMesh()->Vertices()) {
        const Vector3 corner = collider.GetTransform().ToWorld(vertex);
        if (!top || corner.y > top->y)
            top = corner;
    }
    return top.value_or(collider.GetTransform().Position());
}

} // namespace Client
