#pragma once

#include "level/boosters/IBoosterRunner.h"

namespace KorvaneModules::InventoryItems {
class IInventory;
}
namespace KorvaneModules::Quarlow {
class IBoosters;
}
namespace KorvaneModules::ViewControllers {
class IViewControllerFactory;
}

namespace Client::Quarlow {

/// Starts a booster and takes one from the inventory. A player who has none is offered some first, while the clock
/// stands. A booster that can't start is neither offered nor paid for.
class BoosterRunner final : public IBoosterRunner {
public:
    /// The reason given to the inventory, and where the offer is made.
    static constexpr const char* SOURCE = "LevelPlaying";

    BoosterRunner(Ref<KorvaneModules::Quarlow::IBoosters> boosters,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
        Ref<KorvaneModules::InventoryItems::IInventory> inventory);

    Fibers::Routine TryRunBooster(std::string id, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services) override;

private:
    /// By what the player has at that moment: a pass may have come with the offer.
    void PayForUse(const std::string& id);

    Ref<KorvaneModules::Quarlow::IBoosters> boosters;
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    Ref<KorvaneModules::InventoryItems::IInventory> inventory;
};

} // namespace Client::Quarlow
