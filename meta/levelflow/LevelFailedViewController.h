#pragma once

#include "presentation/screens/IViewControllerFactory.h"

namespace KorvaneModules::LevelAbstractions {
class ILevelProxy;
}

namespace Client::ViewControllers {

/// Asks the player who lost a level whether to try again, and with which boosters. Those stay selected afterwards.
class LevelFailedViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    /// Before it is shown: the level that was lost.
    virtual void SetLevelProxy(Ref<KorvaneModules::LevelAbstractions::ILevelProxy> levelProxy) = 0;
    virtual bool ShouldRetry() const = 0;
};

} // namespace Client::ViewControllers
