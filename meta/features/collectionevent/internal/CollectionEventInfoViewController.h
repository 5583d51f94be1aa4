#pragma once

#include "presentation/screens/IViewControllerFactory.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client {

class CollectionEventInfoViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    explicit CollectionEventInfoViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter);

    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
};

} // namespace Client
