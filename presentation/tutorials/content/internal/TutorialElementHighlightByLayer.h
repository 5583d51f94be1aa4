#pragma once

#include "engine/scene/Component.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/TutorialElements.h"

namespace Client {

/// Lifts one of the view's objects out of the dark, into the step's content. Elements that are set up after this one
/// no longer find it in the view; and a layout group closes the gap, unless the object has a parent that keeps its
/// place.
class TutorialElementHighlightByLayer final : public Component,
                                              public ViewTutorials::ITutorialSetupElement,
                                              public ViewTutorials::ITutorialElementViewPath,
                                              public ViewTutorials::ITutorialTeardownElement {
public:
    ViewTutorials::TutorialViewElementPath elementPathToHighlight;
    Handle<Transform> parentForHighlight;

    void SetupElement(Handle<ViewFramework::IView> view) override;
    void Teardown() override;
    const ViewTutorials::TutorialViewElementPath& ViewElementPath() const override { return elementPathToHighlight; }

    static void Describe(TypeDescription<TutorialElementHighlightByLayer>& type);

private:
    Handle<SceneObject> lifted;
    // Where it came from.
    Handle<SceneObject> parent;
    int siblingIndex = 0;
    int layer = 0;
};

} // namespace Client
