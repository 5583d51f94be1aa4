#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Ref.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

enum class StoreProductType { Consumable, NonConsumable, Subscription };

struct StoreProductDefinition {
    std::string id;
    StoreProductType type = StoreProductType::Consumable;
};

/// In the player's language and currency.
struct StoreProduct {
    StoreProductDefinition definition;
    std::string title;
    std::string description;
    double price = 0.0;
    std::string isoCurrency;
    std::string priceText;

    // Of its last payment, until that is confirmed.
    std::string transactionId;
    /// JSON, whose "Payload" is JSON as text, whose "json" is JSON as text with the "purchaseToken".
    std::string receipt;

    bool HasReceipt() const { return !receipt.empty(); }
};

enum class StoreFailure {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    UserCancelled,
    PaymentDeferred,
    DuplicateTransaction,
    Unknown,
};

std::string NameOf(StoreFailure reason);

enum class PurchaseProcessing { Complete, Pending };
enum class SheetAnswer { Cancel, PayLater, Buy };

/// Called on the main thread, possibly inside the call that asked.
class IAppStoreListener {
public:
    virtual ~IAppStoreListener() = default;

    virtual void OnInitialized() = 0;
    virtual void OnInitializeFailed(StoreFailure reason, const std::optional<std::string>& message) = 0;
    /// The product was paid for, now or at any earlier time. While it is pending it is delivered again and again.
    virtual PurchaseProcessing ProcessPurchase(const StoreProduct& product) = 0;
    virtual void OnPurchaseFailed(
        const StoreProduct& product, StoreFailure reason, const std::optional<std::string>& message) = 0;
};

/// The platform's store. In development builds the development service plays it; the game for players has none, and
/// its initialisation fails at once. Main thread only.
class AppStore {
public:
    virtual ~AppStore() = default;

    /// The listener outlives it.
    static std::unique_ptr<AppStore> Open(IAppStoreListener& listener);
    /// What the store itself rests on. May be repeated.
    static Ref<Awaitable> InitializeServices();
#if QUARLOW_DEVELOPMENT
    /// Answers every sheet of this process in the player's place; none leaves it to the player again. A test may also
    /// press the sheet's buttons, which are those of `Alert::Front()` in the order of `SheetAnswer`.
    static void SetSheetAnswer(std::optional<SheetAnswer> answer);
#endif

    /// Ends in `OnInitialized` or `OnInitializeFailed`; may be repeated meanwhile.
    virtual void Initialize(const std::vector<StoreProductDefinition>& definitions) = 0;
    /// Also delivers what is pending.
    virtual void FetchAdditionalProducts(const std::vector<StoreProductDefinition>& definitions,
        std::function<void()> succeeded, std::function<void(StoreFailure)> failed) = 0;
    virtual std::vector<StoreProduct> Products() const = 0;

    /// Always ends in `ProcessPurchase` or `OnPurchaseFailed`. A purchase that has failed may still be paid later.
    virtual void InitiatePurchase(const std::string& productId) = 0;
    /// Ends the deliveries of a pending purchase. If the process ends before the store has heard it, they go on.
    virtual void Confirm(const StoreProduct& product) = 0;
};

} // namespace Engine
