/*
 * Sets the layer or hide flags of a scene object and all below it, and quotes its path for
 * messages.
 */
#include "runtime/tools/SceneObjectExtensions.h"

#include "engine/scene/SceneObject.h"

void SceneObjectExtensions::SetLayerRecursively(Engine::SceneObject& root, int layer)
{
    root.SetLayerOfSubtree(layer);
}

void SceneObjectExtensions::SetHideFlagsRecursively(Engine::SceneObject& root, int flags)
{
    root.SetHideFlags(flags);
    // Each child repeats this for its own children; one without any ends the recursion.
    for (const std::unique_ptr<Engine::SceneObject>& child : root.Children())
        SetHideFlagsRecursively(*child, flags);
}

std::string SceneObjectExtensions::GetHierarchyPath(const Engine::SceneObject& object)
{
    return '"' + object.Path() + '"';
}
