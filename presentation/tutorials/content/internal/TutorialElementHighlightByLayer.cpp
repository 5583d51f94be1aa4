/*
 * Takes the object that a path names out of its view, hangs it under a holder and gives it the
 * holder's layer, and undoes this at teardown. SetupElement notes the parent, the place among the
 * siblings and the layer, which Teardown needs for the way back; both moves go through
 * MoveBetweenViews.
 */
#include "presentation/tutorials/content/internal/TutorialElementHighlightByLayer.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

#include <utility>

namespace Client {

namespace {

/// It looks as before, also when it stretches with its parent.
void MoveBetweenViews(SceneObject& object, SceneObject& parent, int layer, float depth)
{
    const Handle<Engine::UiRect> rect = object.Find<Engine::UiRect>();
    // Read before the parent changes, because a stretched rect takes its size from its parent: one
    // that leaves 100 free is 300 wide in a parent of 400, but would become 900 in a holder of
    // 1000.
    const Vector2 size = rect ? rect->Size() : Vector2::Zero;
    const Vector3 position = object.GetTransform().Position();
    object.SetParent(&parent, Engine::Keep::WorldPlacement);
    object.SetLayerOfSubtree(layer);
    object.GetTransform().SetPosition({position.x, position.y, depth});
    if (rect)
        rect->SetSize(size);
}

} // namespace

void TutorialElementHighlightByLayer::SetupElement(Handle<ViewFramework::IView> view)
{
    lifted = elementPathToHighlight.FindIn(view);
    if (!lifted)
        return;
    parent = *lifted->Parent();
    siblingIndex = lifted->SiblingIndex();
    layer = lifted->Layer();
    SceneObject& holder = parentForHighlight->GetSceneObject();
    MoveBetweenViews(*lifted, holder, holder.Layer(), GetTransform().Position().z);
}

void TutorialElementHighlightByLayer::Teardown()
{
    // Emptied at once, so a second Teardown, or one after a path that led nowhere, does nothing.
    const Handle<SceneObject> object = std::exchange(lifted, nullptr);
    if (!object)
        return;
    if (!parent) // Its view has gone meanwhile.
        return Engine::Scene::Destroy(object);
    MoveBetweenViews(*object, *parent, layer, parent->GetTransform().Position().z);
    // Must follow the change of parent, since the index counts among that parent's children.
    object->SetSiblingIndex(siblingIndex);
}

void TutorialElementHighlightByLayer::Describe(TypeDescription<TutorialElementHighlightByLayer>& type)
{
    type.Is<Component, ITutorialSetupElement, ITutorialElementViewPath, ITutorialTeardownElement>()
        .Stored<&TutorialElementHighlightByLayer::elementPathToHighlight>("elementPathToHighlight")
        .Stored<&TutorialElementHighlightByLayer::parentForHighlight>("parentForHighlight");
}

} // namespace Client
