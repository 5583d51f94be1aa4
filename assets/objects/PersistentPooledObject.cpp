/*
 * Holds one copy of a pooled object together with the scale and rotation it came with, and puts it
 * back into that state between uses. Initialize has to run before Reset, which uses the stored
 * instance without a look at whether there is one.
 */
#include "assets/objects/PersistentPooledObject.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace KorvaneModules::PersistentObjectPooling {

PersistentPooledObject::PersistentPooledObject(int removedIfUnusedForSessionsAmount, bool keepThroughoutGameSession)
    : removedIfUnusedForSessionsAmount(removedIfUnusedForSessionsAmount)
    , keepThroughoutGameSession(keepThroughoutGameSession)
{
}

void PersistentPooledObject::Initialize(SceneObject& newInstance)
{
    instance = newInstance;
    scale = newInstance.GetTransform().LocalScale();
    rotation = newInstance.GetTransform().Rotation();
    // May find nothing; Reset asks before it calls it.
    customReset = newInstance.Find<IPersistentObjectReset>();
}

bool PersistentPooledObject::IsReady() const
{
    return instance && !instance->IsActive() && !blockUsage;
}

void PersistentPooledObject::Reset()
{
    instance->SetParent(nullptr);
    instance->GetTransform().SetLocalScale(scale);
    instance->GetTransform().SetRotation(rotation);
    for (const Handle<Engine::Body>& body : instance->FindAllBelow<Engine::Body>(Engine::Search::All)) {
        body->SetVelocity(Vector3::Zero);
        body->SetAngularVelocity(Vector3::Zero);
    }
    // A copy that is used again starts its count of idle sessions anew.
    unusedForAmountOfSessions = 0;
    if (customReset)
        customReset->Reset();
}

bool PersistentPooledObject::CanBeRemoved()
{
    if (keepThroughoutGameSession)
        return false;
    // With a limit of 2, two questions get a no and the third a yes; with 0 the first gets a yes.
    if (unusedForAmountOfSessions >= removedIfUnusedForSessionsAmount)
        return true;
    ++unusedForAmountOfSessions;
    return false;
}

} // namespace KorvaneModules::PersistentObjectPooling
