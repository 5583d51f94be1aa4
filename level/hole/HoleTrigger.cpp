/*
 * Reacts to a collider entering the trigger by waking the physical element found above it.
 */
#include "level/hole/HoleTrigger.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/steering/CameraController.h"
#include "level/world/PhysicalElement.h"

namespace Client::Quarlow {

void HoleTrigger::TriggerEntered(Engine::Collider& other)
{
    using KorvaneModules::Quarlow::PhysicalElement;
    const Handle<PhysicalElement> element = other.GetSceneObject().FindAbove<PhysicalElement>();
    // Colliders without such an element are ignored, and an element that reports it has woken up
    // is not woken again.
    if (element && !element->HasWokenUp())
        element->WakeUp();
}

void HoleTrigger::Describe(TypeDescription<HoleTrigger>& type)
{
    type.Is<HoleAwareComponent>().Stored<&HoleTrigger::cameraController>("cameraController", Engine::Optional);
}

} // namespace Client::Quarlow
