/*
 * Declares the asset model that the two controllers share; it has no state of its own.
 */
#pragma once

#include "presentation/dialogs/IAssetModel.h"

namespace KorvaneModules::SharedViewControllers {

class AssetModel final : public IAssetModel {
public:
    Views::IBasicDialogView& CreateBasicDialogView() override;
    Views::ISpinnerView& CreateSpinnerView() override;
};

} // namespace KorvaneModules::SharedViewControllers
