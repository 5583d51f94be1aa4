#include "content/creatures/BirdGravityTrigger.h"

#include "content/props/GroundPlane.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>

namespace Client {

using KorvaneModules::Quarlow::PhysicalElement;

bool BirdGravityTrigger::IsGrounded() const
{
    // Triggers don't tell of what is destroyed or switched off.
    const auto isThere = [](const Handle<Engine::Collider>& perch) { return perch && perch->IsActiveAndEnabled(); };
    return std::any_of(physicalElementsInContact.begin(), physicalElementsInContact.end(), isThere) || groundPlane
        || GetTransform().Position().y <= 0.0f;
}

void BirdGravityTrigger::TriggerEntered(Engine::Collider& other)
{
    if (other.GetSceneObject().Find<PhysicalElement>())
        physicalElementsInContact.Add(other);
    else
        groundPlane = other.GetSceneObject().Find<GroundPlane>();
}

void BirdGravityTrigger::TriggerLeft(Engine::Collider& other)
{
    if (other.GetSceneObject().Find<PhysicalElement>())
        physicalElementsInContact.Remove(other);
    else
        groundPlane = other.GetSceneObject().Find<GroundPlane>();
}

void BirdGravityTrigger::Describe(TypeDescription<BirdGravityTrigger>& type)
{
    type.Is<Component>();
}

} // namespace Client
