#pragma once

#include "engine/core/Handle.h"
#include "engine/types/TypeInfo.h"

#include <cstdint>
#include <type_traits>

namespace Engine {

class Collider;
class Scene;
class SceneObject;
class Transform;
struct Contact;

/// Which life-cycle callbacks a component class has; the scene calls only these.
enum class Callback : uint32_t {
    Step = 1 << 0,
    Update = 1 << 1,
    LateUpdate = 1 << 2,
    TriggerEntered = 1 << 3,
    TriggerLeft = 1 << 4,
    ContactBegan = 1 << 5,
    Paused = 1 << 6,
    Quit = 1 << 7,
};

/// A behaviour on a scene object, made by `SceneObject::AddComponent` or from a template and owned by the object.
/// Subclasses override the callbacks that they need, publicly, and have a constructor without arguments.
/// An error that leaves a callback is logged; everything else goes on.
class Component : public HandleTarget {
public:
    ~Component() override;

    SceneObject& GetSceneObject() const { return *object; }
    Transform& GetTransform() const;

    /// The component's own flag. Switching it calls `Enabled` or `Disabled` inside the call while the object is
    /// active in the scene.
    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool value);
    /// Enabled, alive, and on an object that is active in the scene.
    bool IsActiveAndEnabled() const;

    const TypeInfo& Class() const { return *info; }

    // Life cycle, in this order.
    /// Once, inside the call that makes the object, or at the first activation of one that starts inactive.
    virtual void Created() { }
    virtual void Enabled() { }
    /// Once, after the creating call has returned and before the first step, update or picture.
    virtual void Start() { }
    /// Before each physics step.
    virtual void Step() { }
    virtual void Update() { }
    virtual void LateUpdate() { }
    virtual void Disabled() { }
    /// Once, at the end of the frame in which the component was destroyed, if it was ever created.
    virtual void Destroyed() { }

    /// `other` touches a trigger of this object or of its body, or is a trigger that does.
    virtual void TriggerEntered(Collider& other) { }
    virtual void TriggerLeft(Collider& other) { }
    virtual void ContactBegan(const Contact& contact) { }

    /// The application goes to the background (true) or comes back.
    virtual void Paused(bool paused) { }
    virtual void Quit() { }

    static void Describe(TypeDescription<Component>& type);
    /// Called by the type registry for every class of components.
    template <class T> static void DescribeClass(TypeInfo& info) { info.callbacks = CallbacksOf<T>(); }

protected:
    Component() = default;

private:
    friend class Scene;
    friend class SceneObject;

    /// Set bits for everything that is overridden; what can't be told, such as a private override, counts as set.
    template <class T> static constexpr uint32_t CallbacksOf()
    {
        uint32_t callbacks = 0;
#define QUARLOW_CALLBACK(NAME)                                                                                         \
    if constexpr (requires { &T::NAME; }) {                                                                            \
        if constexpr (!std::is_same_v<decltype(&T::NAME), decltype(&Component::NAME)>)                                 \
            callbacks |= static_cast<uint32_t>(Callback::NAME);                                                        \
    } else {                                                                                                           \
        callbacks |= static_cast<uint32_t>(Callback::NAME);                                                            \
    }
        QUARLOW_CALLBACK(Step)
        QUARLOW_CALLBACK(Update)
        QUARLOW_CALLBACK(LateUpdate)
        QUARLOW_CALLBACK(TriggerEntered)
        QUARLOW_CALLBACK(TriggerLeft)
        QUARLOW_CALLBACK(ContactBegan)
        QUARLOW_CALLBACK(Paused)
        QUARLOW_CALLBACK(Quit)
#undef QUARLOW_CALLBACK
        return callbacks;
    }
    bool Has(Callback callback) const { return (info->callbacks & static_cast<uint32_t>(callback)) != 0; }

    SceneObject* object = nullptr;
    const TypeInfo* info = nullptr;
    bool enabled = true;
    bool created = false;
    bool enabledCalled = false; // between the calls of `Enabled` and `Disabled`
    bool started = false;
    bool startIsDue = false;
};

} // namespace Engine
