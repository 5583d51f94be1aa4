/*
 * Moves its object to where an element of the step's view is, once at setup and then at each late
 * update. The target is looked up lazily and kept while it exists.
 */
#include "presentation/tutorials/content/internal/TutorialElementFollower.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"

namespace Client {

void TutorialElementFollower::SetupElement(Handle<ViewFramework::IView> view)
{
    storedView = view;
    // A target from an earlier view must not outlive the change, or `Follow` would never search
    // the new one.
    target = nullptr;
    Follow();
}

void TutorialElementFollower::Follow()
{
    if (!storedView)
        return;
    if (!target)
        target = followTutorialViewElementPath.FindIn(storedView);
    if (!target)
        return;

    const Vector3 position = target->GetTransform().Position();
    if (const Handle<Engine::Canvas> canvas = GetSceneObject().FindAbove<Engine::Canvas>()) {
        const Vector3 onCanvas = canvas->GetTransform().ToLocal(position);
        // Takes x and y from the target but keeps its own depth: a target at {12, 5, 90} on the
        // canvas and an own z of -3 give {12, 5, -3}. The point is in the canvas's space but is
        // set as a local position, so the two agree only directly below the canvas.
        GetTransform().SetLocalPosition({onCanvas.x, onCanvas.y, GetTransform().LocalPosition().z});
    } else {
        GetTransform().SetPosition(position);
    }
}

void TutorialElementFollower::Describe(TypeDescription<TutorialElementFollower>& type)
{
    type.Is<Component, ITutorialSetupElement, ITutorialElementViewPath, ITutorialTeardownElement>()
        .Stored<&TutorialElementFollower::followTutorialViewElementPath>("followTutorialViewElementPath");
}

} // namespace Client
