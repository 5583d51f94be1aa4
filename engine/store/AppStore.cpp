#include "engine/store/AppStore.h"

#include "engine/store/internal/StandInStore.h"

namespace Engine {

namespace {

class ReadyServices final : public Awaitable {
public:
    bool IsDone() const override { return true; }
};

#if !QUARLOW_DEVELOPMENT
// No payment can come from it, so `Confirm` has nothing to end. Callers must be ready for the
// listener or `failed` to run before their own call returns.
class MissingStore final : public AppStore {
public:
    explicit MissingStore(IAppStoreListener& listener)
        : listener(listener)
    {
    }

    void Initialize(const std::vector<StoreProductDefinition>&) override
    {
        listener.OnInitializeFailed(StoreFailure::PurchasingUnavailable, std::nullopt);
    }
    void FetchAdditionalProducts(const std::vector<StoreProductDefinition>&, std::function<void()>,
        std::function<void(StoreFailure)> failed) override
    {
        failed(StoreFailure::PurchasingUnavailable);
    }
    std::vector<StoreProduct> Products() const override { return {}; }
    void InitiatePurchase(const std::string& productId) override
    {
        listener.OnPurchaseFailed({.definition = {productId}}, StoreFailure::PurchasingUnavailable, std::nullopt);
    }
    void Confirm(const StoreProduct&) override { }

private:
    IAppStoreListener& listener;
};
#endif

} // namespace

std::string NameOf(StoreFailure reason)
{
    switch (reason) {
    case StoreFailure::PurchasingUnavailable:
        return "PurchasingUnavailable";
    case StoreFailure::ExistingPurchasePending:
        return "ExistingPurchasePending";
    case StoreFailure::ProductUnavailable:
        return "ProductUnavailable";
    case StoreFailure::UserCancelled:
        return "UserCancelled";
    case StoreFailure::PaymentDeferred:
        return "PaymentDeferred";
    case StoreFailure::DuplicateTransaction:
        return "DuplicateTransaction";
    case StoreFailure::Unknown:
        // Leaves the switch for the return below, which also serves a value outside the
        // enumeration.
        break;
    }
    return "Unknown";
}

std::unique_ptr<AppStore> AppStore::Open(IAppStoreListener& listener)
{
#if QUARLOW_DEVELOPMENT
    return std::make_unique<StandInStore>(listener);
#else
    return std::make_unique<MissingStore>(listener);
#endif
}

Ref<Awaitable> AppStore::InitializeServices()
{
    return MakeRef<ReadyServices>();
}

} // namespace Engine
