#pragma once

#include "engine/scene/Component.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"
#include "foundation/lifecycle/LifecycleBroadcasting.h"

#include <concepts>
#include <cstdint>

namespace KorvaneModules::ComponentLifecycle {

enum class InitializationTiming : int32_t { Awake = 0, Start = 1, EnableDisable = 2 };

/// Base of controllers that set up every component of a kind as it comes into being. `T` is a class or an interface.
/// A `T` that announces itself is heard from directly, any other through the `LifecycleBroadcaster` on its object.
/// Components that came before the handler are not told of.
template <class T> class ComponentLifecycleHandler {
public:
    using InitializationTiming = ComponentLifecycle::InitializationTiming;

    explicit ComponentLifecycleHandler(InitializationTiming timing)
    {
        using Hub = LifecycleBroadcasting;
        const bool isByEnabling = timing == InitializationTiming::EnableDisable;
        if constexpr (std::derived_from<T, ComponentLifecycleBroadcaster>) {
            Hub::ComponentEvent& begins = isByEnabling  ? Hub::ComponentEnabled()
                : timing == InitializationTiming::Start ? Hub::ComponentStarted()
                                                        : Hub::ComponentAwakened();
            Hub::ComponentEvent& ends = isByEnabling ? Hub::ComponentDisabled() : Hub::ComponentWillBeDestroyed();
            beginning = begins.Subscribe([this](Engine::Component& component) { TryInitializeComponent(component); });
            ending = ends.Subscribe([this](Engine::Component& component) { TryTeardownComponent(component); });
        } else {
            Hub::SceneObjectEvent& begins = isByEnabling ? Hub::SceneObjectEnabled()
                : timing == InitializationTiming::Start  ? Hub::SceneObjectStarted()
                                                         : Hub::SceneObjectAwakened();
            Hub::SceneObjectEvent& ends = isByEnabling ? Hub::SceneObjectDisabled() : Hub::SceneObjectWillBeDestroyed();
            beginning = begins.Subscribe([this](const SceneObjectBehaviours& all) { InitializeSceneObject(all); });
            ending = ends.Subscribe([this](const SceneObjectBehaviours& all) { TeardownSceneObject(all); });
        }
    }
    virtual ~ComponentLifecycleHandler() = default;
    ComponentLifecycleHandler(const ComponentLifecycleHandler&) = delete;

    virtual void InitializeComponent(T& component) = 0;
    virtual void TeardownComponent(T& component) { }

    void TryInitializeComponent(Engine::Component& component)
    {
        if (T* const wanted = dynamic_cast<T*>(&component))
            InitializeComponent(*wanted);
    }
    void TryTeardownComponent(Engine::Component& component)
    {
        if (T* const wanted = dynamic_cast<T*>(&component))
            TeardownComponent(*wanted);
    }
    void InitializeSceneObject(const SceneObjectBehaviours& components)
    {
        for (const Engine::Handle<Engine::Component>& component : components) {
            if (enabled && component.Get())
                TryInitializeComponent(*component);
        }
    }
    void TeardownSceneObject(const SceneObjectBehaviours& components)
    {
        for (const Engine::Handle<Engine::Component>& component : components) {
            if (enabled && component.Get())
                TryTeardownComponent(*component);
        }
    }

    /// Off: components that are heard of through their object are let alone.
    bool enabled = true;

private:
    Engine::Subscription beginning;
    Engine::Subscription ending;
};

} // namespace KorvaneModules::ComponentLifecycle
