/*
 * Declares the controller that owns the dialog's course from showing to closing. Presses count
 * only while a routine from `WaitForResultAndClose` is listening.
 */
#pragma once

#include "presentation/dialogs/IAssetModel.h"
#include "presentation/screens/IViewPresentation.h"

namespace KorvaneModules::SharedViewControllers {

class BasicDialogViewController final : public IBasicDialogViewController {
public:
    BasicDialogViewController(Ref<IAssetModel> assets, Ref<ViewFramework::IViewPresentation> viewPresentation);

    void ShowView(const std::string& header, const std::string& message, const std::string& firstButtonOption,
        const std::optional<std::string>& secondButtonOption) override;
    void ShowView(const std::string& header, const std::string& message, const std::string& button0) override;
    void ShowView(const std::string& header, const std::string& message) override;
    // The caller reads the answer from `result` after the routine has ended; sharing it by `Ref`
    // keeps it alive until then.
    Fibers::Routine WaitForResultAndClose(Ref<Fibers::EnumeratorResult<BasicDialogResult>> result) override;

private:
    const Ref<IAssetModel> assets;
    const Ref<ViewFramework::IViewPresentation> viewPresentation;
    // Empty means that the next `ShowView` opens a dialog. A view destroyed from elsewhere counts
    // as empty too.
    Handle<Views::IBasicDialogView> view;
};

} // namespace KorvaneModules::SharedViewControllers
