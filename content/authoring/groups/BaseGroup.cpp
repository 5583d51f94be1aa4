/*
 * Keeps an object filled with copies laid out by a pattern that a subclass supplies through
 * GetPlacements. Setters and edits only raise a dirty flag; the next Update, or being enabled,
 * runs Regenerate, which throws the last copies away, collects the children placed by hand and
 * then makes or moves an object for each placement. Hide flags tell the two kinds of child apart,
 * so whatever is generated has to be flagged before the next run.
 */
#include "content/authoring/groups/BaseGroup.h"

#include "content/authoring/groups/LayoutListener.h"
#include "engine/types/TypeDescription.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace LevelEditing {

using Engine::Scene;

namespace {

// The bits of the float, with one result for values that count as the same: -0.0 gives 0 just as
// 0.0 does, and every NaN gives one number. Without this, -0.0 and 0.0 would draw different
// variations for the same place.
int32_t HashOf(float value)
{
    if (std::isnan(value))
        return 0x7F800000;
    return value == 0.0f ? 0 : std::bit_cast<int32_t>(value);
}

void Place(SceneObject& object, const Placement& placement)
{
    object.GetTransform().SetLocalPosition(placement.localPosition);
    object.GetTransform().SetLocalRotation(placement.localRotation);
}

} // namespace

void BaseGroup::SetIds(std::vector<ElementId> values)
{
    ids = std::move(values);
    SetDirty();
}

void BaseGroup::SetWasGenerated(bool value)
{
    wasGenerated = value;
    SetDirty();
}

// In RepeatFirstChild the answer comes from the list that UpdateMasterChildrenList last made, and
// is only as fresh as that call.
int BaseGroup::CalculateNumberOfUniqueItems() const
{
    if (mode == Mode::ID)
        return static_cast<int>(ids.size());
    return mode == Mode::RepeatFirstChild ? static_cast<int>(masterChildren.size()) : 0;
}

Handle<SceneObject> BaseGroup::MasterChild() const
{
    return masterChildren.empty() ? nullptr : masterChildren.front();
}

std::vector<Handle<SceneObject>> BaseGroup::GetChildren() const
{
    // A list of its own, so that a caller such as ClearNonMasterChildren can destroy children
    // while it goes through them.
    std::vector<Handle<SceneObject>> children;
    for (const auto& child : GetSceneObject().Children()) {
        if (child->IsAlive())
            children.emplace_back(*child);
    }
    return children;
}

Ref<Element> BaseGroup::GetPrefab(int idIndex) const
{
    if (idIndex < 0 || idIndex >= std::ssize(ids))
        return nullptr;
    return bridge->HoleObjectsDatabase().GetPrefab(ids[static_cast<size_t>(idIndex)].Value());
}

Box BaseGroup::GetPrefabBounds(int idIndex) const
{
    const Ref<Element> prefab = GetPrefab(idIndex);
    return prefab ? prefab->LocalBounds() : Box();
}

Box BaseGroup::GetItemBounds(int itemIndex) const
{
    return mode == Mode::ID ? GetPrefabBounds(itemIndex) : GetBoundsFromMasterChild(itemIndex);
}

KorvaneModules::Quarlow::SphericalBounds BaseGroup::GetItemBoundingSphereRadius() const
{
    const Ref<Element> prefab = GetPrefab(0);
    return prefab ? prefab->XZBoundingCircle() : KorvaneModules::Quarlow::SphericalBounds();
}

std::string BaseGroup::ConstructDescriptiveName() const
{
    const std::string& className = Class().name;
    if (mode == Mode::RepeatFirstChild)
        return className + " - [Repeat]";
    const Ref<Element> prefab = mode == Mode::ID ? GetPrefab(0) : nullptr;
    if (!prefab)
        return className;
    // A lone item goes by its template's name; from two on the class name leads.
    return lastAmountOfPlacedItems < 2 ? prefab->CleanName() : className + " - " + prefab->CleanName();
}

void BaseGroup::Regenerate()
{
    // The old copies go first, and the masters are collected anew before NumUniqueItems counts
    // them. With nothing to place, as in LayoutOnly, the run ends here and leaves the masters out
    // of sight.
    ClearNonMasterChildren();
    UpdateMasterChildrenList();
    if (NumUniqueItems() == 0)
        return;

    lastAmountOfPlacedItems = 0;
    // A master itself takes the first placement with its index, and clones take the later ones.
    // With one master and three placements that makes two clones. A master that no placement names
    // stays out of sight.
    OrderedSet<int> placedMasters;
    for (const Placement placement : GetPlacements()) {
        const int index = placement.itemIndex;
        if (mode == Mode::ID) {
            CreateInstanceFromId(placement);
        } else if (placedMasters.Contains(index)) {
            Place(CreateInstanceOfMasterChild(index), placement);
        } else {
            placedMasters.Add(index);
            Place(*masterChildren.at(static_cast<size_t>(index)), placement);
        }
        ++lastAmountOfPlacedItems;
    }
}

void BaseGroup::ClearNonMasterChildren()
{
    for (const Handle<SceneObject>& child : GetChildren()) {
        if (!IsMasterChild(*child))
            Scene::DestroyNow(*child);
    }
}

void BaseGroup::UpdateMasterChildrenList()
{
    masterChildren = GetChildren();
    std::erase_if(masterChildren, [](const Handle<SceneObject>& child) { return !IsMasterChild(*child); });
    for (const Handle<SceneObject>& child : masterChildren)
        child->GetTransform().SetLocalPosition(OutOfSight);
}

// Goes by order alone and ignores itemIndex. Children beyond the last placement stay where they
// are.
void BaseGroup::PlaceChildren(const std::vector<Handle<SceneObject>>& children)
{
    auto child = children.begin();
    for (const Placement placement : GetPlacements()) {
        if (child == children.end())
            break;
        Place(**child++, placement);
    }
}

void BaseGroup::CreateInstanceFromId(const Placement& placement)
{
    const Ref<Element> prefab = GetPrefab(placement.itemIndex);
    if (!prefab)
        return;
    SceneObject& instance = Scene::Copy(prefab, &GetSceneObject()).GetSceneObject();
    SetFlagsRecursively(instance, HIDE_FLAGS);
    Place(instance, placement);
}

SceneObject& BaseGroup::CreateInstanceOfMasterChild(int itemIndex)
{
    SceneObject& clone = Scene::Copy(*masterChildren.at(static_cast<size_t>(itemIndex)), &GetSceneObject());
    // A nested group has to fill itself before the flags are set, or it would take its own masters for generated. One
    // that is enabled has just done so.
    if (const Handle<BaseGroup> nested = clone.Find<BaseGroup>(); nested && !nested->IsActiveAndEnabled())
        nested->Regenerate();
    SetFlagsRecursively(clone, HIDE_FLAGS);
    return clone;
}

void BaseGroup::SetFlagsRecursively(SceneObject& root, int flags)
{
    root.SetHideFlags(flags);
    for (const auto& child : root.Children())
        SetFlagsRecursively(*child, flags);
}

// Hashes the position, divides by 1000 and takes the remainder of a division by 2, less 1. For (1,
// 0, 0) the hash is 1065353216, which becomes 1065353.25 as a float; 1.25 is left over and the
// result is 0.25. The origin hashes to 0 and gives -1.
float BaseGroup::DeterministicRandom(Vector3 position)
{
    const int32_t hash = HashOf(position.x) ^ (HashOf(position.y) << 2) ^ (HashOf(position.z) >> 2);
    // INT32_MIN has no positive counterpart in 32 bits, so std::abs must not see it. It stays
    // negative, and rounding down with floor still leaves a remainder from 0 to 2.
    const float value = static_cast<float>(hash == INT32_MIN ? hash : std::abs(hash)) / 1000.0f;
    return std::clamp(value - std::floor(value * 0.5f) * 2.0f, 0.0f, 2.0f) - 1.0f;
}

void BaseGroup::Enabled()
{
    Regenerate();
    LayoutListener::AddLayouter(*this);
}

void BaseGroup::Update()
{
    // The flag is lowered before the work, so that a change made during Regenerate is kept for the
    // next frame.
    if (std::exchange(dirty, false))
        Regenerate();
}

void BaseGroup::Disabled()
{
    LayoutListener::RemoveLayouter(*this);
}

void BaseGroup::Describe(TypeDescription<BaseGroup>& type)
{
    // The list of masters and the count of placed items are left out, since Regenerate makes both
    // anew.
    type.Is<Component>()
        .Stored<&BaseGroup::wasGenerated>("wasGenerated")
        .Stored<&BaseGroup::ids>("ids")
        .Stored<&BaseGroup::mode>("mode");
}

void Describe(TypeDescription<BaseGroup::Mode>& type)
{
    type.Value(BaseGroup::Mode::ID, "ID")
        .Value(BaseGroup::Mode::RepeatFirstChild, "RepeatFirstChild")
        .Value(BaseGroup::Mode::LayoutOnly, "LayoutOnly");
}

} // namespace LevelEditing
