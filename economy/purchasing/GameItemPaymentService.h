/*
 * Declares the step that charges a price in game items, as an interface and as an implementation
 * that works through a distributor.
 */
#pragma once

#include "economy/items/IGameItemsDistributor.h"
#include "economy/purchasing/Context.h"
#include "economy/purchasing/Results.h"

namespace KorvaneModules::Purchasing {

class IPaymentService {
public:
    virtual ~IPaymentService() = default;

    // A refusal comes back in the result and not as an exception, so the caller has to look at it.
    [[nodiscard]] virtual PaymentResult Process(
        const std::string& economyChangeId, const GameItems::GameItemAmount& item, const Context& context) = 0;
};

/// Takes the price from whoever keeps the item.
class GameItemPaymentService final : public IPaymentService {
public:
    explicit GameItemPaymentService(Ref<GameItems::IGameItemsDistributor> distributor);

    PaymentResult Process(
        const std::string& economyChangeId, const GameItems::GameItemAmount& item, const Context& context) override;

private:
    const Ref<GameItems::IGameItemsDistributor> distributor;
};

} // namespace KorvaneModules::Purchasing
