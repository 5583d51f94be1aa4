/*
 * Completes a tutorial step on the click of certain buttons in the step's view, or on any input if
 * there are none. `SetupElement` has to come first: it collects the buttons and subscribes to
 * them, and the wait chooses its way by whether that list is empty. The clicks only set a flag,
 * which the wait reads once a frame. `Teardown` clears the list and with it the subscriptions.
 */
#include "presentation/tutorials/content/internal/TutorialElementButtonClick.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "presentation/tutorials/views/ITutorialViewQuery.h"
#include "runtime/tools/SceneObjectExtensions.h"

namespace Client {

namespace {

// Enabling the button isn't enough by itself: its target graphic and the graphics below it must
// take touches as well.
void MakeClickable(Engine::Button& button)
{
    button.SetEnabled(true);
    if (button.targetGraphic)
        button.targetGraphic->isTouchTarget = true;
    for (const Handle<Engine::Graphic>& graphic : button.GetSceneObject().FindAllBelow<Engine::Graphic>())
        graphic->isTouchTarget = true;
}

} // namespace

void TutorialElementButtonClick::SetupElement(Handle<ViewFramework::IView> view)
{
    // Leaves the list empty, which makes the step wait for any input instead.
    if (!triggerStepCompleteViewElementPath.FindIn(view))
        return;
    for (const Handle<Engine::Button>& button : view->ViewObject().FindAllBelow<Engine::Button>()) {
        const std::string path = SceneObjectExtensions::GetHierarchyPath(button->GetSceneObject());
        // The path may match anywhere, so several buttons can qualify: "Panel/Play" is found in
        // "Root/Panel/Play" and also in "Root/Panel/PlayAgain". A click on any of them completes
        // the step.
        if (path.find(triggerStepCompleteViewElementPath.elementPath) == std::string::npos)
            continue;
        MakeClickable(*button);
        uiButtons.push_back({button, button->Clicked().Subscribe([this] { buttonClicked = true; })});
    }
}

Fibers::Routine TutorialElementButtonClick::WaitForCompleteStepCondition(
    Ref<ViewTutorials::ITutorialViewQuery> viewQuery)
{
    if (uiButtons.empty()) {
        co_yield viewQuery->WaitForAnyInput(true);
        co_return;
    }
    while (!buttonClicked) {
        // Again and again: one that came with the step is switched off a moment later than the rest of its view.
        for (const WantedButton& wanted : uiButtons) {
            // A button can be destroyed while the step waits; its entry stays in the list and is
            // passed over.
            if (wanted.button)
                MakeClickable(*wanted.button);
        }
        co_yield Fibers::NextFrame;
    }
}

void TutorialElementButtonClick::Describe(TypeDescription<TutorialElementButtonClick>& type)
{
    type.Is<Component, ITutorialCompleteStep, ITutorialSetupElement, ITutorialTeardownElement,
            ITutorialElementViewPath>()
        .Stored<&TutorialElementButtonClick::triggerStepCompleteViewElementPath>("triggerStepCompleteViewElementPath");
}

} // namespace Client
