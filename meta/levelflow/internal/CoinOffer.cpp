/*
 * Turns a press into at most one payment, with a detour to the shop when coins are short. The
 * owner alternates WaitOrVisitShop() and TryPay(); the press stays pending across the shop, so
 * coins bought there pay without a second press.
 */
#include "meta/levelflow/internal/CoinOffer.h"

#include "economy/inventory/IInventory.h"
#include "economy/items/Items.h"
#include "fibers/FiberHelper.h"

#include <utility>

namespace Client::ViewControllers {

CoinOffer::CoinOffer(Ref<IInventory> inventory, Terms terms)
    : inventory(std::move(inventory))
    , terms(std::move(terms))
{
}

Fibers::Routine CoinOffer::WaitOrVisitShop()
{
    co_yield Fibers::NextFrame;
    if (isAccepted && IsNeeded() && !CanPay())
        co_yield FiberHelper::RunWhile(terms.visitShop(), [this] { return isAccepted; });
}

bool CoinOffer::TryPay(std::string_view reason)
{
    // The press is used up first, even if nothing is paid: with a price of 100 and 80 coins this
    // returns false, and coins that arrive later don't trigger a payment.
    if (!std::exchange(isAccepted, false) || !IsNeeded() || !CanPay())
        return false;
    inventory->Consume(Quarlow::Items::COINS, terms.price, reason);
    return true;
}

bool CoinOffer::CanPay() const
{
    return inventory->HasEnough(Quarlow::Items::COINS, terms.price);
}

} // namespace Client::ViewControllers
