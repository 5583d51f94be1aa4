/*
 * Runs the life of objects and components: creation, waking, the calls of each phase, destruction
 * and freeing. Changes of activity go through Refresh, which works out the flags and then wakes or
 * puts to sleep; enabling a component also enters it into the call lists and queues its Start.
 * Destroy only marks and queues, while BuryDead makes the last calls and frees. Callbacks may
 * change the scene, so a component's state is set before the call it stands for. Start must have
 * run before the lists call a component.
 */
#include "engine/scene/Scene.h"

#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/scene/Transform.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

// Set by the constructor and cleared by the destructor; it owns nothing.
Scene* currentScene = nullptr;

/// For loops over callbacks, which may free what comes later.
std::vector<Handle<Component>> HandlesOf(const std::vector<Component*>& components)
{
    std::vector<Handle<Component>> handles;
    handles.reserve(components.size());
    for (Component* component : components)
        handles.emplace_back(*component);
    return handles;
}

// Lower execution order first, then lower id, so the result never depends on the order of the
// list. Both handles are dereferenced, so callers must drop empty ones before sorting.
bool IsCalledEarlier(const Handle<Component>& a, const Handle<Component>& b)
{
    return std::pair(a->Class().executionOrder, a.UniqueId()) < std::pair(b->Class().executionOrder, b.UniqueId());
}

void CheckDestroyable(const SceneObject& object)
{
    if (!object.IsInScene())
        throw std::invalid_argument("Templates are not destroyed but let go: " + object.Path());
}

void CheckDestroyable(const Component& component)
{
    if (&component == &component.GetTransform())
        throw std::invalid_argument("A transform goes only with its object: " + component.GetSceneObject().Path());
}

} // namespace

Scene::Scene()
{
    if (currentScene)
        throw std::logic_error("There is a scene already");
    currentScene = this;
}

Scene::~Scene()
{
    // Last callbacks may make objects, which go too; one that always makes the next must not keep us here.
    for (int round = 0; round < 10 && !roots.empty(); ++round) {
        for (const auto& root : roots) {
            if (root->IsAlive())
                MarkDead(*root);
            // A root destroyed earlier may be queued already. The second entry does no harm: its
            // last calls are done by then, and once the object is freed the handle reaches
            // nothing.
            dead.push_back({*root, nullptr});
        }
        BuryDead();
    }
    // Frees what the rounds have left, without last callbacks. The scene stays current until this
    // is done, so destructors can still reach it.
    roots.clear();
    currentScene = nullptr;
}

Scene& Scene::Current()
{
    MainThread::Require("the scene");
    if (!currentScene)
        ThrowNone(typeid(Scene));
    return *currentScene;
}

void Scene::CheckParent(const SceneObject* parent)
{
    if (parent && !parent->IsInScene())
        throw std::invalid_argument("What lives in the scene can't be put into a template: " + parent->Path());
}

SceneObject& Scene::Create(std::string name, SceneObject* parent)
{
    CheckParent(parent);
    Scene& scene = Current();
    std::unique_ptr<SceneObject> owned(new SceneObject(std::move(name), true));
    SceneObject& object = *owned;
    // Siblings takes no argument, so the parent must be set before it can give the right list.
    object.parent = parent;
    object.Siblings().push_back(std::move(owned));
    if (parent && !parent->IsAlive()) {
        // The parent's own marking is over, so a late child is marked and queued by itself. Being
        // dead, it can't become active, and Refresh wakes nothing.
        scene.MarkDead(object);
        scene.dead.push_back({object, nullptr});
    }
    scene.Refresh(object);
    return object;
}

Ref<SceneObject> Scene::CreateTemplate(std::string name)
{
    MainThread::Require("the scene");
    return std::shared_ptr<SceneObject>(new SceneObject(std::move(name), false));
}

SceneObject& Scene::CreateInTemplate(std::string name, SceneObject& parent)
{
    MainThread::Require("the scene");
    if (parent.IsInScene())
        throw std::invalid_argument("Not a part of a template: " + parent.Path());
    std::unique_ptr<SceneObject> owned(new SceneObject(std::move(name), false));
    owned->parent = &parent;
    return *parent.children.emplace_back(std::move(owned));
}

void Scene::Destroy(SceneObject& object)
{
    // Comes before the check, so destroying something twice is harmless.
    if (!object.IsAlive())
        return;
    CheckDestroyable(object);
    Scene& scene = Current();
    scene.MarkDead(object);
    scene.dead.push_back({object, nullptr});
}

void Scene::Destroy(Component& component)
{
    if (!component.IsAlive())
        return;
    CheckDestroyable(component);
    Scene& scene = Current();
    scene.MarkDead(component);
    scene.dead.push_back({nullptr, component});
}

void Scene::Destroy(SceneObject& object, float seconds)
{
    // Checked at once, so that the mistake shows at the call and not when the time is up.
    CheckDestroyable(object);
    if (seconds > 0.0f)
        Current().doomed.push_back({{object, nullptr}, Clock::GameTime() + seconds});
    else
        Destroy(object);
}

void Scene::Destroy(Component& component, float seconds)
{
    CheckDestroyable(component);
    if (seconds > 0.0f)
        Current().doomed.push_back({{nullptr, component}, Clock::GameTime() + seconds});
    else
        Destroy(component);
}

void Scene::DestroyWhatIsDue()
{
    // Only one of the two handles is set, and Destroy skips the empty one. Destroy makes no
    // component callbacks, so `doomed` can't grow during the walk.
    for (const auto& [target, gameTime] : doomed) {
        if (gameTime <= Clock::GameTime()) {
            Destroy(target.object);
            Destroy(target.component);
        }
    }
    // Also drops entries whose target was destroyed in some other way before its time.
    std::erase_if(doomed, [](const Doomed& one) { return !one.target.object && !one.target.component; });
}

// Accepts an object that is already dead and waiting for BuryDead; its queued handle then reaches
// nothing.
void Scene::DestroyNow(SceneObject& object)
{
    CheckDestroyable(object);
    Scene& scene = Current();
    if (object.IsAlive())
        scene.MarkDead(object);
    const Dead dying = {object, nullptr};
    // Callbacks may put more below it, which goes with it.
    while (dying.object.Get()) {
        std::vector<Component*> components;
        ListComponents(object, components);
        // CallLast clears `created`, so each round is left with only what callbacks have added
        // since, and the loop ends when there is nothing new.
        std::erase_if(components, [](const Component* component) { return !component->created; });
        if (components.empty())
            break;
        scene.CallLast(components);
    }
    scene.Free(dying);
}

// Marks the whole subtree without calling anything. Parts that died earlier are skipped, as
// whatever was below them was marked then.
void Scene::MarkDead(SceneObject& object)
{
    object.HandleTarget::MarkDead();
    for (const auto& component : object.components) {
        if (component->IsAlive())
            MarkDead(*component);
    }
    for (const auto& child : object.children) {
        if (child->IsAlive())
            MarkDead(*child);
    }
}

// Leaves the lists at once, so no phase calls it any more, but keeps `enabledCalled` and
// `created`, by which CallLast knows which last calls are owed.
void Scene::MarkDead(Component& component)
{
    component.HandleTarget::MarkDead();
    RemoveFromLists(component);
}

// First makes the last calls for everything that died, then frees it. An entry whose target is
// already freed has two empty handles and passes through without effect.
void Scene::BuryDead()
{
    DestroyWhatIsDue();
    // Callbacks may destroy more, which goes in the same phase.
    for (size_t i = 0; i < dead.size(); ++i) {
        std::vector<Component*> components;
        if (SceneObject* const object = dead[i].object.Get())
            ListComponents(*object, components);
        else if (Component* const component = dead[i].component.Get())
            components.push_back(component);
        CallLast(components);
    }
    // Nothing is freed before all last calls are made, so one dying component can still reach
    // another. What destructors queue goes into the emptied list and waits for the next time.
    const std::vector<Dead> buried = std::move(dead);
    dead.clear();
    for (const Dead& one : buried)
        Free(one);
}

// Disables all before the first Destroyed. The targets are usually dead, so `Get` is asked, which
// still reaches them until they are freed.
void Scene::CallLast(const std::vector<Component*>& components)
{
    const std::vector<Handle<Component>> handles = HandlesOf(components);
    for (const Handle<Component>& component : handles) {
        if (component.Get())
            CallDisabled(*component);
    }
    for (const Handle<Component>& component : handles) {
        // Clearing the flag first makes this happen once at most, and not at all for what was
        // never created.
        if (component.Get() && std::exchange(component->created, false))
            Guard::Run([&] { component->Destroyed(); });
    }
}

void Scene::Free(const Dead& one)
{
    if (SceneObject* const object = one.object.Get()) {
        // Taken out of its list first and freed at the end of the block, so destructors no longer
        // find it among its siblings.
        const std::unique_ptr<SceneObject> last = object->TakeFromSiblings();
    } else if (Component* const component = one.component.Get()) {
        auto& components = component->GetSceneObject().components;
        const auto place = std::find_if(
            components.begin(), components.end(), [component](const auto& c) { return c.get() == component; });
        // Moved out before the erase, so the destructor runs when the list is in order again.
        const std::unique_ptr<Component> last = std::move(*place);
        components.erase(place);
    }
}

// Depth first: an object's own components, then each child's subtree. Dead and inactive ones are
// listed too, so callers must filter.
void Scene::ListComponents(SceneObject& top, std::vector<Component*>& list)
{
    for (const auto& component : top.components)
        list.push_back(component.get());
    for (const auto& child : top.children)
        ListComponents(*child, list);
}

// Goes from the top down, since each child reads the flag its parent has just been given.
void Scene::RefreshFlags(SceneObject& object)
{
    object.activeInScene =
        object.inScene && object.active && object.IsAlive() && (!object.parent || object.parent->activeInScene);
    for (const auto& child : object.children)
        RefreshFlags(*child);
}

// Compares only the top's flag before and after. Moving an active object below another active
// parent therefore calls nothing.
void Scene::Refresh(SceneObject& top)
{
    const bool wasActive = top.activeInScene;
    RefreshFlags(top);
    if (top.activeInScene == wasActive)
        return; // Waking it again, from a `Created` that moves it, would enable what isn't wholly created yet.
    if (top.activeInScene)
        Awaken(top);
    else
        PutToSleep(top);
}

// Creates everything before enabling anything, so an Enabled finds its neighbours created. Both
// loops test again before each call, because earlier callbacks may have changed the answer.
void Scene::Awaken(SceneObject& top)
{
    std::vector<Component*> list;
    ListComponents(top, list);
    const std::vector<Handle<Component>> components = HandlesOf(list);
    // A callback may switch off, destroy or even free what comes later.
    for (const Handle<Component>& component : components) {
        if (component && !component->created && component->object->activeInScene) {
            component->created = true;
            Guard::Run([&] { component->Created(); });
        }
    }
    for (const Handle<Component>& component : components) {
        if (component && component->created && component->enabled && component->object->activeInScene)
            CallEnabled(*component);
    }
}

void Scene::Awaken(Component& component)
{
    // Created may destroy or free the component, so the handle is asked before the reference is
    // used again.
    const Handle<Component> handle = component;
    component.created = true;
    Guard::Run([&] { component.Created(); });
    if (handle && component.IsActiveAndEnabled())
        CallEnabled(component);
}

void Scene::PutToSleep(SceneObject& top)
{
    std::vector<Component*> components;
    ListComponents(top, components);
    for (const Handle<Component>& component : HandlesOf(components)) {
        // One that a callback has switched on again meanwhile stays on.
        if (component && !component->object->activeInScene)
            CallDisabled(*component);
    }
}

// Does nothing when already enabled, so each Enabled is matched by one Disabled.
void Scene::CallEnabled(Component& component)
{
    if (std::exchange(component.enabledCalled, true))
        return;
    // The lists come before the callback: if Enabled switches the component off or destroys it,
    // the removal finds it there. Added afterwards, it would stay in them.
    if (component.Has(Callback::Step))
        steps.Add(component);
    if (component.Has(Callback::Update))
        updates.Add(component);
    if (component.Has(Callback::LateUpdate))
        lateUpdates.Add(component);
    // `startIsDue` keeps a component that is switched off and on again before its start from being
    // queued twice.
    if (!component.started && !std::exchange(component.startIsDue, true))
        dueStarts.emplace_back(component);
    Guard::Run([&] { component.Enabled(); });
}

void Scene::CallDisabled(Component& component)
{
    if (!std::exchange(component.enabledCalled, false))
        return;
    RemoveFromLists(component);
    Guard::Run([&] { component.Disabled(); });
}

// May run twice for one component, in MarkDead and then in CallDisabled; the second time changes
// nothing.
void Scene::RemoveFromLists(Component& component)
{
    if (component.Has(Callback::Step))
        steps.Remove(component);
    if (component.Has(Callback::Update))
        updates.Remove(component);
    if (component.Has(Callback::LateUpdate))
        lateUpdates.Remove(component);
}

// Starts may enable or create further components, which are queued anew, so this repeats until no
// start is due.
void Scene::RunDueStarts()
{
    while (!dueStarts.empty()) {
        std::vector<Handle<Component>> due = std::move(dueStarts);
        dueStarts.clear();
        // Must come before the sort, whose comparison dereferences the handles.
        std::erase_if(due, [](const Handle<Component>& component) { return !component; });
        std::sort(due.begin(), due.end(), IsCalledEarlier);
        for (const Handle<Component>& component : due) {
            if (!component)
                continue;
            component->startIsDue = false;
            if (!component->enabledCalled || component->started)
                continue; // Switched off before its start: it is due again when it comes back.
            component->started = true;
            Guard::Run([&] { component->Start(); });
        }
    }
}

void Scene::RunSteps()
{
    // Orders are 32 bits wide, so these limits include them all, although the upper one is
    // exclusive.
    steps.Run(INT64_MIN, INT64_MAX, [](Component& component) { component.Step(); });
}

void Scene::RunEarlyUpdates()
{
    // Uses the same list as RunUpdates: order -1 is called here, order 0 there.
    updates.Run(INT64_MIN, 0, [](Component& component) { component.Update(); });
}

void Scene::RunUpdates()
{
    updates.Run(0, INT64_MAX, [](Component& component) { component.Update(); });
}

void Scene::RunLateUpdates()
{
    lateUpdates.Run(INT64_MIN, INT64_MAX, [](Component& component) { component.LateUpdate(); });
}

void Scene::RunPaused(bool paused)
{
    for (const Handle<Component>& component : AllWith(Callback::Paused)) {
        if (component)
            Guard::Run([&] { component->Paused(paused); });
    }
}

void Scene::RunQuit()
{
    for (const Handle<Component>& component : AllWith(Callback::Quit)) {
        if (component)
            Guard::Run([&] { component->Quit(); });
    }
}

std::vector<Handle<Component>> Scene::AllWith(Callback callback) const
{
    std::vector<Component*> list;
    for (const auto& root : roots)
        ListComponents(*root, list);
    std::vector<Handle<Component>> with;
    for (Component* component : list) {
        // MarkDead leaves `activeInScene` as it was, so being alive is tested separately.
        if (component->Has(callback) && component->created && component->IsAlive() && component->object->activeInScene)
            with.emplace_back(*component);
    }
    std::sort(with.begin(), with.end(), IsCalledEarlier);
    return with;
}

void Scene::NotifyEach(SceneObject& object, Callback callback, const std::function<void(Component&)>& call)
{
    const Handle<SceneObject> notified = object;
    // Goes by index and reads the size each time, because a call may add components. The handle
    // ends the loop once the object itself is freed.
    for (size_t i = 0; notified.Get() && i < object.components.size(); ++i) {
        Component& component = *object.components[i];
        if (component.Has(callback) && component.enabledCalled && component.IsActiveAndEnabled())
            Guard::Run([&] { call(component); });
    }
}

// The first component that knows the method takes the message, and the search ends there; objects
// that share the name are tried in turn.
void Scene::SendMessage(std::string_view objectName, std::string_view method, const std::string* text)
{
    std::vector<Component*> all;
    for (const auto& root : Current().roots)
        ListComponents(*root, all);
    for (Component* component : all) {
        if (component->IsAlive() && component->object->name == objectName) {
            bool isKnown = true; // It was there when it threw.
            Guard::Run([&] { isKnown = component->info->SendMessage(method, dynamic_cast<void*>(component), text); });
            if (isKnown)
                return;
        }
    }
    Log::Warning("Nobody on an object \"{}\" takes the message \"{}\"", objectName, method);
}

// Call lists

void Scene::CallList::Add(Component& component)
{
    // Goes to `joining` and not to `entries`, which a Run may be walking and which must stay
    // sorted.
    joining.push_back({component.Class().executionOrder, component.UniqueId(), &component});
}

void Scene::CallList::Remove(Component& component)
{
    const Entry wanted{component.Class().executionOrder, component.UniqueId(), &component};
    std::erase(joining, wanted);
    const auto place = std::lower_bound(entries.begin(), entries.end(), wanted);
    if (place != entries.end() && *place == wanted) {
        // Emptied but not erased: a walk may be going on, and the order and id that stay behind
        // keep the binary search working.
        place->component = nullptr;
        hasGaps = true;
    }
}

void Scene::CallList::Merge()
{
    // A Run inside another must not move the entries under the outer one; the outermost merges
    // next time.
    if (walks > 0)
        return;
    // Gaps go first, so a component that left and came back doesn't meet its old entry with the
    // same key.
    if (std::exchange(hasGaps, false))
        std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
    if (joining.empty())
        return;
    std::sort(joining.begin(), joining.end());
    const auto middle = static_cast<std::ptrdiff_t>(entries.size());
    entries.insert(entries.end(), joining.begin(), joining.end());
    // Both parts are sorted by now: orders -5, 0, 10 joined by 3 become -5, 0, 3, 10.
    std::inplace_merge(entries.begin(), entries.begin() + middle, entries.end());
    joining.clear();
}

template <class Call> void Scene::CallList::Run(int64_t fromOrder, int64_t toOrder, const Call& call)
{
    Merge();
    ++walks;
    for (const Entry& entry : entries) {
        // Tested anew for each entry, as an earlier call may have emptied it. The range includes
        // `fromOrder` but not `toOrder`.
        if (entry.component && entry.component->started && entry.order >= fromOrder && entry.order < toOrder)
            Guard::Run([&] { call(*entry.component); });
    }
    --walks;
}

} // namespace Engine
