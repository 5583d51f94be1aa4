#pragma once

#include "presentation/screens/IViewControllerFactory.h"

namespace Client::ViewControllers {

/// Celebrates a won level. The music stops.
class LevelCompletedViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    /// Before it is shown. The coins are only shown here; they have been paid already.
    virtual void SetVisualCoinRewardAmount(int coinRewardAmount) = 0;
};

} // namespace Client::ViewControllers
