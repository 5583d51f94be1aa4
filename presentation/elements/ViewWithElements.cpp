/*
 * Keeps two lists, animators and pivots, which `SearchForAnimatorsAndPivots` fills and `WithId`
 * searches. Animation calls reach an element only while it is active and otherwise do nothing;
 * attachment calls go through `Anchor` to the transform that a pivot names. Until a search has
 * run, which `Created` sees to, lookups find nothing. The lists only grow, so lookups step over
 * handles that have become empty.
 */
#include "presentation/elements/ViewWithElements.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "presentation/elements/ElementsAnimator.h"
#include "presentation/elements/ObjectQueries.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace ViewElements {

using Engine::Handle;
using Engine::SceneObject;
using Engine::Transform;
using Fibers::Routine;

namespace {

// Tests each handle before reading its id, and returns the first match or null.
template <class Part> Handle<Part> WithId(const std::vector<Handle<Part>>& parts, const std::string& id)
{
    const auto found =
        std::ranges::find_if(parts, [&id](const Handle<Part>& part) { return part && part->ElementId() == id; });
    return found == parts.end() ? nullptr : *found;
}

// Each part is checked against those added before it, so two with the same id below one `root`
// collide just as one from an earlier search does. The id of an empty handle is free again, as
// `WithId` passes over it.
template <class Part> void AddAllBelow(const SceneObject& root, std::vector<Handle<Part>>& parts, const char* kind)
{
    for (const Handle<Part>& part : root.FindAllBelow<Part>()) {
        if (WithId(parts, part->ElementId()))
            throw std::invalid_argument(fmt::format("An {} with ElementId {} already exists", kind, part->ElementId()));
        parts.push_back(part);
    }
}

// The handle is taken by value, as a reference could dangle once the coroutine is suspended. The
// caller gets a routine in either case; for a missing or inactive element it ends without yielding
// anything.
Routine RunIfActive(Handle<ElementsAnimator> animator, Routine (ElementsAnimator::*run)() const)
{
    if (animator && animator->IsActive())
        co_yield (*animator.*run)();
}

} // namespace

void ViewWithElements::SearchForAnimatorsAndPivots(const SceneObject& root)
{
    AddAllBelow(root, animators, "animator");
    AddAllBelow(root, pivots, "pivot");
}

// Inactive elements are listed too; `ActiveAnimator` filters them out when each id is looked up
// again.
std::vector<std::string> ViewWithElements::AnimatorIds() const
{
    std::vector<std::string> ids;
    for (const Handle<ElementsAnimator>& animator : animators) {
        if (animator)
            ids.push_back(animator->ElementId());
    }
    return ids;
}

Handle<ElementsAnimator> ViewWithElements::ActiveAnimator(const std::string& id) const
{
    const Handle<ElementsAnimator> animator = WithId(animators, id);
    return animator && animator->IsActive() ? animator : nullptr;
}

void ViewWithElements::AnimateElementIn(const std::string& id)
{
    if (const Handle<ElementsAnimator> animator = ActiveAnimator(id))
        animator->AnimateIn();
}

void ViewWithElements::AnimateElementOut(const std::string& id)
{
    if (const Handle<ElementsAnimator> animator = ActiveAnimator(id))
        animator->AnimateOut();
}

void ViewWithElements::AnimateElementsIn(const std::vector<std::string>& ids)
{
    for (const std::string& id : ids)
        AnimateElementIn(id);
}

void ViewWithElements::AnimateElementsOut(const std::vector<std::string>& ids)
{
    for (const std::string& id : ids)
        AnimateElementOut(id);
}

void ViewWithElements::InstantIn(const std::string& id)
{
    if (const Handle<ElementsAnimator> animator = ActiveAnimator(id))
        animator->InstantIn();
}

void ViewWithElements::InstantOut(const std::string& id)
{
    if (const Handle<ElementsAnimator> animator = ActiveAnimator(id))
        animator->InstantOut();
}

Routine ViewWithElements::RunAnimateElementIn(std::string id)
{
    // The element is looked up at the call, since this is no coroutine itself; whether it is
    // active is decided in `RunIfActive`.
    return RunIfActive(WithId(animators, id), &ElementsAnimator::RunAnimateIn);
}

Routine ViewWithElements::RunAnimateElementOut(std::string id)
{
    return RunIfActive(WithId(animators, id), &ElementsAnimator::RunAnimateOut);
}

Handle<ElementsPivot> ViewWithElements::FindPivot(const std::string& id) const
{
    return WithId(pivots, id);
}

Handle<Transform> ViewWithElements::Anchor(const std::string& id) const
{
    const Handle<ElementsPivot> found = FindPivot(id);
    return found ? found->Pivot() : nullptr;
}

void ViewWithElements::AttachToElement(const std::string& id, Transform& attached)
{
    const Handle<Transform> anchor = Anchor(id);
    // For an unknown id the object keeps its parent, layer and position.
    if (!anchor)
        return;
    SceneObject& object = attached.GetSceneObject();
    object.SetParent(&anchor->GetSceneObject(), Engine::Keep::LocalPlacement);
    object.SetLayerOfSubtree(anchor->GetSceneObject().Layer());
    // This comes after the change of parent: a local position counts from the parent, so zero puts
    // the object right on the anchor.
    attached.SetLocalPosition(Engine::Vector3::Zero);
}

void ViewWithElements::DestroyChildrenAt(const std::string& id)
{
    if (const Handle<Transform> anchor = Anchor(id))
        Client::TransformExtensions::DestroyChildren(*anchor);
}

std::vector<Handle<Transform>> ViewWithElements::DeattachAllFromElement(const std::string& id)
{
    const Handle<Transform> anchor = Anchor(id);
    if (!anchor)
        return {};
    // Gathered before any is unparented, because `SetParent` changes the child list that this loop
    // walks. With three children of which one is no longer alive, two are unparented and returned.
    std::vector<Handle<Transform>> children;
    for (const auto& child : anchor->GetSceneObject().Children()) {
        if (child->IsAlive())
            children.emplace_back(child->GetTransform());
    }
    for (const Handle<Transform>& child : children)
        child->GetSceneObject().SetParent(nullptr);
    return children;
}

void ViewWithElements::Describe(Engine::TypeDescription<ViewWithElements>& type)
{
    type.Is<CanvasView, IViewElementsAnimator, IViewElementsAttacher>();
}

} // namespace ViewElements
