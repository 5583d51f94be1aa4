/*
 * Makes the dialog and the spinner by instantiating a template by its path and asking for the
 * view's interface. Every call makes a new view, and the controllers see to it that one is open at
 * a time.
 */
#include "presentation/dialogs/internal/AssetModel.h"

#include "assets/loading/TypeQuery.h"

namespace KorvaneModules::SharedViewControllers {

using AssetModels::TypeQuery;

Views::IBasicDialogView& AssetModel::CreateBasicDialogView()
{
    return TypeQuery::Instantiate<Views::IBasicDialogView>("SharedViewControllers/BasicDialogView");
}

Views::ISpinnerView& AssetModel::CreateSpinnerView()
{
    return TypeQuery::Instantiate<Views::ISpinnerView>("SharedViewControllers/SpinnerView");
}

} // namespace KorvaneModules::SharedViewControllers
