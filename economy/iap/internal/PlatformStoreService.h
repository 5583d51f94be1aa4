/*
 * Puts the platform's store behind an event interface, so that other code deals with observers
 * instead of store callbacks. The service is itself the store's listener: what the store tells it
 * goes out through four events, mostly as the small result types declared here. `Purchase` and
 * `InitializeStore` return nothing, so their outcome is heard only by those who subscribed before
 * the call. A payment is announced and then stays open until `Confirm` is called for it.
 */
#pragma once

#include "economy/iap/Results.h"
#include "economy/iap/internal/IAPLogger.h"
#include "engine/store/AppStore.h"
#include "fibers/Routine.h"

namespace KorvaneModules::InAppPurchase {

// `Status` starts as `Failed`, so a result that doesn't set it reads as a failure; a cancelled
// purchase has to say so.
struct PurchaseFailResult {
    std::string ProductId;
    Data::PurchaseStatus Status = Data::PurchaseStatus::Failed;
    std::string Message;
};

// The dynamic type tells success from failure, and the virtual destructor makes that type
// available at run time.
struct IInitializationResult {
    virtual ~IInitializationResult() = default;
};

struct InitializationSucceededResult final : IInitializationResult { };

struct InitializationFailedResult final : IInitializationResult {
    explicit InitializationFailedResult(std::string errorMessage)
        : errorMessage(std::move(errorMessage))
    {
    }

    std::string errorMessage;
};

struct InitializeResultExtensions {
    /// Throws for a third kind.
    static Results::Result ToIResult(const IInitializationResult& result);
};

/// The platform's store, with events in place of its callbacks. Every delivery stays pending until `Confirm`.
class IPlatformStoreService {
public:
    virtual ~IPlatformStoreService() = default;

    virtual Event<const Ref<Data::ITransactionData>&>& OnPurchaseSucceededEvent() = 0;
    virtual Event<const PurchaseFailResult&>& OnPurchaseFailedEvent() = 0;
    virtual Event<const InitializationFailedResult&>& OnInitializationFailedEvent() = 0;
    virtual Event<const InitializationSucceededResult&>& OnInitializationSucceededEvent() = 0;

    virtual void Purchase(const InAppProduct& product) = 0;
    /// Once the store runs it succeeds inside the call.
    virtual void InitializeStore(const std::vector<Ref<InAppProduct>>& products) = 0;
    /// Gives all products that the store knows. Those of `products` that are new to it are asked for first.
    virtual Fibers::Routine UpdateProducts(
        std::vector<Ref<InAppProduct>> products, Box<Results::RequestProductsResult> result) = 0;

    /// Only while a delivery is announced: whether this run has seen that payment before.
    virtual bool WasDeliveredBefore(const std::string& transactionId) const = 0;
    virtual void Confirm(const Ref<Data::ITransactionData>& transaction) = 0;
};

// The listener base is private: outside code can't call the store's callbacks on it, and only the
// service can pass itself to the store as a listener.
class PlatformStoreService final : public IPlatformStoreService, private Engine::IAppStoreListener {
public:
    explicit PlatformStoreService(Ref<Logging::IIAPLogger> logger);

    Event<const Ref<Data::ITransactionData>&>& OnPurchaseSucceededEvent() override { return purchaseSucceeded; }
    Event<const PurchaseFailResult&>& OnPurchaseFailedEvent() override { return purchaseFailed; }
    Event<const InitializationFailedResult&>& OnInitializationFailedEvent() override { return initializationFailed; }
    Event<const InitializationSucceededResult&>& OnInitializationSucceededEvent() override
    {
        return initializationSucceeded;
    }

    void Purchase(const InAppProduct& product) override;
    void InitializeStore(const std::vector<Ref<InAppProduct>>& products) override;
    // The products come by value, because the routine can go on over frames after the caller's
    // vector is gone. The answer goes into the shared box.
    Fibers::Routine UpdateProducts(
        std::vector<Ref<InAppProduct>> products, Box<Results::RequestProductsResult> result) override;
    bool WasDeliveredBefore(const std::string& transactionId) const override
    {
        return announced.Contains(transactionId);
    }
    void Confirm(const Ref<Data::ITransactionData>& transaction) override;

private:
    void OnInitialized() override;
    void OnInitializeFailed(Engine::StoreFailure reason, const std::optional<std::string>& message) override;
    Engine::PurchaseProcessing ProcessPurchase(const Engine::StoreProduct& product) override;
    void OnPurchaseFailed(const Engine::StoreProduct& product, Engine::StoreFailure reason,
        const std::optional<std::string>& message) override;

    const Ref<Logging::IIAPLogger> logger;
    Event<const Ref<Data::ITransactionData>&> purchaseSucceeded;
    Event<const PurchaseFailResult&> purchaseFailed;
    Event<const InitializationSucceededResult&> initializationSucceeded;
    Event<const InitializationFailedResult&> initializationFailed;

    bool isInitialized = false;
    std::vector<Engine::StoreProductDefinition> definitions;
    std::optional<std::string> productBeingBought;
    /// By transaction id.
    OrderedMap<std::string, Engine::StoreProduct> unconfirmed;
    // Transaction ids, kept in memory. `WasDeliveredBefore` answers from this set alone.
    OrderedSet<std::string> announced;
    // Declared last, so it is built after the events and maps and destroyed before them. Moved
    // further up, it would outlive state that the callbacks use.
    const std::unique_ptr<Engine::AppStore> store;
};

} // namespace KorvaneModules::InAppPurchase
