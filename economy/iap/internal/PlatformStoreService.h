#pragma once

#include "economy/iap/Results.h"
#include "engine/store/AppStore.h"
#include "fibers/Routine.h"

namespace KorvaneModules::InAppPurchase {

struct PurchaseFailResult {
    std::string ProductId;
    Data::PurchaseStatus Status = Data::PurchaseStatus::Failed;
    std::string Message;
};

/// Listens to the platform's store and turns its callbacks into events. Every delivery stays pending until `Confirm`.
class PlatformStoreService final : private Engine::IAppStoreListener {
public:
    PlatformStoreService();

    Event<const Data::TransactionData&>& OnPurchaseSucceededEvent() { return purchaseSucceeded; }
    Event<const PurchaseFailResult&>& OnPurchaseFailedEvent() { return purchaseFailed; }
    Event<>& OnInitializationSucceededEvent() { return initializationSucceeded; }
    /// With the store's reason.
    Event<const std::string&>& OnInitializationFailedEvent() { return initializationFailed; }

    /// Once the store runs it succeeds inside the call.
    void InitializeStore(const std::vector<Ref<InAppProduct>>& products);
    /// Gives all that the store knows, after it was asked for those of `products` that it doesn't.
    Fibers::Routine UpdateProducts(std::vector<Ref<InAppProduct>> products, Box<Results::RequestProductsResult> result);
    void Purchase(const InAppProduct& product);

    /// While a delivery is announced: whether this run has seen it before.
    bool WasDeliveredBefore(const std::string& transactionId) const { return announced.Contains(transactionId); }
    void Confirm(const Data::TransactionData& transaction);

private:
    void OnInitialized() override;
    void OnInitializeFailed(Engine::StoreFailure reason, const std::optional<std::string>& message) override;
    Engine::PurchaseProcessing ProcessPurchase(const Engine::StoreProduct& product) override;
    void OnPurchaseFailed(const Engine::StoreProduct& product, Engine::StoreFailure reason,
        const std::optional<std::string>& message) override;

    Event<const Data::TransactionData&> purchaseSucceeded;
    Event<const PurchaseFailResult&> purchaseFailed;
    Event<> initializationSucceeded;
    Event<const std::string&> initializationFailed;

    bool isInitialized = false;
    std::vector<Engine::StoreProductDefinition> definitions;
    std::optional<std::string> productBeingBought;
    /// By transaction id.
    OrderedMap<std::string, Engine::StoreProduct> unconfirmed;
    OrderedSet<std::string> announced;
    const std::unique_ptr<Engine::AppStore> store;
};

} // namespace KorvaneModules::InAppPurchase
