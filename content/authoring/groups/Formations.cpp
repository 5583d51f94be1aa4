/*
 * Fills an object with copies of one template and clears them away again. Setting an id and
 * enabling the component both end in Regenerate, which removes the old children, looks the
 * template up if none is kept, and only then lets the subclass place copies through
 * CreateInstance. SingleFormation places one copy at its own origin and keeps the template's box
 * for its selection overlay.
 */
#include "content/authoring/groups/Formations.h"

#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/utilities/DestroyChildren.h"
#include "content/authoring/utilities/TemporaryCopy.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"
#include "level/world/IElementsDatabase.h"

namespace LevelEditing {

using Engine::Overlay;
using Engine::Scene;

void BaseFormation::SetId(std::string id)
{
    idToSpawn = std::move(id);
    // EnsurePrefab only looks up when nothing is kept, so without this reset the copies of the
    // former id would come back.
    prefab = nullptr;
    Regenerate();
}

void BaseFormation::Regenerate()
{
    ClearChildren();
    EnsurePrefab();
    if (prefab)
        FillFormation();
}

void BaseFormation::ClearChildren()
{
    DestroyChildrenImmediately(GetSceneObject());
}

void BaseFormation::EnsurePrefab()
{
    if (!prefab && !idToSpawn.empty())
        prefab = BaseGroup::Bridge().HoleObjectsDatabase().GetPrefab(idToSpawn);
}

SceneObject& BaseFormation::CreateInstance(Vector3 position, Quaternion rotation)
{
    SceneObject& instance = Scene::Copy(prefab, &GetSceneObject()).GetSceneObject();
    instance.GetTransform().SetLocalPosition(position);
    instance.GetTransform().SetLocalRotation(rotation);
    instance.SetHideFlags(BaseGroup::HIDE_FLAGS);
    return instance;
}

Box BaseFormation::GetPrefabBounds() const
{
    // Needs a template, as the reference is taken unchecked; FillFormation runs only once there is
    // one. The copy is moved to the origin so that a position saved in the template does not shift
    // the box.
    const TemporaryCopy copy(*prefab);
    copy->GetTransform().SetLocalPosition({});
    return KorvaneModules::Quarlow::BoundsExtensions::CalculateCombinedBoundsForColliders(*copy);
}

SingleFormation& SingleFormation::CreateInScene(const std::string& id, Vector3 position)
{
    SceneObject& object = Scene::Create(id);
    object.GetTransform().SetPosition(position);
    SingleFormation& formation = object.AddComponent<SingleFormation>();
    formation.SetId(id);
    return formation;
}

void SingleFormation::FillFormation()
{
    bounds = GetPrefabBounds();
    CreateInstance({}, Quaternion::Identity);
}

void SingleFormation::DrawOverlay()
{
    const Box toBePickedBy = Box::FromSize(GetTransform().Position(), Vector3::One);
    Overlay::SetColor(Color::Clear);
    Overlay::FilledBox(toBePickedBy);
    Overlay::WireBox(toBePickedBy);
}

void SingleFormation::DrawOverlayWhenSelected()
{
    constexpr Color Yellow = {1.0f, 0.92156863f, 0.015686275f, 1.0f};
    Overlay::SetColor(Yellow);
    Overlay::WireBox({GetTransform().Position(), bounds.extents});
}

void BaseFormation::Describe(TypeDescription<BaseFormation>& type)
{
    // The template itself is not stored; it is found again from the id when the component is
    // enabled.
    type.Is<Component>().Stored<&BaseFormation::idToSpawn>("idToSpawn");
}

void SingleFormation::Describe(TypeDescription<SingleFormation>& type)
{
    type.Is<BaseFormation>();
}

} // namespace LevelEditing
