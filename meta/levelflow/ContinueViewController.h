#pragma once

#include "presentation/screens/IViewControllerFactory.h"

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client::ViewControllers {

enum class AskForContinueReason { OutOfTime = 0, KilledByObject = 1 };

struct ContinueResult {
    /// The player has paid.
    bool ShouldContinue = false;
    /// Seconds for the level's clock.
    int AddedTime = 0;
};

/// Offers, for coins, to go on with a level that would be lost.
class ContinueViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    static constexpr int COIN_COST = 900;

    /// Before it is shown.
    virtual void Initialize(
        AskForContinueReason reason, Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices) = 0;
    virtual ContinueResult GetResult() const = 0;
};

} // namespace Client::ViewControllers
