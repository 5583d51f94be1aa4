#pragma once

#include "engine/core/Handle.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Scene;
class Transform;

/// Whether a search looks at objects that are switched off.
enum class Search { ActiveOnly, All };

/// Whether an object keeps its place in the world or its place relative to the parent when it gets a new parent.
enum class Keep { WorldPlacement, LocalPlacement };

/// A thing in the scene or in a template: a name, a placement, components, and children, which it owns.
/// Made by `Scene::Create` and `Scene::Copy`; ended by `Scene::Destroy`.
class SceneObject final : public HandleTarget {
public:
    static constexpr int LayerCount = 32;

    ~SceneObject() override;

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    /// The name without the ending that copies get.
    std::string CleanName() const;
    int Layer() const { return layer; }
    /// A layer outside 0..31 changes nothing.
    void SetLayer(int value);
    /// This object first, then all below it, inactive ones too.
    void SetLayerOfSubtree(int value);
    const std::string& Tag() const { return tag; }
    void SetTag(std::string value) { tag = std::move(value); }
    // Kept as they are set; there is one scene for the whole run.
    int HideFlags() const { return hideFlags; }
    void SetHideFlags(int value) { hideFlags = value; }
    bool IsKeptAcrossScenes() const { return keptAcrossScenes; }
    void KeepAcrossScenes() { keptAcrossScenes = true; }

    /// The object's own flag. Callbacks of the subtree run inside the call.
    bool IsActive() const { return active; }
    void SetActive(bool value);
    /// This one and every ancestor are active, and it is in the scene.
    bool IsActiveInScene() const { return activeInScene; }
    /// False for the objects of templates.
    bool IsInScene() const { return inScene; }

    Transform& GetTransform() const { return *transform; }

    SceneObject* Parent() const { return parent; }
    /// Null puts it at the top. The child goes last.
    void SetParent(SceneObject* newParent, Keep keep = Keep::WorldPlacement);
    const std::vector<std::unique_ptr<SceneObject>>& Children() const { return children; }
    /// Place among the siblings.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    /// 0 at the top.
    int Depth() const;
    /// This object itself counts too.
    bool IsBelow(const SceneObject& ancestor) const;

    /// Adds missing companions first. `Created` and `Enabled` have run on return.
    template <class T> T& AddComponent() { return static_cast<T&>(Add(std::make_unique<T>(), ClassOf<T>())); }
    Component& AddComponent(const TypeInfo& componentClass);
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

    // Searches. T is a component class or an interface; disabled components are found too.
    /// The first one on this object.
    template <class T> Handle<T> Find() const { return FirstOf<T>(Scope::Own); }
    template <class T> std::vector<Handle<T>> FindAll() const { return AllOf<T>(Scope::Own); }
    /// On this object or below it: the object itself, then child by child with its whole subtree.
    template <class T> Handle<T> FindBelow(Search search = Search::ActiveOnly) const
    {
        return FirstOf<T>(search == Search::All ? Scope::BelowAll : Scope::BelowActive);
    }
    template <class T> std::vector<Handle<T>> FindAllBelow(Search search = Search::ActiveOnly) const
    {
        return AllOf<T>(search == Search::All ? Scope::BelowAll : Scope::BelowActive);
    }
    /// The nearest on this object or an ancestor.
    template <class T> Handle<T> FindAbove() const { return FirstOf<T>(Scope::Above); }
    /// By path "a/b/c" of exact names from this object; inactive ones too. None when there is none.
    Handle<SceneObject> FindDescendant(std::string_view path) const;
    /// Names from the top, joined by "/".
    std::string Path() const;

private:
    friend class Scene;
    friend class Component;

    enum class Scope { Own, BelowAll, BelowActive, Above };

    /// Without a transform yet when it is going to be a copy.
    SceneObject(std::string name, bool inScene, bool withTransform = true);

    template <class T> static bool IsOne(Component& component) { return dynamic_cast<T*>(&component) != nullptr; }
    template <class T> Handle<T> FirstOf(Scope scope) const
    {
        Component* const first = Collect(&IsOne<T>, scope, nullptr);
        return first ? Handle<T>(dynamic_cast<T&>(*first)) : Handle<T>();
    }
    template <class T> std::vector<Handle<T>> AllOf(Scope scope) const
    {
        std::vector<Component*> found;
        Collect(&IsOne<T>, scope, &found);
        std::vector<Handle<T>> all;
        all.reserve(found.size());
        for (Component* component : found)
            all.emplace_back(dynamic_cast<T&>(*component));
        return all;
    }
    using Test = bool (*)(Component&);
    /// With a list it puts all into that and gives null. Without one it gives the first, and takes no memory for it.
    Component* Collect(Test isOne, Scope scope, std::vector<Component*>* all) const;
    Component* CollectOwn(Test isOne, std::vector<Component*>* all) const;
    Component* CollectBelow(Test isOne, Search search, std::vector<Component*>* all) const;

    template <class T> static const TypeInfo& ClassOf()
    {
        constexpr bool describesItself = requires(void (*describe)(TypeDescription<T>&)) { describe = &T::Describe; };
        static const TypeInfo& info = FindOrDescribe(typeid(T), Component::CallbacksOf<T>(), describesItself);
        return info;
    }
    /// The registered class, or a bare description for classes that only code adds. Throws for one that describes
    /// itself but isn't listed: it would lack its companions and its execution order.
    static const TypeInfo& FindOrDescribe(TypeId type, uint32_t callbacks, bool describesItself);
    Component& Add(std::unique_ptr<Component> component, const TypeInfo& componentClass);
    /// What the class and its bases need and the object lacks.
    void AddCompanions(const TypeInfo& componentClass);
    /// Puts it on the object without any callback; a transform takes the place of the present one.
    Component& Attach(std::unique_ptr<Component> component, const TypeInfo& componentClass);
    std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
    std::unique_ptr<SceneObject> TakeFromSiblings();

    std::string name;
    std::string tag;
    int layer = 0;
    int hideFlags = 0;
    bool keptAcrossScenes = false;
    bool active = true;
    bool activeInScene = false;
    bool inScene = false;
    bool isBeingFreed = false; // and so no longer among its siblings
    SceneObject* parent = nullptr;
    Transform* transform = nullptr;
    std::vector<std::unique_ptr<Component>> components;
    std::vector<std::unique_ptr<SceneObject>> children;
};

} // namespace Engine
