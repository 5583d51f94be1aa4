#pragma once

#include "economy/iap/IStore.h"
#include "economy/iap/internal/AnalyticsReporter.h"
#include "economy/iap/internal/PlatformSpecifics.h"

namespace KorvaneModules::InAppPurchase {

/// Runs one request to the store at a time, and reports how it ended.
class Purchaser {
public:
    Purchaser(Ref<IStoreRequestFactory> requestFactory, Ref<Analytics::AnalyticsReporter> reporter, Ref<IUser> user);

    bool IsProcessing() const { return isProcessing; }
    Fibers::Routine Purchase(Data::PurchaseSession session, Box<Results::PurchaseResult> result);

private:
    void Report(const Results::PurchaseResult& result, const InAppProduct& product);

    const Ref<IStoreRequestFactory> requestFactory;
    const Ref<Analytics::AnalyticsReporter> reporter;
    const Ref<IUser> user;
    bool isProcessing = false;
};

} // namespace KorvaneModules::InAppPurchase
