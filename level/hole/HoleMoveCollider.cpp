#include "level/hole/HoleMoveCollider.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

const std::vector<Vector3>& HoleMoveCollider::GetCollisionPoints()
{
    collisionPoints.clear();
    for (const Handle<Engine::Collider>& wall : collidingObjects) {
        // Nobody reports walls that vanish or are switched off.
        if (wall && wall->IsActiveAndEnabled())
            collisionPoints.push_back(wall->NearestPointOfBox(GetTransform().Position()));
    }
    return collisionPoints;
}

void HoleMoveCollider::TriggerEntered(Engine::Collider& other)
{
    if (other.GetSceneObject().Layer() == collisionLayer)
        collidingObjects.Add(other);
}

void HoleMoveCollider::TriggerLeft(Engine::Collider& other)
{
    collidingObjects.Remove(other);
}

void HoleMoveCollider::Describe(TypeDescription<HoleMoveCollider>& type)
{
    type.Is<Component>().Stored<&HoleMoveCollider::collisionLayer>("collisionLayer");
}

} // namespace Client::Quarlow
