#pragma once

#include "engine/core/Event.h"
#include "engine/core/Handle.h"

#include <vector>

namespace Engine {
class Component;
class SceneObject;
} // namespace Engine

namespace KorvaneModules::ComponentLifecycle {

/// All components of one scene object, in their order.
using SceneObjectBehaviours = std::vector<Engine::Handle<Engine::Component>>;

/// Tells what is built without knowing the scene which components come and go. `LifecycleBroadcaster` announces a
/// whole object, `ComponentLifecycleBroadcaster` itself. Main thread only.
class LifecycleBroadcasting {
public:
    using SceneObjectEvent = Engine::Event<const SceneObjectBehaviours&>;
    using ComponentEvent = Engine::Event<Engine::Component&>;

    static SceneObjectEvent& SceneObjectAwakened();
    static SceneObjectEvent& SceneObjectStarted();
    static SceneObjectEvent& SceneObjectWillBeDestroyed();
    static SceneObjectEvent& SceneObjectEnabled();
    static SceneObjectEvent& SceneObjectDisabled();

    static ComponentEvent& ComponentAwakened();
    static ComponentEvent& ComponentStarted();
    static ComponentEvent& ComponentWillBeDestroyed();
    static ComponentEvent& ComponentEnabled();
    static ComponentEvent& ComponentDisabled();

    /// Cuts off every handler.
    static void ResetEvents();

    static void NotifySceneObjectAwakened(const Engine::SceneObject& sceneObject);
    static void NotifySceneObjectStarted(const Engine::SceneObject& sceneObject);
    static void NotifySceneObjectWillBeDestroyed(const Engine::SceneObject& sceneObject);
    static void NotifySceneObjectEnabled(const Engine::SceneObject& sceneObject);
    static void NotifySceneObjectDisabled(const Engine::SceneObject& sceneObject);

    static void NotifyComponentAwakened(Engine::Component& component);
    static void NotifyComponentStarted(Engine::Component& component);
    static void NotifyComponentWillBeDestroyed(Engine::Component& component);
    static void NotifyComponentEnabled(Engine::Component& component);
    static void NotifyComponentDisabled(Engine::Component& component);
};

} // namespace KorvaneModules::ComponentLifecycle
