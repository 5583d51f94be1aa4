#pragma once

#include "content/authoring/IEditorBridge.h"
#include "engine/scene/Component.h"
#include "engine/scene/Editing.h"

/// Puts whatever children its object has on a circle, on the ground and facing the middle.
class CircularLayout final : public Engine::Component, public LevelEditing::IItemLayout, public Engine::IFollowsEdits {
public:
    float radius = 5.0f;

    void LayoutChildren() override;
    /// The world's box round all that is drawn of the child, with its centre in the child's own space.
    static Engine::Box GetRenderableBounds(const Engine::SceneObject& child);

    void FieldChanged() override { LayoutChildren(); }

    static void Describe(Engine::TypeDescription<CircularLayout>& type);
};
