#pragma once

#include "economy/purchasing/Context.h"
#include "economy/purchasing/Purchase.h"
#include "economy/purchasing/Results.h"
#include "fibers/Routine.h"

namespace KorvaneModules::Purchasing {

/// The one way by which the player gains and loses things. Each call is a transaction with an id of its own, which its
/// analytics events carry. Main thread only.
class IShop {
public:
    virtual ~IShop() = default;

    /// These older forms log only the start and the completion of a purchase.
    [[deprecated("Please use `Purchase(Purchase purchase, Context context, EnumeratorResult<CompletedPurchaseResult> "
                 "result)` instead.")]] virtual Fibers::Routine
    Purchase(Ref<Purchasing::Purchase> purchase, std::string analyticsTag, Ref<ResultBox<PurchaseResult>> result) = 0;
    [[deprecated("Please use `Purchase(Purchase purchase, Context context, EnumeratorResult<CompletedPurchaseResult> "
                 "result)` instead.")]] virtual Fibers::Routine
    Purchase(Ref<Purchasing::Purchase> purchase, std::string analyticsTag,
        Ref<ResultBox<CompletedPurchaseResult>> result) = 0;
    /// Has the handler of the purchase's class charge the player, then delivers the rewards. Throws when there is no
    /// handler. A box that stays empty is a failure.
    virtual Fibers::Routine Purchase(
        Ref<Purchasing::Purchase> purchase, Context context, Ref<ResultBox<CompletedPurchaseResult>> result) = 0;

    /// Logged before the payment, as asked for and whatever becomes of it.
    virtual TransactionResult Spend(const GameItems::GameItemAmount& item, const Context& context) = 0;
    /// Logged after the delivery; what nobody takes is logged as received too.
    virtual TransactionResult Give(const GameItems::GameItemAmount& item, const Context& context) = 0;
    virtual TransactionResult Give(const std::vector<GameItems::GameItemAmount>& items, const Context& context) = 0;
};

} // namespace KorvaneModules::Purchasing
