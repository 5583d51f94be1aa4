/*
 * Asks the player a question in a window that it builds at the first `Show` and reuses afterwards.
 * Both `Show` methods lead to `Ask`, which resets the result, writes the texts and waits until a
 * button's listener stores 0 or 1. The window follows the component: it is shown, hidden and
 * destroyed with it.
 */
#include "presentation/screens/PlatformAlertViewImmediateGui.h"

#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TextLabel.h"
#include "presentation/elements/ObjectQueries.h"

namespace {

using WindowQuery = Client::SceneObjectQueryExtensions;

constexpr float DepthBeforeAllViews = 10000.0f;

} // namespace

Fibers::Routine PlatformAlertViewImmediateGui::Show(std::string title, std::string message, std::string buttonText)
{
    return Show(std::move(title), std::move(message), std::move(buttonText), "");
}

Fibers::Routine PlatformAlertViewImmediateGui::Show(
    std::string title, std::string message, std::string button0Text, std::string button1Text)
{
    return Ask(*this, {std::move(title), std::move(message), std::move(button0Text), std::move(button1Text)});
}

// Static, with a handle instead of `this`, because the component may be destroyed before the
// routine begins or while it waits.
Fibers::Routine PlatformAlertViewImmediateGui::Ask(Engine::Handle<PlatformAlertViewImmediateGui> dialog, Texts texts)
{
    if (!dialog)
        co_return;
    dialog->closingResult = -1;
    // Only once, or each further question would add another window and another pair of listeners.
    if (!dialog->window)
        dialog->CreateWindow();
    dialog->Write(texts);
    // The handle is tested first: once the component has gone, its result can't be read, and the
    // routine ends without an answer.
    while (dialog && dialog->closingResult < 0)
        co_yield Fibers::NextFrame;
}

void PlatformAlertViewImmediateGui::CreateWindow()
{
    using Engine::Scene;
    window = Scene::Create("Alert");
    auto& camera = Scene::Create("Camera", window.Get()).AddComponent<Engine::Camera>();
    camera.orthographic = true;
    camera.nearPlane = -camera.farPlane;
    // The picture is kept, so the views stay visible around the dialog.
    camera.clear = Engine::CameraClear::DepthOnly;
    camera.layerMask = 0;
    camera.depth = DepthBeforeAllViews;

    const Engine::Handle<Engine::Canvas> canvas = Scene::Copy(Engine::Resources::Load<Engine::Canvas>("Views/Alert"));
    canvas->GetSceneObject().SetParent(window.Get(), Engine::Keep::LocalPlacement);
    canvas->camera = camera;
    WindowQuery::Q<Engine::Button>(*window, "Button0")->AddListener([this] { closingResult = 0; });
    WindowQuery::Q<Engine::Button>(*window, "Button1")->AddListener([this] { closingResult = 1; });
    // `Show` may be called while the component is disabled; the window then stays hidden until
    // `Enabled`.
    window->SetActive(IsActiveAndEnabled());
}

void PlatformAlertViewImmediateGui::Write(const Texts& texts)
{
    const auto write = [this](std::string_view piece, const std::string& text) {
        WindowQuery::Q<Engine::TextLabel>(*WindowQuery::Q(*window, piece))->SetText(text);
    };
    write("Heading", texts.title);
    write("Message", texts.message);
    write("Button0", texts.button0);
    write("Button1", texts.button1);
    // Set both ways each time, since a question with two buttons may follow one with a single
    // button in the same window.
    WindowQuery::Q(*window, "Button1")->SetActive(!texts.button1.empty());
}

void PlatformAlertViewImmediateGui::Enabled()
{
    if (window)
        window->SetActive(true);
}

void PlatformAlertViewImmediateGui::Disabled()
{
    if (window)
        window->SetActive(false);
}

void PlatformAlertViewImmediateGui::Destroyed()
{
    Engine::Scene::Destroy(window);
}
