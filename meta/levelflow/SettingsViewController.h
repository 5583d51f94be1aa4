#pragma once

#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

class ISettingsView : public virtual KorvaneModules::ViewFramework::IView {
public:
    /// Until the player closes it.
    virtual Fibers::Routine ShowUntilResolved() = 0;
};

/// Only shows the view: its switches work by themselves.
class SettingsViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    SettingsViewController(Ref<IViewPresenter> viewPresenter, Ref<IViewsInstanceFactory> viewsInstanceFactory);

    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
};

} // namespace Client::ViewControllers
