/*
 * Holds the outcomes that purchases, payments and deliveries pass along. A purchase handler fills
 * a CompletedPurchaseResult, while Shop turns a PaymentResult into a TransactionResult and a
 * failed DeliveryResult into an exception.
 */
#pragma once

#include "fibers/EnumeratorResult.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

namespace KorvaneModules::Purchasing {

/// Where a routine leaves its result, if it comes to one.
template <class T> using ResultBox = Fibers::EnumeratorResult<std::optional<T>>;

// A default one is a failure, whereas default payment, delivery and transaction results mean
// success.
struct CompletedPurchaseResult {
    std::optional<std::string> TransactionDataId;
    std::optional<std::string> SessionId;
    std::optional<std::string> IAPIdentifier;
    std::optional<std::string> ErrorMessage;
    bool Success = false;

    static CompletedPurchaseResult FailedPurchaseResult() { return {}; }
    static CompletedPurchaseResult SuccessfulPurchaseResult() { return {.Success = true}; }
};

struct [[deprecated("Use CompletedPurchaseResult instead")]] PurchaseResult {
    bool Success = false;
};

enum class TransactionCode { Success = 0, NotEnoughItems = 1, UnsupportedItem = 2 };

struct TransactionResult {
    TransactionCode Code = TransactionCode::Success;
    // Set by Success and left empty by Failed, so test it or the code before using it.
    std::optional<std::string> EconomyChangedId;

    static TransactionResult Success(std::string id) { return {TransactionCode::Success, std::move(id)}; }
    static TransactionResult Failed(TransactionCode code) { return {code, std::nullopt}; }
};

struct PaymentResult {
    // Shop::Spend passes on only the code, so this text doesn't reach its callers.
    std::optional<std::string> errorMessage;
    TransactionCode result = TransactionCode::Success;

    static PaymentResult Success() { return {}; }
    // The braces follow the order of the fields, with the message first, which is the reverse of
    // the parameters.
    static PaymentResult Failed(TransactionCode code, std::string message) { return {std::move(message), code}; }
};

struct DeliveryResult {
    std::optional<std::string> ErrorMessage;

    // An empty message counts as success too, so a failure needs a text to be seen as one.
    bool Succeeded() const { return !ErrorMessage || ErrorMessage->empty(); }
    static DeliveryResult Success() { return {}; }
    static DeliveryResult Failed(std::string message) { return {std::move(message)}; }
};

// Thrown by Shop with the message of the delivery that failed.
class CannotDeliverProductsException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What the report of a completed purchase tells beside the purchase.
struct PurchaseInfoDto {
    std::optional<std::string> AnalyticsTag;
    std::optional<std::string> SessionId;
    std::optional<std::string> TransactionDataId;
};

struct PurchaseInfo {
    std::optional<std::string> TransactionDataId;
    std::optional<std::string> SessionId;
    bool IsDeferred = false;
    std::string AnalyticsTag;
};

} // namespace KorvaneModules::Purchasing
