/*
 * Declares the dialog's view, which turns presses of its two buttons into results on one event. It
 * neither remembers an answer nor closes itself: both are up to the controller that listens.
 */
#pragma once

#include "presentation/dialogs/IAssetModel.h"
#include "presentation/screens/CanvasView.h"

namespace Engine {
class TextLabel;
}

namespace KorvaneModules::SharedViewControllers::Views {

class BasicDialogView final : public CanvasViewPresentation::CanvasView, public IBasicDialogView {
public:
    // `Setup` uses this handle and the four below without testing them, so all five must be set
    // before it runs.
    Handle<Engine::TextLabel> headerLabel;
    Handle<Engine::TextLabel> messageLabel;
    Handle<Engine::TextLabel> firstLabel;
    Handle<Engine::TextLabel> secondLabel;
    Handle<SceneObject> secondButton;

    Event<BasicDialogResult>& OnResultChanged() override { return resultChanged; }
    void Setup(const std::string& header, const std::string& message, const std::string& firstButtonOption,
        const std::optional<std::string>& secondButtonOption) override;

    // Raises at every press, so a listener can hear several results from one showing.
    void OnFirstClicked() { resultChanged.Raise(BasicDialogResult::FirstButtonClicked); }
    void OnSecondClicked() { resultChanged.Raise(BasicDialogResult::SecondButtonClicked); }

    static void Describe(TypeDescription<BasicDialogView>& type);

private:
    Event<BasicDialogResult> resultChanged;
};

} // namespace KorvaneModules::SharedViewControllers::Views
