/*
 * Fills the dialog's labels and describes its fields and click methods to the type system. The
 * controller calls `Setup` before it shows the view, and a press then travels through the click
 * methods to `OnResultChanged`.
 */
#include "presentation/dialogs/internal/BasicDialogView.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace KorvaneModules::SharedViewControllers::Views {

void BasicDialogView::Setup(const std::string& header, const std::string& message, const std::string& firstButtonOption,
    const std::optional<std::string>& secondButtonOption)
{
    headerLabel->SetText(header);
    messageLabel->SetText(message);
    firstLabel->SetText(firstButtonOption);
    // Without a second option the label is emptied and its button switched off. An option that is
    // present but empty still leaves the button on.
    secondLabel->SetText(secondButtonOption.value_or(""));
    secondButton->SetActive(secondButtonOption.has_value());
}

void BasicDialogView::Describe(TypeDescription<BasicDialogView>& type)
{
    // The strings are separate from the C++ names, so renaming a member doesn't change them.
    type.Is<CanvasView, IBasicDialogView>()
        .Stored<&BasicDialogView::headerLabel>("headerLabel")
        .Stored<&BasicDialogView::messageLabel>("messageLabel")
        .Stored<&BasicDialogView::firstLabel>("firstLabel")
        .Stored<&BasicDialogView::secondLabel>("secondLabel")
        .Stored<&BasicDialogView::secondButton>("secondButton")
        .Operation<&BasicDialogView::OnFirstClicked>("OnFirstClicked")
        .Operation<&BasicDialogView::OnSecondClicked>("OnSecondClicked");
}

} // namespace KorvaneModules::SharedViewControllers::Views
