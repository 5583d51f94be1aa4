/*
 * Takes a player's tap on a booster from check to payment in one routine: first whether it can
 * run, then whether the player owns one, then the offer, the start and the payment. The routine
 * may wait many frames at the offer, so what was true before it is asked again afterwards.
 */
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
    if (!boosters->CanRunBooster(id, *services))
        co_return;
    if (!inventory->IsEligibleForUse(id)) {
        // Lives until this block is left, by either way out, so time runs again before the booster
        // starts.
        const KorvaneModules::Quarlow::LevelTimePause pause(services);
        const auto offer = viewControllerFactory->CreateViewController<RefillBoosterViewController>();
        offer->SetBoosterToPurchase(id, SOURCE);
        co_yield offer->ShowUntilResolved();
        if (offer->Result() != RefillBoosterResult::Refilled)
            co_return;
    }
    // Checks again whether the booster can run, as the level may have changed during the offer.
    // Payment follows only a real start.
    if (boosters->TryRunBooster(id, services))
        PayForUse(id);
}

void BoosterRunner::PayForUse(const std::string& id)
{
    if (inventory->IsItemCurrentlyUnlimited(id))
        return;
    // Free tokens go before owned stock: with 1 token and 5 owned, the first use leaves 5 owned,
    // the second 4.
    if (inventory->HasFreeToken(id))
        inventory->ConsumeFreeTokens(id, 1, SOURCE);
    else
        inventory->Consume(id, 1, SOURCE);
}

} // namespace Client::Quarlow
