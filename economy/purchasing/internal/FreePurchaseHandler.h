/*
 * Serves purchases of type FreePurchase by reporting success straight away, without charging
 * anything or looking at its other arguments.
 */
#pragma once

#include "economy/purchasing/IPurchaseHandler.h"

namespace KorvaneModules::Purchasing {

class FreePurchaseHandler final : public IPurchaseHandler {
public:
    Engine::TypeId PurchaseType() const override { return typeid(FreePurchase); }
    Fibers::Routine Purchase(std::string, Ref<Purchasing::Purchase>, std::optional<std::string>,
        Ref<ResultBox<CompletedPurchaseResult>> result) override
    {
        result->value = CompletedPurchaseResult::SuccessfulPurchaseResult();
        // With nothing to yield to, this statement is what makes the body a coroutine.
        co_return;
    }
};

} // namespace KorvaneModules::Purchasing
