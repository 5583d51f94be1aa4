/*
 * Switches off the buttons and touch targets of a view, goes on doing so for those that appear
 * later, and switches the same ones on again. DisableView makes a first pass, adds the touch
 * catcher and starts a fiber that repeats the pass every frame. Restore works through the two
 * lists that the passes have filled.
 */
#include "presentation/tutorials/content/internal/ViewInteractablesDisabler.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"

namespace Client {

namespace {

/// Unseen, behind all else of the view: a button that a step switches on again lies in front of it.
SceneObject& AddTouchCatcher(SceneObject& view)
{
    SceneObject& catcher = Engine::Scene::Create("TutorialTouchCatcher", &view);
    catcher.SetSiblingIndex(0);
    catcher.SetLayer(view.Layer());
    catcher.AddComponent<Engine::Image>().GetUiRect().FillParent();
    catcher.AddComponent<Engine::Fade>().alpha = 0.0f;
    // Without this a layout group on the view would make room for the catcher and shift its other
    // children.
    catcher.AddComponent<Engine::LayoutElement>().ignoresLayout = true;
    return catcher;
}

} // namespace

void ViewInteractablesDisabler::DisableView(const ViewFramework::IView& view)
{
    SceneObject& object = view.ViewObject();
    DisableNewOnes(object);
    touchCatcher = AddTouchCatcher(object);
    // The catcher has to go on taking touches; marked as known, it is passed over by the fiber's
    // next pass.
    known.insert(touchCatcher->Find<Engine::Graphic>().UniqueId());
    watch.Start(DisableWhatComes(object));
}

Fibers::Routine ViewInteractablesDisabler::DisableWhatComes(Handle<SceneObject> view)
{
    while (true) {
        co_yield Fibers::NextFrame;
        // The view may be destroyed during the wait, so the handle is checked anew after each
        // frame.
        if (!view)
            co_return;
        DisableNewOnes(*view);
    }
}

void ViewInteractablesDisabler::DisableNewOnes(const SceneObject& view)
{
    for (const Handle<Engine::Button>& button : view.FindAllBelow<Engine::Button>()) {
        // The id is noted even if the button is off already. Such a button is not listed, so
        // Restore leaves it off, and later passes do not touch it.
        if (known.insert(button.UniqueId()).second && button->IsEnabled()) {
            button->SetEnabled(false);
            disabledButtons.push_back(button);
        }
    }
    for (const Handle<Engine::Graphic>& graphic : view.FindAllBelow<Engine::Graphic>()) {
        if (known.insert(graphic.UniqueId()).second && graphic->isTouchTarget) {
            graphic->isTouchTarget = false;
            disabledGraphics.push_back(graphic);
        }
    }
}

void ViewInteractablesDisabler::Restore()
{
    // Stops the passes first, so that none can switch off something new after the restoring.
    watch.Terminate();
    Engine::Scene::Destroy(touchCatcher);
    for (const Handle<Engine::Button>& button : disabledButtons) {
        if (button)
            button->SetEnabled(true);
    }
    for (const Handle<Engine::Graphic>& graphic : disabledGraphics) {
        if (graphic)
            graphic->isTouchTarget = true;
    }
}

} // namespace Client
