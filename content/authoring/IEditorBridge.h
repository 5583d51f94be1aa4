#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/core/NoneError.h"

namespace Engine {
class Material;
}

namespace LevelEditing {

class LevelSceneRootComponent;

/// What the authoring tools ask of the host that drives them. It injects itself before any of them is enabled.
class IEditorBridge {
public:
    virtual ~IEditorBridge() = default;

    virtual void PlayLevelFromScene(LevelSceneRootComponent& root) = 0;
    /// False while the scene is being edited.
    virtual bool IsPlaying() const = 0;
    virtual Ref<Engine::Material> GroundMaterial() const = 0;
    virtual Ref<SceneObject> LevelEdgePrefab() const = 0;
    virtual IElementsDatabase& HoleObjectsDatabase() = 0;
};

/// The host that a class of tools was given, not owned. Using it while there is none throws.
class InjectedBridge {
public:
    void Set(IEditorBridge* value) { bridge = value; }
    IEditorBridge& operator*() const { return *operator->(); }
    IEditorBridge* operator->() const
    {
        if (!bridge)
            Engine::ThrowNone(typeid(IEditorBridge));
        return bridge;
    }

private:
    IEditorBridge* bridge = nullptr;
};

/// Arranges the children that its object has.
class IItemLayout {
public:
    virtual ~IItemLayout() = default;
    virtual void LayoutChildren() = 0;
};

/// The host doesn't let the designer select it.
class INonSelectable {
public:
    virtual ~INonSelectable() = default;
};

} // namespace LevelEditing
