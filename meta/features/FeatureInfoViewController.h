#pragma once

#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/IViewPresenter.h"

#include <string>

namespace Client {

/// Shows a template with a `FeatureInfoView` until the player closes it.
class FeatureInfoViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    /// Before it is shown: whether the player has tapped for it, as is usual.
    void SetIsAskedFor(bool value) { isAskedFor = value; }
    Fibers::Routine ShowUntilResolved() override;

protected:
    FeatureInfoViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter, std::string path);

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    const std::string path;
    bool isAskedFor = true;
};

} // namespace Client
