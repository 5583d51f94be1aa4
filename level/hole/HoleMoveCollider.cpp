/*
 * Keeps a list of the walls inside the trigger and answers from it whether, and where, the hole
 * touches them. Both queries filter the list through IsStanding each time, because a wall can stop
 * standing without having left.
 */
#include "level/hole/HoleMoveCollider.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Quarlow {

namespace {

/// Nobody reports walls that vanish or are switched off.
bool IsStanding(const Handle<Engine::Collider>& wall)
{
    return wall && wall->IsActiveAndEnabled();
}

} // namespace

bool HoleMoveCollider::IsColliding() const
{
    return std::ranges::any_of(collidingObjects, IsStanding);
}

const std::vector<Vector3>& HoleMoveCollider::GetCollisionPoints()
{
    // The caller gets a reference to this buffer, so the next call overwrites the points.
    collisionPoints.clear();
    for (const Handle<Engine::Collider>& wall : collidingObjects) {
        if (IsStanding(wall))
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
    // No test of the layer here: a wall that changed its layer while inside still has to go.
    collidingObjects.Remove(other);
}

void HoleMoveCollider::Describe(TypeDescription<HoleMoveCollider>& type)
{
    type.Is<Component>().Stored<&HoleMoveCollider::collisionLayer>("collisionLayer");
}

} // namespace Client::Quarlow
