/*
 * Declares the step between a purchase session and the store's request: a routine that fills the
 * caller's result box, and a flag by which others can see that it is busy.
 */
#pragma once

#include "economy/iap/IStore.h"
#include "economy/iap/internal/AnalyticsReporter.h"
#include "economy/iap/internal/PlatformSpecifics.h"

namespace KorvaneModules::InAppPurchase {

/// Runs one request to the store at a time, and reports how it ended.
class IPurchaser {
public:
    virtual ~IPurchaser() = default;

    virtual bool IsProcessing() const = 0;
    // The session is taken by value, so it lives as long as the routine does. While another
    // purchase runs, the result is `Failed` at once.
    virtual Fibers::Routine Purchase(Data::PurchaseSession session, Box<Results::PurchaseResult> result) = 0;
};

class Purchaser final : public IPurchaser {
public:
    Purchaser(Ref<IStoreRequestFactory> requestFactory, Ref<Analytics::IAnalyticsReporter> reporter, Ref<IUser> user);

    bool IsProcessing() const override { return isProcessing; }
    Fibers::Routine Purchase(Data::PurchaseSession session, Box<Results::PurchaseResult> result) override;

private:
    void Report(const Results::PurchaseResult& result, const InAppProduct& product);

    const Ref<IStoreRequestFactory> requestFactory;
    const Ref<Analytics::IAnalyticsReporter> reporter;
    const Ref<IUser> user;
    bool isProcessing = false;
};

} // namespace KorvaneModules::InAppPurchase
