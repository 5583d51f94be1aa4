/*
 * Switches on the spinner's wheel, sets its message and describes both fields to the type system.
 * The two methods don't depend on each other's order.
 */
#include "presentation/dialogs/internal/SpinnerView.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace KorvaneModules::SharedViewControllers::Views {

void SpinnerView::StartSpinner()
{
    wheel->SetActive(true);
}

void SpinnerView::UpdateMessage(std::string_view message)
{
    // Makes a string of its own, so the caller's characters needn't outlive the call.
    messageLabel->SetText(std::string(message));
}

void SpinnerView::Describe(TypeDescription<SpinnerView>& type)
{
    type.Is<CanvasView, ISpinnerView>().Stored<&SpinnerView::wheel>("wheel").Stored<&SpinnerView::messageLabel>(
        "messageLabel");
}

} // namespace KorvaneModules::SharedViewControllers::Views
