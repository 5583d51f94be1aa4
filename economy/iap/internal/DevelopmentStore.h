/*
 * Declares the parts of the development back end: start-up, product list, purchases and the
 * factory that hands them out. The purchase request is also the event listener, and the factory
 * gives out the same instances on each call, so a status that is set once affects the purchases
 * that follow. Products and prices are read from IProducts.
 */
#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/internal/IAPLogger.h"
#include "economy/iap/internal/PlatformSpecifics.h"

namespace KorvaneModules::InAppPurchase::DevelopmentStore {

// A back end with canned answers, which gives everything away. Only development builds have it.

class InitializerStatus {
public:
    // Reads just the flag, which starts as false with an empty error: not ready without an error
    // means that no state was set yet.
    bool IsReady() const { return isReady; }
    const std::string& Error() const { return error; }
    void SetReadyState();
    void SetErrorState(std::string reason);

private:
    bool isReady = false;
    std::string error;
};

// Succeeds without doing any work; the wait fills its result before it gives up one frame.
class DevelopmentStoreInitializer final : public IStoreInitializer {
public:
    Fibers::Routine WaitForStoreInitialization(float maxWaitTime, Box<Results::Result> result) override;

    void Initialize() { }
    void Destroy() { }
    // Constant, as is IsPurchasesEnabled: neither looks at the status, so an error state that is
    // set there doesn't change them.
    bool IsInitialized() const { return true; }
    bool IsPurchasesEnabled() const { return true; }
    // Gives out the member itself, so the caller can set the state through it.
    InitializerStatus& Status() { return status; }

private:
    InitializerStatus status;
};

/// Confirms all that is configured, at our own prices.
class DevelopmentProductsRequest final : public IStoreProductsRequest {
public:
    explicit DevelopmentProductsRequest(Ref<IProducts> products);

    Fibers::Routine Execute(
        std::vector<std::string> expectedProductIds, Box<Results::RequestProductsResult> result) override;

private:
    const Ref<IProducts> products;
};

/// A payment that was never made.
struct DevelopmentStoreTransactionData final : Data::ITransactionData {
    explicit DevelopmentStoreTransactionData(std::string id)
        : ITransactionData("", std::move(id))
    {
    }
};

// Two interfaces on one object, because the payment that Execute makes has to come out of
// PurchaseSucceededEvent.
class DevelopmentPurchaseRequest final : public IStorePurchaseRequest, public IStoreEventListener {
public:
    explicit DevelopmentPurchaseRequest(Ref<Logging::IIAPLogger> logger);

    /// Ends at once, and announces a payment whatever status it returns.
    Fibers::Routine Execute(Data::PurchaseSession session, Box<Results::PurchaseResult> result) override;
    Event<const Data::PurchaseEventData&>& PurchaseSucceededEvent() override { return purchaseSucceeded; }
    // Nothing is kept for a later confirmation, and no payment is delivered again for want of one.
    void Confirm(const Ref<Data::ITransactionData>&) override { }

    // Holds for each later Execute until it is set again. The payment event isn't affected by it.
    void SetReturnPurchaseStatus(Data::PurchaseStatus status) { statusToReturn = status; }
    /// A delivery that no purchase asked for.
    void TriggerPurchaseSucceededEvent(const InAppProduct& product);

private:
    const Ref<Logging::IIAPLogger> logger;
    Data::PurchaseStatus statusToReturn = Data::PurchaseStatus::Succeeded;
    Event<const Data::PurchaseEventData&> purchaseSucceeded;
};

class DevelopmentRequestFactory final : public IStoreRequestFactory {
public:
    DevelopmentRequestFactory(Ref<IStoreProductsRequest> productsRequest, Ref<IStorePurchaseRequest> purchaseRequest);

    // The same object each time, so state such as the return status is shared by all who ask for a
    // request.
    Ref<IStoreProductsRequest> CreateProductsRequest() override { return productsRequest; }
    Ref<IStorePurchaseRequest> CreatePurchaseRequest() override { return purchaseRequest; }

private:
    const Ref<IStoreProductsRequest> productsRequest;
    const Ref<IStorePurchaseRequest> purchaseRequest;
};

PlatformSpecifics CreateSpecifics(const Ref<Logging::IIAPLogger>& logger, const Ref<IProducts>& products);

} // namespace KorvaneModules::InAppPurchase::DevelopmentStore
