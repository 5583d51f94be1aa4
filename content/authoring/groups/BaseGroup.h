#pragma once

#include "content/authoring/IEditorBridge.h"
#include "content/authoring/groups/Placement.h"
#include "engine/scene/Editing.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"
#include "level/world/ElementId.h"

#include <string>
#include <vector>

namespace LevelEditing {

/// Fills its object with elements in a pattern. It does so when it is enabled, and once more in the frame after any
/// change. Nothing in play makes one: the host exports what they have generated.
class BaseGroup : public Component, public Engine::IFollowsEdits {
public:
    enum class Mode {
        ID = 0, // copies of the templates of `ids`
        RepeatFirstChild = 1, // copies of the children that were placed by hand
        LayoutOnly = 2, // nothing is generated; see `PlaceChildren`
    };

    static constexpr Color GIZMO_COLOR = {0.0f, 0.5f, 1.0f, 0.3f};
    static constexpr Color GIZMO_WIRE_COLOR = {0.0f, 0.5f, 1.0f, 1.0f};
    /// Of all that is generated: hidden (1) and not editable (8).
    static constexpr int HIDE_FLAGS = 9;
    /// Where master children wait for a placement.
    static constexpr Vector3 OutOfSight = {1000.0f, 1000.0f, 1000.0f};

    /// By a level generator, not by hand.
    bool wasGenerated = false;
    std::vector<ElementId> ids;
    Mode mode = Mode::ID;

    static void InjectEditorBridge(IEditorBridge* value) { bridge.Set(value); }
    static IEditorBridge& Bridge() { return *bridge; }

    const std::vector<ElementId>& Ids() const { return ids; }
    void SetId(ElementId id) { SetIds({std::move(id)}); }
    void SetIds(std::vector<ElementId> values);
    void SetWasGenerated(bool value);
    bool IsDirty() const { return dirty; }
    void SetDirty() { dirty = true; }

    int NumUniqueItems() const { return CalculateNumberOfUniqueItems(); }
    int CalculateNumberOfUniqueItems() const;
    int LastAmountOfPlacedItems() const { return lastAmountOfPlacedItems; }
    /// The first one, or none.
    Handle<SceneObject> MasterChild() const;
    std::vector<Handle<SceneObject>> GetChildren() const;

    /// None beyond the ids, and for an id without a template.
    Ref<Element> GetPrefab(int idIndex) const;
    Box GetPrefabBounds(int idIndex) const;
    /// Only templates are measured: empty in all modes but `ID`.
    Box GetItemBounds(int itemIndex) const;
    Box GetBoundsFromMasterChild(int itemIndex) const { return {}; }
    /// Of the first id's template.
    KorvaneModules::Quarlow::SphericalBounds GetItemBoundingSphereRadius() const;

    virtual std::string ConstructDescriptiveName() const;
    virtual Placements GetPlacements() = 0;

    void Regenerate();
    void ClearNonMasterChildren();
    /// Also moves them out of sight.
    void UpdateMasterChildrenList();
    /// One child for each placement, as long as there are both.
    void PlaceChildren(const std::vector<Handle<SceneObject>>& children);
    void CreateInstanceFromId(const Placement& placement);
    SceneObject& CreateInstanceOfMasterChild(int itemIndex);

    /// Placed by hand, not generated.
    static bool IsMasterChild(const SceneObject& child) { return (child.HideFlags() & HIDE_FLAGS) == 0; }
    static void SetFlagsRecursively(SceneObject& root, int flags);
    /// -1..1, always the same for one position: a pattern keeps its variation when it is generated anew.
    static float DeterministicRandom(Vector3 position);

    void Enabled() override;
    void Update() override;
    void Disabled() override;
    void FieldChanged() override { SetDirty(); }

    static void Describe(TypeDescription<BaseGroup>& type);

protected:
    /// A new object with a group of that class and that one id, which fills itself in the next frame.
    template <class Group> static Group& CreateGroupInScene(std::string name, ElementId id, Vector3 position)
    {
        SceneObject& object = Engine::Scene::Create(std::move(name));
        object.GetTransform().SetPosition(position);
        Group& group = object.AddComponent<Group>();
        group.SetId(std::move(id));
        return group;
    }

private:
    static inline InjectedBridge bridge;

    bool dirty = false;
    int lastAmountOfPlacedItems = 0;
    std::vector<Handle<SceneObject>> masterChildren;
};

void Describe(TypeDescription<BaseGroup::Mode>& type);

} // namespace LevelEditing
