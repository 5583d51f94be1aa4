#pragma once

#include "economy/purchasing/Context.h"
#include "economy/purchasing/Purchase.h"
#include "economy/purchasing/Results.h"

namespace KorvaneModules::Purchasing::Analytics {

/// What moves, seen from the player.
struct TransactionTypes {
    static constexpr const char* Deposit = "Deposit";
    static constexpr const char* Withdrawal = "Withdrawal";
    static constexpr const char* Exchange = "Exchange";
};

/// Logs the trail of a transaction.
class IAnalyticsReporter {
public:
    virtual ~IAnalyticsReporter() = default;

    virtual void LogPurchaseStarted(const Purchase& purchase, const std::optional<std::string>& analyticsTag) = 0;
    /// Deferred: the store completed it late.
    virtual void LogPurchaseCompleted(const Purchase& purchase, const PurchaseInfoDto& info, bool isDeferred) = 0;
    virtual void LogEconomyChanged(const std::string& economyChangeId, const std::string& purchaseType,
        const std::string& transactionType, const std::optional<Context>& context) = 0;
    /// With the empty text as the purchase type.
    virtual void LogEconomyChanged(const std::string& economyChangeId, const std::string& transactionType,
        const std::optional<Context>& context) = 0;
    /// An event for each.
    virtual void LogItemsDelivered(const std::string& economyChangeId,
        const std::vector<GameItems::GameItemAmount>& items, const Context& context) = 0;
    virtual void LogItemsUsed(
        const std::string& economyChangeId, const GameItems::GameItemAmount& item, const Context& context) = 0;
};

} // namespace KorvaneModules::Purchasing::Analytics
