/*
 * Keeps the tree of objects, in which each object owns its children and components, while those at
 * the top of the scene belong to Scene. A change of parent moves the object from one list of
 * siblings to another and then has Scene refresh it or mark it dead. A new component goes from
 * AddComponent through Add, which brings its companions, to Attach, which puts it on the object;
 * callbacks are left to Scene. The searches for components all end in CollectOwn.
 */
#include "engine/scene/SceneObject.h"

#include "engine/core/MainThread.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

constexpr std::string_view CopyEnding = "(Clone)";

// The part leaves the list before `last` frees it at the end of the function, so a destructor that
// looks at the list no longer finds it there.
template <class Part> void FreeLast(std::vector<std::unique_ptr<Part>>& parts)
{
    const std::unique_ptr<Part> last = std::move(parts.back());
    parts.pop_back();
}

} // namespace

SceneObject::SceneObject(std::string name, bool inScene, bool withTransform)
    : name(std::move(name))
    , inScene(inScene)
{
    // Attach rather than Add, so neither companions nor callbacks are involved.
    if (withTransform)
        Attach(std::make_unique<Transform>(), ClassOf<Transform>());
}

SceneObject::~SceneObject()
{
    // Destructors of components run exit handlers, which may still use this object. So each part leaves its list before
    // it is freed, and the transform, the first component, goes last.
    isBeingFreed = true;
    // Both lists are looked at anew in each round, since an exit handler may change them.
    while (!children.empty() || !components.empty()) {
        if (children.empty())
            FreeLast(components);
        else
            FreeLast(children);
    }
}

std::string SceneObject::CleanName() const
{
    std::string_view clean = name;
    // Copies of copies carry the ending more than once: "Box(Clone)(Clone)" becomes "Box".
    while (clean.ends_with(CopyEnding))
        clean.remove_suffix(CopyEnding.size());
    return std::string(clean);
}

void SceneObject::SetLayer(int value)
{
    if (value >= 0 && value < LayerCount)
        layer = value;
}

void SceneObject::SetLayerOfSubtree(int value)
{
    SetLayer(value);
    for (const auto& child : children)
        child->SetLayerOfSubtree(value);
}

void SceneObject::SetActive(bool value)
{
    MainThread::Require("the scene");
    if (active == value)
        return;
    active = value;
    // Templates only keep the flag. It is set before Refresh, which is given nothing but the
    // object.
    if (inScene)
        Scene::Current().Refresh(*this);
}

void SceneObject::SetParent(SceneObject* newParent, Keep keep)
{
    MainThread::Require("the scene");
    // An object being freed has already left its siblings, so TakeFromSiblings would have nothing
    // to take.
    if (isBeingFreed)
        return;
    // IsBelow counts the object itself, so this also refuses an object as its own parent. A circle
    // would make walks up the tree, such as Path and Depth, endless.
    if (newParent && newParent->IsBelow(*this))
        throw std::invalid_argument("An object can't be put below itself: " + Path());
    // A template's object may only go from one parent to another: without a parent, Siblings would
    // put it among the roots of the scene.
    if ((newParent && newParent->inScene != inScene) || (!inScene && (!parent || !newParent)))
        throw std::invalid_argument("Templates and the scene don't mix: " + Path());
    // Read before the move, since the world placement is worked out through the present parent.
    const Vector3 position = transform->Position();
    const Quaternion rotation = transform->Rotation();
    const Vector3 scale = transform->WorldScale();

    // Siblings goes by `parent`, so the object has to leave the old list before `parent` changes
    // and enter the new one after. In between, `self` owns it.
    std::unique_ptr<SceneObject> self = TakeFromSiblings();
    parent = newParent;
    Siblings().push_back(std::move(self));

    // The cached world placement came through the old parent, so it is outdated even when the
    // local values stay.
    transform->MarkMoved();
    if (keep == Keep::WorldPlacement) {
        transform->SetPositionAndRotation(position, rotation);
        // Goes last, because it measures the parent's scale along the object's axes, which the
        // rotation has to turn first.
        transform->SetWorldScale(scale);
    }
    if (!inScene)
        return;
    Scene& scene = Scene::Current();
    if (!IsAlive() || (newParent && !newParent->IsAlive())) {
        // What is put below the dead dies with it, and moving away doesn't save what died with its old parent.
        scene.MarkDead(*this);
        scene.dead.push_back({*this, nullptr});
    } else {
        scene.Refresh(*this);
    }
}

int SceneObject::SiblingIndex() const
{
    const auto& siblings = Siblings();
    return static_cast<int>(std::find_if(siblings.begin(), siblings.end(), [this](const auto& sibling) {
        return sibling.get() == this;
    }) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index)
{
    if (isBeingFreed)
        return;
    std::unique_ptr<SceneObject> self = TakeFromSiblings();
    auto& siblings = Siblings();
    // The index counts places in the list without this object: in A, B, C, moving A to 1 gives B,
    // A, C. An index of 9 is clamped and puts it last.
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), std::move(self));
}

int SceneObject::Depth() const
{
    return parent ? parent->Depth() + 1 : 0;
}

bool SceneObject::IsBelow(const SceneObject& ancestor) const
{
    for (const SceneObject* object = this; object; object = object->parent) {
        if (object == &ancestor)
            return true;
    }
    return false;
}

std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const
{
    return parent ? parent->children : Scene::Current().roots;
}

// Hands ownership to the caller, who has to put the object into a list again, or it is freed with
// the pointer. `parent` stays as it was.
std::unique_ptr<SceneObject> SceneObject::TakeFromSiblings()
{
    auto& siblings = Siblings();
    const auto place = siblings.begin() + SiblingIndex();
    std::unique_ptr<SceneObject> self = std::move(*place);
    siblings.erase(place);
    return self;
}

const TypeInfo& SceneObject::FindOrDescribe(TypeId type, uint32_t callbacks, bool describesItself)
{
    if (const TypeInfo* registered = Types::Find(type))
        return *registered;
    if (describesItself)
        throw std::logic_error(TypeName(type) + " describes itself, but no list of types names it");
    // ClassOf and the components hold on to these descriptions, so they must neither move nor go
    // away. An unordered_map leaves its elements in place when it grows, and the map itself is
    // never freed.
    static auto* const unregistered = new std::unordered_map<TypeId, TypeInfo>;
    TypeInfo& info = (*unregistered)[type];
    info.id = type;
    info.fullName = info.name = TypeName(type);
    info.callbacks = callbacks;
    return info;
}

Component& SceneObject::AddComponent(const TypeInfo& componentClass)
{
    void* const made = componentClass.create ? componentClass.create() : nullptr;
    // The Component part needn't lie where the untyped pointer points, so Cast works out its
    // address before the static_cast.
    auto* const component = static_cast<Component*>(made ? componentClass.Cast(made, typeid(Component)) : nullptr);
    if (!component)
        throw std::invalid_argument("Not a component that can be added by its class: " + componentClass.fullName);
    return Add(std::unique_ptr<Component>(component), componentClass);
}

void SceneObject::AddCompanions(const TypeInfo& componentClass)
{
    // Bases go first, so their companions are there before those of the class itself.
    for (const TypeInfo::Base& base : componentClass.bases) {
        if (const TypeInfo* const info = Types::Find(base.type))
            AddCompanions(*info);
    }
    for (const TypeId companion : componentClass.companions) {
        // Checked anew for each companion, as one added before may have brought it along. Dead
        // components don't count.
        const bool isThere = std::any_of(components.begin(), components.end(),
            [companion](const auto& present) { return present->IsAlive() && present->Class().IsA(companion); });
        if (isThere)
            continue;
        const TypeInfo* const info = Types::Find(companion);
        if (!info)
            throw std::logic_error(componentClass.fullName + " needs an unknown companion: " + TypeName(companion));
        // This runs Add again, so a companion first gets its own companions. Classes must not need
        // each other in a circle: a component is attached only after its companions, so neither
        // would find the other.
        AddComponent(*info);
    }
}

Component& SceneObject::Add(std::unique_ptr<Component> owned, const TypeInfo& componentClass)
{
    MainThread::Require("the scene");
    AddCompanions(componentClass);
    // When the object is alive but not active in the scene, nothing follows this step, and no
    // callback runs here.
    Component& component = Attach(std::move(owned), componentClass);
    if (!IsAlive())
        Scene::Current().MarkDead(component); // It goes with its object, without ever being called.
    else if (activeInScene)
        Scene::Current().Awaken(component);
    return component;
}

Component& SceneObject::Attach(std::unique_ptr<Component> owned, const TypeInfo& componentClass)
{
    Component& component = *owned;
    component.object = this;
    component.info = &componentClass;
    if (auto* const newTransform = dynamic_cast<Transform*>(&component)) {
        if (!components.empty()) {
            if (transform->localPosition != Vector3::Zero)
                newTransform->SetLocalPosition(transform->localPosition); // A rectangle has its own way to keep it.
            // Written past the setters, as a new transform starts out not current and needs no
            // marking.
            newTransform->localRotation = transform->localRotation;
            newTransform->localScale = transform->localScale;
            // It has to be the old transform: MarkMoved stops at one that isn't current, and would
            // not reach the children from the new one.
            transform->MarkMoved(); // For those below.
            // From here `owned` holds the old transform. In a template it is freed with `owned`,
            // by which time `transform` points to the new one.
            components.front().swap(owned);
            if (inScene) { // Like all that goes, the old one keeps its memory until the end of the frame.
                Scene& scene = Scene::Current();
                scene.MarkDead(*owned);
                scene.dead.push_back({nullptr, *owned});
                components.push_back(std::move(owned));
            }
        } else {
            components.push_back(std::move(owned));
        }
        transform = newTransform;
    } else {
        components.push_back(std::move(owned));
    }
    return component;
}

Component* SceneObject::Collect(Test isOne, Scope scope, std::vector<Component*>* all) const
{
    MainThread::Require("the scene");
    switch (scope) {
    case Scope::Own:
        return CollectOwn(isOne, all);
    case Scope::BelowAll:
        return CollectBelow(isOne, Search::All, all);
    case Scope::BelowActive:
        return CollectBelow(isOne, Search::ActiveOnly, all);
    case Scope::Above:
        // With a list, CollectOwn gives null and the walk goes on to the top; without one it ends
        // at the nearest match.
        for (const SceneObject* object = this; object; object = object->parent) {
            if (Component* const found = object->CollectOwn(isOne, all))
                return found;
        }
        break;
    }
    return nullptr;
}

Component* SceneObject::CollectOwn(Test isOne, std::vector<Component*>* all) const
{
    for (const auto& component : components) {
        // A component that was removed from a living object is not found; inside a dead object searches still work.
        if ((component->IsAlive() || !IsAlive()) && isOne(*component)) {
            if (!all)
                return component.get();
            all->push_back(component.get());
        }
    }
    return nullptr;
}

Component* SceneObject::CollectBelow(Test isOne, Search search, std::vector<Component*>* all) const
{
    // This is the object's own flag, not activeInScene: inactive ancestors don't hinder the
    // search, but an inactive starting object gives nothing.
    if (search == Search::ActiveOnly && !active)
        return nullptr;
    if (Component* const found = CollectOwn(isOne, all))
        return found;
    for (const auto& child : children) {
        if (IsAlive() && !child->IsAlive())
            continue;
        if (Component* const found = child->CollectBelow(isOne, search, all))
            return found;
    }
    return nullptr;
}

Handle<SceneObject> SceneObject::FindDescendant(std::string_view path) const
{
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const auto& child : children) {
        if (child->name != first || (IsAlive() && !child->IsAlive()))
            continue;
        if (slash == std::string_view::npos)
            return *child;
        // Siblings may share a name. For "a/b" with two children "a", of which only the second has
        // a "b", the first gives none and the loop goes on.
        if (const Handle<SceneObject> found = child->FindDescendant(path.substr(slash + 1)))
            return found;
    }
    return nullptr;
}

std::string SceneObject::Path() const
{
    return parent ? parent->Path() + "/" + name : name;
}

} // namespace Engine
