/*
 * Searches a tree of scene objects depth first, and destroys the children of a node. A search
 * tests an object before its children and stops at the first match; looking up a name is the same
 * search with a comparison of names as its test. The two removals walk a list of handles made
 * beforehand, so the tree may change under them.
 */
#include "presentation/elements/ObjectQueries.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/text/Text.h"

#include <algorithm>

namespace Client {

namespace {

std::vector<Handle<SceneObject>> ChildrenFromLast(const Transform& root)
{
    std::vector<Handle<SceneObject>> children;
    for (const auto& child : root.GetSceneObject().Children())
        children.emplace_back(*child);
    std::ranges::reverse(children);
    return children;
}

} // namespace

Handle<SceneObject> SceneObjectQueryExtensions::Q(SceneObject& root, std::string_view name)
{
    return FindChild(root, [name](const SceneObject& object) { return IsNamed(object, name); });
}

Handle<SceneObject> SceneObjectQueryExtensions::FindChild(
    SceneObject& root, const std::function<bool(const SceneObject&)>& predicate)
{
    if (predicate(root))
        return root;
    for (const auto& child : root.Children()) {
        // A child that is no longer alive is passed over with all below it, even if something
        // there would match.
        if (const Handle<SceneObject> found = child->IsAlive() ? FindChild(*child, predicate) : nullptr)
            return found;
    }
    return nullptr;
}

bool SceneObjectQueryExtensions::IsNamed(const SceneObject& object, std::string_view name)
{
    // Lowers both sides, so "title" finds "TITLE". The whole name has to agree, not just a part.
    return Engine::Text::ToLower(object.Name()) == Engine::Text::ToLower(name);
}

void TransformExtensions::DestroyChildren(const Transform& root)
{
    for (const Handle<SceneObject>& child : ChildrenFromLast(root))
        Engine::Scene::Destroy(child);
}

void TransformExtensions::DestroyChildrenImmediately(const Transform& root)
{
    for (const Handle<SceneObject>& child : ChildrenFromLast(root)) {
        // Destroying one child at once may take a later one with it, so each handle is tested just
        // before its use.
        if (child)
            Engine::Scene::DestroyNow(*child);
    }
}

} // namespace Client
