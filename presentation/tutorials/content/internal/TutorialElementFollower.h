/*
 * Declares a step element that follows an object of the view. It is active between `SetupElement`
 * and `Teardown`, and the stored view is what marks that time.
 */
#pragma once

#include "engine/scene/Component.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/TutorialElements.h"

namespace Client {

/// Keeps its own object on the pivot of one of the view's. It belongs directly below the content's root.
class TutorialElementFollower final : public Component,
                                      public ViewTutorials::ITutorialSetupElement,
                                      public ViewTutorials::ITutorialElementViewPath,
                                      public ViewTutorials::ITutorialTeardownElement {
public:
    ViewTutorials::TutorialViewElementPath followTutorialViewElementPath;

    void SetupElement(Handle<ViewFramework::IView> view) override;
    // Enough to stop the following, since `Follow` returns at once without a view. The target may
    // stay, as the next setup resets it.
    void Teardown() override { storedView = nullptr; }
    const ViewTutorials::TutorialViewElementPath& ViewElementPath() const override
    {
        return followTutorialViewElementPath;
    }

    // Repeated so that a target which moves, or appears only after the setup, is followed too.
    void LateUpdate() override { Follow(); }

    static void Describe(TypeDescription<TutorialElementFollower>& type);

private:
    void Follow();

    // Found by `Follow` and searched for again when it is null.
    Handle<SceneObject> target;
    Handle<ViewFramework::IView> storedView;
};

} // namespace Client
