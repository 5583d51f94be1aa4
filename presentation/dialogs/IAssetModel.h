#pragma once

#include "presentation/dialogs/ISharedViewControllersFactory.h"
#include "presentation/screens/IView.h"

namespace KorvaneModules::SharedViewControllers {

namespace Views {

class IBasicDialogView : public virtual ViewFramework::IView {
public:
    /// At each press of a button.
    virtual Event<BasicDialogResult>& OnResultChanged() = 0;
    virtual void Setup(const std::string& header, const std::string& message, const std::string& firstButtonOption,
        const std::optional<std::string>& secondButtonOption) = 0;
};

class ISpinnerView : public virtual ViewFramework::IView {
public:
    virtual void StartSpinner() = 0;
    virtual void UpdateMessage(std::string_view message) = 0;
};

} // namespace Views

/// Makes the two views, in the scene but not yet shown. Throws when a template is missing or has no such view.
class IAssetModel {
public:
    virtual ~IAssetModel() = default;

    virtual Views::IBasicDialogView& CreateBasicDialogView() = 0;
    virtual Views::ISpinnerView& CreateSpinnerView() = 0;
};

} // namespace KorvaneModules::SharedViewControllers
