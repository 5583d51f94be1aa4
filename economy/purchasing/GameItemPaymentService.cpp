/*
 * Charges a price in game items by withdrawing it through the distributor.
 */
#include "economy/purchasing/GameItemPaymentService.h"

#include <fmt/format.h>

namespace KorvaneModules::Purchasing {

GameItemPaymentService::GameItemPaymentService(Ref<GameItems::IGameItemsDistributor> distributor)
    : distributor(std::move(distributor))
{
}

PaymentResult GameItemPaymentService::Process(const std::string&, const GameItems::GameItemAmount& item, const Context&)
{
    // Asked first, so that an item without a consumer is told apart from a balance that is too
    // low.
    if (!distributor->CanHandle(item)) {
        return PaymentResult::Failed(TransactionCode::UnsupportedItem,
            fmt::format("Item {} is not supported by any game item consumer", item.Id.ToString()));
    }
    if (!distributor->CanWithdraw(item)) {
        return PaymentResult::Failed(TransactionCode::NotEnoughItems,
            fmt::format("Not enough items of type {} to withdraw {}", item.Id.ToString(), item.Amount));
    }
    // Both refusals return before this, so a payment reported as failed has withdrawn nothing.
    distributor->Withdraw(item);
    return PaymentResult::Success();
}

} // namespace KorvaneModules::Purchasing
