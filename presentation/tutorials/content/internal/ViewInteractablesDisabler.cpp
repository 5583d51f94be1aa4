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
    catcher.AddComponent<Engine::LayoutElement>().ignoresLayout = true;
    return catcher;
}

} // namespace

void ViewInteractablesDisabler::DisableView(const ViewFramework::IView& view)
{
    disabledButtons = view.ViewObject().FindAllBelow<Engine::Button>();
    std::erase_if(disabledButtons, [](const Handle<Engine::Button>& button) { return !button->IsEnabled(); });
    for (const Handle<Engine::Button>& button : disabledButtons)
        button->SetEnabled(false);

    disabledGraphics = view.ViewObject().FindAllBelow<Engine::Graphic>();
    std::erase_if(disabledGraphics, [](const Handle<Engine::Graphic>& graphic) { return !graphic->isTouchTarget; });
    for (const Handle<Engine::Graphic>& graphic : disabledGraphics)
        graphic->isTouchTarget = false;

    touchCatcher = AddTouchCatcher(view.ViewObject());
}

void ViewInteractablesDisabler::Restore()
{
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
