#pragma once

#include "presentation/screens/IViewControllerFactory.h"

#include <string>

namespace Client::ViewControllers {

/// Offers lives for coins, until the player closes it.
class RefillLivesViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    static constexpr int COST = 1200;

    /// Before it is shown. Says where the offer was made: "TryLevel", "RetryLevel".
    virtual void SetPurchaseSource(std::string refillSource) = 0;
    /// Afterwards the player can start a level.
    virtual bool ResultedInHasLives() const = 0;
};

} // namespace Client::ViewControllers
