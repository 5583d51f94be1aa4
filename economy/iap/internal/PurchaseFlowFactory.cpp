/*
 * Wraps a store purchase in a progress view. A flow checks that no session is active, shows the
 * view, waits a moment, hands the purchase to the store, and closes the view when the routine
 * ends.
 */
#include "economy/iap/internal/PurchaseFlowFactory.h"

#include "fibers/Fiber.h"
#include "fibers/FiberHelper.h"

namespace KorvaneModules::InAppPurchase {

namespace {

/// Seconds before the store is asked, so that the view doesn't flash when that fails at once.
constexpr float ShortestProgress = 0.5f;

class PurchaseFlow final : public IPurchaseFlow {
public:
    PurchaseFlow(Ref<IStore> store, Ref<IProgressViewControllerFactory> progressViews)
        : store(std::move(store))
        , progressViews(std::move(progressViews))
    {
    }

    Fibers::Routine DoPurchase(
        Ref<InAppProduct> product, Box<Results::PurchaseResult> result, std::string economyChangeId) override
    {
        // Checked before the view is made, so a refused request shows none. The session starts
        // only after the wait, so a flow begun 0.2 s after another passes too; `Store` checks
        // again and refuses it at 0.7 s if the first still runs.
        if (store->IsSessionActive()) {
            result->value = Results::PurchaseResult::AlreadyInProgress();
            co_return;
        }
        const Ref<IProgressViewController> progress = progressViews->CreateProgressViewController();
        // Registered before the view is shown, so that a routine that ends early closes it as
        // well.
        co_yield Fibers::Fiber::OnExit([progress] { progress->CloseView(); });
        progress->ShowView();
        co_yield FiberHelper::Wait(ShortestProgress);
        co_yield store->Purchase(product, result, economyChangeId);
    }

private:
    const Ref<IStore> store;
    const Ref<IProgressViewControllerFactory> progressViews;
};

} // namespace

PurchaseFlowFactory::PurchaseFlowFactory(Ref<IStore> store, Ref<IProgressViewControllerFactory> progressViews)
    : store(std::move(store))
    , progressViews(std::move(progressViews))
{
}

Ref<IPurchaseFlow> PurchaseFlowFactory::CreatePurchaseFlow()
{
    return MakeRef<PurchaseFlow>(store, progressViews);
}

} // namespace KorvaneModules::InAppPurchase
