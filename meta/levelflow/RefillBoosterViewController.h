#pragma once

#include "presentation/screens/IViewControllerFactory.h"

#include <string>

namespace Client::ViewControllers {

enum class RefillBoosterResult { WaitingPlayerInput = 0, TryToRefill = 1, Exit = 2, Refilled = 3 };

/// Offers a booster for coins.
class RefillBoosterViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    /// Before it is shown. The source says where the offer was made.
    virtual void SetBoosterToPurchase(std::string boosterId, std::string source) = 0;
    virtual RefillBoosterResult Result() const = 0;
};

} // namespace Client::ViewControllers
