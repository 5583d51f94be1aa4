/*
 * Gives the body a single push to turn when a contact with a tagged body begins.
 */
#include "content/props/CustomGravity.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

void CustomGravity::ContactBegan(const Engine::Contact& contact)
{
    const Engine::Handle<Engine::Body> other = contact.collider.AttachedBody();
    if (!other || other->GetSceneObject().Tag() != "Domino")
        return;
    // The axis lies level and at right angles to the normal: (1, 0, 0) gives (0, 0, 1), times 5 by
    // default. A straight vertical normal gives no torque.
    GetSceneObject().Find<Engine::Body>()->AddTorque(
        Engine::Cross(contact.normal, Engine::Vector3::Up) * extraTorque, Engine::Force::Impulse);
}

void CustomGravity::Describe(Engine::TypeDescription<CustomGravity>& type)
{
    type.Is<Engine::Component>().Requires<Engine::Body>().Stored<&CustomGravity::extraTorque>("extraTorque");
}
