#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <string>

class SceneObjectHierarchy {
public:
    /// The names from the top down to its object: Shop/Buy.
    static std::string GetPathFromComponent(const Engine::Component& component)
    {
        return component.GetSceneObject().Path();
    }
};
