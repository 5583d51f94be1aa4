#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/render/Overlay.h"
#include "engine/scene/Component.h"

#include <string>

namespace LevelEditing {

/// The plain forerunner of a group: it fills its object with copies of one template, for as long as it is enabled.
class BaseFormation : public Component {
public:
    static constexpr Color gizmoColor = {0.0f, 0.5f, 1.0f, 0.3f};
    static constexpr Color gizmoWireColor = {0.0f, 0.5f, 1.0f, 1.0f};

    std::string idToSpawn;

    const std::string& IdToSpawn() const { return idToSpawn; }
    /// Regenerates at once.
    void SetId(std::string id);
    virtual std::string PostFix() const { return {}; }

    /// An id without a template leaves it empty.
    void Regenerate();
    void ClearChildren();
    /// Looks the id up in the groups' database.
    void EnsurePrefab();
    SceneObject& CreateInstance(Vector3 position, Quaternion rotation);
    /// Round the template's colliders, where they are when it stands at the origin.
    Box GetPrefabBounds() const;
    float GetBoundingSphereRadius() const { return GetPrefabBounds().extents.Length(); }

    void Enabled() override { Regenerate(); }
    void Disabled() override { ClearChildren(); }

    static void Describe(TypeDescription<BaseFormation>& type);

protected:
    virtual void FillFormation() { }

private:
    Ref<Element> prefab;
};

/// One element.
class SingleFormation final : public BaseFormation, public Engine::IDrawsOverlay {
public:
    static SingleFormation& CreateInScene(const std::string& id, Vector3 position);

    const Box& Bounds() const { return bounds; }

    void DrawOverlay() override;
    void DrawOverlayWhenSelected() override;

    static void Describe(TypeDescription<SingleFormation>& type);

protected:
    void FillFormation() override;

private:
    Box bounds;
};

} // namespace LevelEditing
