/*
 * Wraps another reporter and passes on the two purchase reports unchanged, while the reports on
 * economy changes and items end here.
 */
#pragma once

#include "economy/purchasing/IAnalyticsReporter.h"

namespace KorvaneModules::Purchasing::Analytics {

/// Lets only the start and the completion of a purchase through, as callers of the older forms expect.
class LegacyAnalyticsInterceptor final : public IAnalyticsReporter {
public:
    // Wrapping leaves the inner reporter as it is, so others who hold it directly still log in
    // full.
    explicit LegacyAnalyticsInterceptor(Ref<IAnalyticsReporter> reporter)
        : reporter(std::move(reporter))
    {
    }

    void LogPurchaseStarted(const Purchase& purchase, const std::optional<std::string>& analyticsTag) override
    {
        reporter->LogPurchaseStarted(purchase, analyticsTag);
    }
    void LogPurchaseCompleted(const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred) override
    {
        reporter->LogPurchaseCompleted(purchase, info, isDeferred);
    }
    // Transactions are dropped along with the item reports below, so no item event goes out
    // through this wrapper without the transaction it refers to.
    void LogEconomyChanged(
        const std::string&, const std::string&, const std::string&, const std::optional<Context>&) override
    {
    }
    void LogEconomyChanged(const std::string&, const std::string&, const std::optional<Context>&) override { }
    void LogItemsDelivered(const std::string&, const std::vector<GameItems::GameItemAmount>&, const Context&) override
    {
    }
    void LogItemsUsed(const std::string&, const GameItems::GameItemAmount&, const Context&) override { }

private:
    // Shared with its other holders, and called for the start and the completion only.
    const Ref<IAnalyticsReporter> reporter;
};

} // namespace KorvaneModules::Purchasing::Analytics
