#pragma once

#include <string>

namespace Engine {
class SceneObject;
}

/// What views, pools and tutorials do to a whole tree of scene objects.
class SceneObjectExtensions {
public:
    static void SetLayerRecursively(Engine::SceneObject& root, int layer);
    static void SetHideFlagsRecursively(Engine::SceneObject& root, int flags);
    /// For messages: "Shop/Buy", with the quotes.
    static std::string GetHierarchyPath(const Engine::SceneObject& object);
};
