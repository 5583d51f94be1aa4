/*
 * Declares the spinner's controller. It doesn't count its users, so one `CloseView` ends the
 * spinner for all who asked for it.
 */
#pragma once

#include "presentation/dialogs/IAssetModel.h"
#include "presentation/screens/IViewPresentation.h"

namespace KorvaneModules::SharedViewControllers {

/// One spinner at a time: while it turns, `ShowView` does nothing.
class SpinnerViewController final : public ISpinnerViewController {
public:
    SpinnerViewController(Ref<IAssetModel> assets, Ref<ViewFramework::IViewPresentation> viewPresentation);

    void ShowView(std::string_view message) override;
    void UpdateMessage(std::string_view message) override;
    void CloseView() override;

private:
    const Ref<IAssetModel> assets;
    const Ref<ViewFramework::IViewPresentation> viewPresentation;
    // Empty while no spinner is shown; updating and closing then do nothing.
    Handle<Views::ISpinnerView> view;
};

} // namespace KorvaneModules::SharedViewControllers
