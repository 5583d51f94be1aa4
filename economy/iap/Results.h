#pragma once

#include "economy/iap/InAppProduct.h"
#include "economy/iap/TransactionData.h"
#include "engine/text/Guid.h"
#include "fibers/EnumeratorResult.h"

namespace KorvaneModules::InAppPurchase {

/// Where a routine leaves its result. Until it does, the box holds a failure.
template <class T> using Box = Ref<Fibers::EnumeratorResult<T>>;
template <class T> Box<T> MakeBox()
{
    return MakeRef<Fibers::EnumeratorResult<T>>();
}

namespace Data {

enum class PurchaseStatus : int32_t {
    Succeeded = 0,
    Initiated = 1,
    Failed = 2,
    Cancelled = 3,
    AnotherPurchaseInProgress = 4,
    Deferred = 5,
};

/// One attempt to buy; its id ties the analytics events together.
struct PurchaseSession {
    Ref<InAppProduct> Product;
    std::string Id = Engine::Guid::New();
};

/// A purchase that was completed, or delivered late.
struct PurchaseEventData {
    std::string ProductIdentifier;
    std::string SessionId;
    Ref<ITransactionData> TransactionData = MakeRef<EmptyTransactionData>();
    PurchaseStatus Status = PurchaseStatus::Succeeded;
    std::string EconomyChangeId;
};

} // namespace Data

namespace Results {

struct Result {
    bool Succeeded = false;
    std::string Error;
};

struct RequestProductsResult : Result {
    std::vector<Data::ProductStoreInfo> StoreProductsReceived;
};

struct PurchaseResult {
    Data::PurchaseStatus Status = Data::PurchaseStatus::Failed;
    std::string Error;
    std::string SessionId;
    Ref<Data::ITransactionData> TransactionData = MakeRef<Data::EmptyTransactionData>();
    /// Once it was, even a failure may still end in a payment.
    bool WasStoreAsked = false;

    static PurchaseResult AlreadyInProgress()
    {
        return {Data::PurchaseStatus::AnotherPurchaseInProgress, "In App Purchase already in progress."};
    }
};

struct SucceededPurchase {
    std::string FullIdentifer;
    /// Ours, not the store's.
    float Price = 0.0f;
    std::string SessionId;
};

} // namespace Results

} // namespace KorvaneModules::InAppPurchase
