#pragma once

#include <string>

namespace KorvaneModules::InAppPurchase::Data {

/// One payment, as the store that took it knows it. Each store has a kind of its own.
class ITransactionData {
public:
    virtual ~ITransactionData() = default;

    /// The full id.
    const std::string& ProductId() const { return productId; }
    /// By it a payment is known again.
    const std::string& Id() const { return id; }

protected:
    ITransactionData(std::string productId, std::string id)
        : productId(std::move(productId))
        , id(std::move(id))
    {
    }

private:
    const std::string productId;
    const std::string id;
};

/// Nothing was paid.
struct EmptyTransactionData final : ITransactionData {
    EmptyTransactionData()
        : ITransactionData("", "")
    {
    }
};

/// Known by its purchase token.
struct GooglePlayTransactionData final : ITransactionData {
    GooglePlayTransactionData(std::string productId, std::string purchaseToken)
        : ITransactionData(std::move(productId), std::move(purchaseToken))
    {
    }
};

struct IOSTransactionData final : ITransactionData {
    IOSTransactionData(std::string productId, std::string transactionId)
        : ITransactionData(std::move(productId), std::move(transactionId))
    {
    }
};

} // namespace KorvaneModules::InAppPurchase::Data
