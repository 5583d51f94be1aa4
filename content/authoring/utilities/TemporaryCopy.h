#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/scene/Scene.h"

namespace LevelEditing {

/// The flags of what the tools make for themselves: hidden and never saved.
inline constexpr int HideAndDontSave = 61;

/// A copy of a template to take measurements of, at the top of the scene. It is gone when its scope ends.
class TemporaryCopy {
public:
    explicit TemporaryCopy(const Component& prefab)
        : object(Engine::Scene::Copy(prefab.GetSceneObject()))
    {
        object.SetHideFlags(HideAndDontSave);
    }
    ~TemporaryCopy() { Engine::Scene::DestroyNow(object); }
    TemporaryCopy(const TemporaryCopy&) = delete;

    SceneObject& operator*() const { return object; }
    SceneObject* operator->() const { return &object; }

private:
    SceneObject& object;
};

} // namespace LevelEditing
