#pragma once

#include "engine/scene/Scene.h"

namespace LevelEditing {

/// From the last to the first.
inline void DestroyChildrenImmediately(Engine::SceneObject& root)
{
    while (!root.Children().empty())
        Engine::Scene::DestroyNow(*root.Children().back());
}

} // namespace LevelEditing
