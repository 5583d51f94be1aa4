#include "level/boosters/BoosterRunner.h"

#include "economy/inventory/IInventory.h"
#include "level/boosters/IBoosters.h"
#include "level/world/LevelTimePause.h"
#include "meta/levelflow/RefillBoosterViewController.h"

namespace Client::Quarlow {

using ViewControllers::RefillBoosterResult;
using ViewControllers::RefillBoosterViewController;

BoosterRunner::BoosterRunner(Ref<KorvaneModules::Quarlow::IBoosters> boosters,
    Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory,
    Ref<KorvaneModules::InventoryItems::IInventory> inventory)
    : boosters(std::move(boosters))
    , viewControllerFactory(std::move(viewControllerFactory))
    , inventory(std::move(inventory))
{
}

Fibers::Routine BoosterRunner::TryRunBooster(std::string id, Ref<KorvaneModules::Quarlow::ILevelPlayServices> services)
{
    const bool isUnlimited = inventory->UnlimitedSecondsLeft(id) > 0;
    const bool isFree = inventory->HasFreeToken(id);
    if (inventory->GetAmount(id) <= 0 && !isUnlimited && !isFree) {
        const KorvaneModules::Quarlow::LevelTimePause pause(services);
        const auto offer = viewControllerFactory->CreateViewController<RefillBoosterViewController>();
        offer->SetBoosterToPurchase(id, SOURCE);
        co_yield offer->ShowUntilResolved();
        if (offer->Result() != RefillBoosterResult::Refilled)
            co_return;
    }
    if (!boosters->TryRunBooster(id, services) || isUnlimited)
        co_return;
    if (isFree)
        inventory->ConsumeFreeTokens(id, 1, SOURCE);
    else
        inventory->Consume(id, 1, SOURCE);
}

} // namespace Client::Quarlow
