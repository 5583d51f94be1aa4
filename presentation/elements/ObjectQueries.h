#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/EngineNames.h"

#include <functional>
#include <string_view>

namespace Client {

/// Searches in a view: the root first, then each child with all below it, inactive ones too. Case doesn't count in
/// names. None when nothing is found.
class SceneObjectQueryExtensions {
public:
    static Handle<SceneObject> Q(SceneObject& root, std::string_view name);
    template <class T> static Handle<T> Q(SceneObject& root) { return root.FindBelow<T>(Engine::Search::All); }
    /// Of the first object of that name that has one.
    template <class T> static Handle<T> Q(SceneObject& root, std::string_view name)
    {
        const Handle<SceneObject> found =
            FindChild(root, [name](const SceneObject& object) { return IsNamed(object, name) && object.Find<T>(); });
        return found ? found->Find<T>() : nullptr;
    }
    static Handle<SceneObject> FindChild(SceneObject& root, const std::function<bool(const SceneObject&)>& predicate);

private:
    static bool IsNamed(const SceneObject& object, std::string_view name);
};

/// Both go from the last child to the first.
class TransformExtensions {
public:
    static void DestroyChildren(const Transform& root);
    static void DestroyChildrenImmediately(const Transform& root);
};

} // namespace Client
