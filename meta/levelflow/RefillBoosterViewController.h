#pragma once

#include "meta/levelflow/IInventoryIcons.h"
#include "meta/levelflow/LevelFlowNames.h"
#include "presentation/screens/IView.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <string>

namespace KorvaneModules::Quarlow {
class IBooster;
}

namespace Client::ViewControllers {

enum class RefillBoosterResult {
    WaitingPlayerInput = 0,
    TryToRefill = 1,
    Exit = 2,
    /// The booster may be used: some were bought here, or it came in another way while the offer stood.
    Refilled = 3,
};

class IRefillBoostersView : public virtual KorvaneModules::ViewFramework::IView {
public:
    virtual Event<>& ClickedRefillButton() = 0;
    virtual Event<>& ClickedExitButton() = 0;
    /// Its coins follow the inventory from here on.
    virtual void Initialize(Ref<IInventory> inventory, const Icons::IInventoryIcons& icons,
        const std::string& boosterId, int cost, int amountToPurchase) = 0;
    virtual Fibers::Routine AnimatePurchaseSuccess() = 0;
};

/// Offers a booster for coins, until it is bought, turned down or there in another way: as a gift, or with a pack or a
/// pass from the shop.
class RefillBoosterViewController : public KorvaneModules::ViewControllers::IViewController {
public:
    RefillBoosterViewController(Ref<IViewPresenter> viewPresenter, Ref<IInventory> inventory,
        Ref<Icons::IInventoryIcons> inventoryIcons, Ref<IBoosters> boosters,
        Ref<IViewsInstanceFactory> viewsInstanceFactory, Ref<IViewControllerFactory> viewControllerFactory);

    /// Before it is shown. The source says where the offer was made. Throws for an unknown booster.
    virtual void SetBoosterToPurchase(const std::string& boosterId, std::string source);
    Fibers::Routine ShowUntilResolved() override;
    virtual RefillBoosterResult Result() const { return result; }

protected:
    /// For one that shows nothing.
    RefillBoosterViewController() = default;

private:
    const Ref<IViewPresenter> viewPresenter;
    const Ref<IInventory> inventory;
    const Ref<Icons::IInventoryIcons> inventoryIcons;
    const Ref<IBoosters> boosters;
    const Ref<IViewsInstanceFactory> viewsInstanceFactory;
    const Ref<IViewControllerFactory> viewControllerFactory;
    std::string refillSource;
    const KorvaneModules::Quarlow::IBooster* booster = nullptr; // one of `boosters`
    RefillBoosterResult result = RefillBoosterResult::WaitingPlayerInput;
};

} // namespace Client::ViewControllers
