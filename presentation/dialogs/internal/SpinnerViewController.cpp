/*
 * Shows, updates and closes the shared spinner, with `view` telling whether one is open.
 */
#include "presentation/dialogs/internal/SpinnerViewController.h"

#include <utility>

namespace KorvaneModules::SharedViewControllers {

SpinnerViewController::SpinnerViewController(
    Ref<IAssetModel> assets, Ref<ViewFramework::IViewPresentation> viewPresentation)
    : assets(std::move(assets))
    , viewPresentation(std::move(viewPresentation))
{
}

void SpinnerViewController::ShowView(std::string_view message)
{
    // The message of a repeated call is dropped too; `UpdateMessage` is the way to change it.
    if (view)
        return;
    view = assets->CreateSpinnerView();
    view->StartSpinner();
    view->UpdateMessage(message);
    viewPresentation->ShowView(view);
}

void SpinnerViewController::UpdateMessage(std::string_view message)
{
    if (view)
        view->UpdateMessage(message);
}

void SpinnerViewController::CloseView()
{
    // `std::exchange` empties `view` before the closing call begins, and a second `CloseView`
    // finds nothing to do.
    if (view)
        viewPresentation->CloseAndDestroyView(std::exchange(view, nullptr), true);
}

} // namespace KorvaneModules::SharedViewControllers
