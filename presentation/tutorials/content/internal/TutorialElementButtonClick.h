#pragma once

#include "engine/scene/Component.h"
#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/TutorialElements.h"

#include <vector>

namespace Engine {
class Button;
}

namespace Client {

/// Switches the buttons on again whose paths contain its own. A click on one does what it always does, and completes
/// the step; where there is no such button, any press does.
class TutorialElementButtonClick final : public Component,
                                         public ViewTutorials::ITutorialCompleteStep,
                                         public ViewTutorials::ITutorialSetupElement,
                                         public ViewTutorials::ITutorialTeardownElement,
                                         public ViewTutorials::ITutorialElementViewPath {
public:
    ViewTutorials::TutorialViewElementPath triggerStepCompleteViewElementPath;

    void SetupElement(Handle<ViewFramework::IView> view) override;
    Fibers::Routine WaitForCompleteStepCondition(Ref<ViewTutorials::ITutorialViewQuery> viewQuery) override;
    void Teardown() override { uiButtons.clear(); }
    const ViewTutorials::TutorialViewElementPath& ViewElementPath() const override
    {
        return triggerStepCompleteViewElementPath;
    }

    static void Describe(TypeDescription<TutorialElementButtonClick>& type);

private:
    struct WantedButton {
        Handle<Engine::Button> button;
        Subscription clicked;
    };

    bool buttonClicked = false;
    std::vector<WantedButton> uiButtons;
};

} // namespace Client
