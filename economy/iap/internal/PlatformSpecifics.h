#pragma once

#include "economy/iap/Results.h"
#include "fibers/Routine.h"

namespace KorvaneModules::InAppPurchase {

class IStoreInitializer {
public:
    virtual ~IStoreInitializer() = default;

    /// Starts the store unless it runs. The seconds are frame time.
    virtual Fibers::Routine WaitForStoreInitialization(float maxWaitTime, Box<Results::Result> result) = 0;
};

class IStoreProductsRequest {
public:
    virtual ~IStoreProductsRequest() = default;

    virtual Fibers::Routine Execute(
        std::vector<std::string> expectedProductIds, Box<Results::RequestProductsResult> result) = 0;
};

class IStorePurchaseRequest {
public:
    virtual ~IStorePurchaseRequest() = default;

    virtual Fibers::Routine Execute(Data::PurchaseSession session, Box<Results::PurchaseResult> result) = 0;
};

class IStoreRequestFactory {
public:
    virtual ~IStoreRequestFactory() = default;

    virtual Ref<IStoreProductsRequest> CreateProductsRequest() = 0;
    virtual Ref<IStorePurchaseRequest> CreatePurchaseRequest() = 0;
};

class IStoreEventListener {
public:
    virtual ~IStoreEventListener() = default;

    /// For every payment that the store delivers, asked for or not, and perhaps more than once.
    virtual Event<const Data::PurchaseEventData&>& PurchaseSucceededEvent() = 0;
    /// Tells the store that the goods are safe, so that it stops delivering.
    virtual void Confirm(const Ref<Data::ITransactionData>& transaction) = 0;
};

/// One store's back end.
struct PlatformSpecifics {
    std::string AnalyticsId;
    Ref<IStoreRequestFactory> StoreRequestFactory;
    Ref<IStoreEventListener> StoreEventListener;
    Ref<IStoreInitializer> StoreInitializer;
};

/// The id of the purchase session that is open; empty without one.
class IActiveSessionId {
public:
    virtual ~IActiveSessionId() = default;

    virtual const std::string& SessionId() const = 0;
    virtual void Set(std::string id) = 0;
};

class ActiveSessionId final : public IActiveSessionId {
public:
    const std::string& SessionId() const override { return sessionId; }
    void Set(std::string id) override { sessionId = std::move(id); }

private:
    std::string sessionId;
};

} // namespace KorvaneModules::InAppPurchase
