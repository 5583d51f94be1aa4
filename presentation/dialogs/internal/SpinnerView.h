/*
 * Declares the spinner's view, a wheel with a message beside it. It is driven wholly through
 * `ISpinnerView` and reports nothing back.
 */
#pragma once

#include "presentation/dialogs/IAssetModel.h"
#include "presentation/screens/CanvasView.h"

namespace Engine {
class TextLabel;
}

namespace KorvaneModules::SharedViewControllers::Views {

class SpinnerView final : public CanvasViewPresentation::CanvasView, public ISpinnerView {
public:
    /// Turns by itself once it is switched on.
    Handle<SceneObject> wheel;
    // Used without a test, like `wheel`, so both must be set before the controller calls in.
    Handle<Engine::TextLabel> messageLabel;

    void StartSpinner() override;
    void UpdateMessage(std::string_view message) override;

    static void Describe(TypeDescription<SpinnerView>& type);
};

} // namespace KorvaneModules::SharedViewControllers::Views
