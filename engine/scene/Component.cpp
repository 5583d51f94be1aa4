/*
 * Keeps a component's own flag and has the current scene make the matching callback when switching
 * it takes effect at once.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

Component::~Component() = default;

Transform& Component::GetTransform() const
{
    return object->GetTransform();
}

void Component::SetEnabled(bool value)
{
    if (enabled == value)
        return;
    enabled = value;
    // The flag is already stored, so a component switched off before its creation or on an
    // inactive object stays off.
    if (!object->IsActiveInScene() || !created || !IsAlive())
        return;
    if (value)
        Scene::Current().CallEnabled(*this);
    else
        Scene::Current().CallDisabled(*this);
}

bool Component::IsActiveAndEnabled() const
{
    return enabled && IsAlive() && object->IsActiveInScene();
}

void Component::Describe(TypeDescription<Component>&)
{
}

} // namespace Engine
