#pragma once

#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client {

/// Shows the overview, and the info view over it when the player asks for that.
class CollectionEventOverviewViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    CollectionEventOverviewViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory);

    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    const Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
};

} // namespace Client
