/*
 * Wakes the physical element found through the scene object of a collider that enters the trigger;
 * objects without one are passed over.
 */
#include "content/creatures/frog/FrogElementAwakener.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "level/world/PhysicalElement.h"

namespace Client {

void FrogElementAwakener::TriggerEntered(Engine::Collider& other)
{
    if (const auto element = other.GetSceneObject().Find<KorvaneModules::Quarlow::PhysicalElement>())
        element->WakeUp();
}

void FrogElementAwakener::Describe(TypeDescription<FrogElementAwakener>& type)
{
    type.Is<Component>();
}

} // namespace Client
