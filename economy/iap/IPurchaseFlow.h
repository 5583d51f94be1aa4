#pragma once

#include "economy/iap/Results.h"
#include "fibers/Routine.h"

namespace KorvaneModules::InAppPurchase {

/// Covers the game while one purchase is with the store.
class IProgressViewController {
public:
    virtual ~IProgressViewController() = default;

    virtual void ShowView() = 0;
    /// Does nothing when no view is shown.
    virtual void CloseView() = 0;
};

class IProgressViewControllerFactory {
public:
    virtual ~IProgressViewControllerFactory() = default;

    virtual Ref<IProgressViewController> CreateProgressViewController() = 0;
};

/// One purchase from the store, behind a progress view that goes with the routine.
class IPurchaseFlow {
public:
    virtual ~IPurchaseFlow() = default;

    virtual Fibers::Routine DoPurchase(
        Ref<InAppProduct> product, Box<Results::PurchaseResult> result, std::string economyChangeId) = 0;
};

class IPurchaseFlowFactory {
public:
    virtual ~IPurchaseFlowFactory() = default;

    virtual Ref<IPurchaseFlow> CreatePurchaseFlow() = 0;
};

} // namespace KorvaneModules::InAppPurchase
