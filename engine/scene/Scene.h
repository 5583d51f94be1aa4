#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

enum class Primitive;

/// The one scene of the run: owns all objects, calls their components, and buries what was destroyed.
/// Main thread only. The application makes it and runs its phases.
class Scene {
public:
    Scene();
    ~Scene();
    Scene(const Scene&) = delete;

    /// The scene of the running application; throws when there is none.
    static Scene& Current();

    /// Active, at the top or under a parent, no placement of its own, layer 0.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    /// A cube, sphere or cylinder with its mesh and collider, at the top.
    static SceneObject& Create(Primitive primitive);
    /// Deep copy of a template's object or a live one, with all descendants and stored fields. References inside the
    /// source point into the copy. The copy's name ends in "(Clone)"; callbacks of its active parts have run on return.
    static SceneObject& Copy(const SceneObject& source, SceneObject* parent = nullptr);
    /// Copies the component's object and gives the component's counterpart. T may be an interface.
    template <class T> static T& Copy(const Ref<T>& source, SceneObject* parent = nullptr)
    {
        return dynamic_cast<T&>(CopyWith(dynamic_cast<const Component&>(*source), parent));
    }
    static SceneObject& Copy(const Ref<SceneObject>& source, SceneObject* parent = nullptr)
    {
        return Copy(*source, parent);
    }

    /// The object and everything now below it is dead from here on; the memory goes at the end of the frame.
    /// Doing it twice does nothing.
    static void Destroy(SceneObject& object);
    static void Destroy(Component& component);
    template <class T> static void Destroy(const Handle<T>& target)
    {
        if (target)
            Destroy(*target);
    }
    /// At the end of the frame in which that much game time has passed; until then the object lives as before.
    static void Destroy(SceneObject& object, float seconds);
    static void Destroy(Component& component, float seconds);
    template <class T> static void Destroy(const Handle<T>& target, float seconds)
    {
        if (target)
            Destroy(*target, seconds);
    }
    /// All of it inside the call. Only for tools that lay out objects.
    static void DestroyNow(SceneObject& object);

    /// An object outside the scene, from which copies are made. Its components get no callbacks.
    static Ref<SceneObject> CreateTemplate(std::string name);
    /// A part of a template: it belongs to `parent` and is never in the scene.
    static SceneObject& CreateInTemplate(std::string name, SceneObject& parent);

    // Searches through the whole scene, inactive objects included, templates never.
    template <class T> static Handle<T> FindAny()
    {
        for (const auto& root : Current().roots) {
            if (!root->IsAlive())
                continue;
            if (const Handle<T> found = root->FindBelow<T>(Search::All))
                return found;
        }
        return nullptr;
    }
    template <class T> static std::vector<Handle<T>> FindAll()
    {
        std::vector<Handle<T>> all;
        for (const auto& root : Current().roots) {
            if (!root->IsAlive())
                continue;
            const std::vector<Handle<T>> found = root->FindAllBelow<T>(Search::All);
            all.insert(all.end(), found.begin(), found.end());
        }
        return all;
    }
    const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return roots; }

    /// Calls a method that is registered for messages on a component of the object with that name; else logs a line.
    static void SendMessage(std::string_view objectName, std::string_view method, const std::string* text = nullptr);

    /// Calls one callback of every component of the object that has it and is active, each under its own guard.
    template <class Call> static void Notify(SceneObject& object, Callback callback, const Call& call)
    {
        NotifyEach(object, callback, [&call](Component& component) { call(component); });
    }

    // Phases of the frame, called by the application.
    void RunDueStarts();
    void RunSteps();
    /// Updates of the classes with an execution order below 0.
    void RunEarlyUpdates();
    void RunUpdates();
    void RunLateUpdates();
    void RunPaused(bool paused);
    void RunQuit();
    void BuryDead();

private:
    friend class SceneObject;
    friend class Component;

    /// Components that have one callback, in execution order.
    class CallList {
    public:
        void Add(Component& component);
        void Remove(Component& component);
        /// Calls those that were there at the beginning and still are.
        template <class Call> void Run(int64_t fromOrder, int64_t toOrder, const Call& call);

    private:
        struct Entry {
            int32_t order;
            uint32_t id;
            Component* component; // null once removed

            auto operator<=>(const Entry& other) const
            {
                return order != other.order ? order <=> other.order : id <=> other.id;
            }
            bool operator==(const Entry& other) const { return order == other.order && id == other.id; }
        };
        void Merge();

        std::vector<Entry> entries;
        std::vector<Entry> joining; // take part from the next phase on
        int walks = 0;
        bool hasGaps = false;
    };

    /// Something destroyed in this frame: an object with all below it, or one component.
    struct Dead {
        Handle<SceneObject> object;
        Handle<Component> component;
    };

    /// Something that is to be destroyed later.
    struct Doomed {
        Dead target;
        double gameTime;
    };

    /// Told of every object (no class) and component (its class) with its copy.
    using OnCloned =
        std::function<void(const HandleTarget& source, HandleTarget& copy, const TypeInfo* componentClass)>;

    static Component& CopyWith(const Component& source, SceneObject* parent);
    static void CheckParent(const SceneObject* parent);
    static std::unique_ptr<SceneObject> CloneTree(const SceneObject& source, const OnCloned& cloned);
    static void NotifyEach(SceneObject& object, Callback callback, const std::function<void(Component&)>& call);

    /// Works out `activeInScene` of the subtree and calls what follows from a change.
    void Refresh(SceneObject& top);
    static void RefreshFlags(SceneObject& object);
    /// `Created`, then `Enabled`, of all that have become active.
    void Awaken(SceneObject& top);
    void Awaken(Component& component);
    void PutToSleep(SceneObject& top);
    void CallEnabled(Component& component);
    void CallDisabled(Component& component);
    void RemoveFromLists(Component& component);

    void MarkDead(SceneObject& object);
    void MarkDead(Component& component);
    void DestroyWhatIsDue();
    void CallLast(const std::vector<Component*>& components);
    void Free(const Dead& dead);
    /// Components below and on `top` in the order of searches.
    static void ListComponents(SceneObject& top, std::vector<Component*>& list);
    /// Components of active objects with that callback, disabled ones too, in execution order.
    std::vector<Handle<Component>> AllWith(Callback callback) const;

    std::vector<std::unique_ptr<SceneObject>> roots;
    CallList steps;
    CallList updates;
    CallList lateUpdates;
    std::vector<Handle<Component>> dueStarts;
    std::vector<Dead> dead;
    std::vector<Doomed> doomed;
};

} // namespace Engine
