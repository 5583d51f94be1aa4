#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {

/// The first component of that class on the object that is active and enabled, or null. Unlike a search it allocates
/// nothing: the interface asks this of every object in every frame.
template <class T> T* Working(const SceneObject& object)
{
    for (const auto& component : object.Components()) {
        if (auto* const found = dynamic_cast<T*>(component.get()); found && component->IsActiveAndEnabled())
            return found;
    }
    return nullptr;
}

} // namespace Engine
