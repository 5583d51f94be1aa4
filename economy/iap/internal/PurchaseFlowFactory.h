/*
 * Declares the factory, which gives the same store and view factory to each purchase flow it
 * makes, so a flow's session check also sees purchases of the others.
 */
#pragma once

#include "economy/iap/IPurchaseFlow.h"
#include "economy/iap/IStore.h"

namespace KorvaneModules::InAppPurchase {

class PurchaseFlowFactory final : public IPurchaseFlowFactory {
public:
    PurchaseFlowFactory(Ref<IStore> store, Ref<IProgressViewControllerFactory> progressViews);

    Ref<IPurchaseFlow> CreatePurchaseFlow() override;

private:
    const Ref<IStore> store;
    const Ref<IProgressViewControllerFactory> progressViews;
};

} // namespace KorvaneModules::InAppPurchase
