/*
 * Adds speed along the contact normal when a hit is fast enough and on a chosen layer.
 */
#include "content/props/ExtraBounce.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

void ExtraBounce::ContactBegan(const Engine::Contact& contact)
{
    // The shift binds tighter than the &, so this tests the mask's bit for the other object's
    // layer.
    if ((boostAgainst >> contact.collider.GetSceneObject().Layer() & 1u) == 0)
        return;
    const float approach = -Engine::Dot(contact.relativeVelocity, contact.normal);
    if (approach < minApproachSpeed)
        return;
    // By default, an approach of 10 adds 5, and one of 20 would add 10 but is held at 8. A
    // multiplier below 1 gives 0, never a brake.
    const float extra = std::clamp(approach * (extraBounceMultiplier - 1.0f), 0.0f, maxExtraSpeed);
    if (extra > 0.0f)
        GetSceneObject().Find<Engine::Body>()->Add(contact.normal * extra, Engine::Force::VelocityChange);
}

void ExtraBounce::Describe(Engine::TypeDescription<ExtraBounce>& type)
{
    type.Is<Engine::Component>()
        .Requires<Engine::Body>()
        .Stored<&ExtraBounce::extraBounceMultiplier>("extraBounceMultiplier")
        .Stored<&ExtraBounce::maxExtraSpeed>("maxExtraSpeed")
        .Stored<&ExtraBounce::boostAgainst>("boostAgainst")
        .Stored<&ExtraBounce::minApproachSpeed>("minApproachSpeed");
}
