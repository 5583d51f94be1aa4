/*
 * Translates between the engine's store callbacks and the module's events and results. After
 * InitializeStore, UpdateProducts fetches what the store lacks and Purchase notes which product is
 * being bought; ProcessPurchase uses that note to tell the awaited payment from others. An
 * announced payment stays in unconfirmed until Confirm is called with its transaction. The ids
 * already announced are kept too, so that repeats can be recognised.
 */
#include "economy/iap/internal/PlatformStoreService.h"

#include "engine/text/NumberText.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonText.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::InAppPurchase {

using Engine::StoreFailure;
using Engine::StoreProduct;

namespace {

// A product type other than the two texts tested here counts as consumable.
Engine::StoreProductDefinition DefinitionOf(const InAppProduct& product)
{
    if (product.ProductType() == "Non-Consumable")
        return {product.Identifier(), Engine::StoreProductType::NonConsumable};
    if (product.ProductType() == "Auto-Renewable Subscription")
        return {product.Identifier(), Engine::StoreProductType::Subscription};
    return {product.Identifier(), Engine::StoreProductType::Consumable};
}

// The choice decides the fate of the purchase record: IAPPurchaseHandler drops it for Cancelled
// and AnotherPurchaseInProgress, but may keep it open for Failed, in case the payment still comes.
Data::PurchaseStatus ToPurchaseStatus(StoreFailure reason)
{
    if (reason == StoreFailure::ExistingPurchasePending)
        return Data::PurchaseStatus::AnotherPurchaseInProgress;
    return reason == StoreFailure::UserCancelled ? Data::PurchaseStatus::Cancelled : Data::PurchaseStatus::Failed;
}

/// Empty when the receipt has none.
std::string PurchaseTokenOf(std::string receipt)
try {
    // Each level is JSON text inside a string of the level above, so every round parses what the
    // last one found. A receipt whose Payload holds a json text with the purchaseToken "abc" ends
    // as "abc".
    for (const char* const member : {"Payload", "json", "purchaseToken"})
        receipt = hashtableFromJson(receipt).value_or(JsonTable())[member].ToText();
    return receipt;
} catch (const JSON::DataError&) {
    return "";
}

Ref<Data::GooglePlayTransactionData> ToTransactionData(const StoreProduct& product)
{
    // The token is preferred as the id, and the store's transaction id is used only if there is
    // none. The result is the key for confirming and for spotting repeats, so both must be derived
    // here in the same way. It is empty if both are missing.
    const std::string token = PurchaseTokenOf(product.receipt);
    return MakeRef<Data::GooglePlayTransactionData>(
        product.definition.id, token.empty() ? product.transactionId : token);
}

} // namespace

Results::Result InitializeResultExtensions::ToIResult(const IInitializationResult& result)
{
    if (dynamic_cast<const InitializationSucceededResult*>(&result))
        return {true};
    if (const auto* const failure = dynamic_cast<const InitializationFailedResult*>(&result))
        return {false, failure->errorMessage};
    // A new kind of result needs its own branch above, or it ends up here.
    throw std::invalid_argument("Unknown result type");
}

PlatformStoreService::PlatformStoreService(Ref<Logging::IIAPLogger> logger)
    : logger(std::move(logger))
    , store(Engine::AppStore::Open(*this))
{
}

void PlatformStoreService::InitializeStore(const std::vector<Ref<InAppProduct>>& products)
{
    // Kept beyond this call, because OnPurchaseFailed fetches the same list again.
    definitions.clear();
    for (const Ref<InAppProduct>& product : products)
        definitions.push_back(DefinitionOf(*product));
    // On a running store the event is raised before this method returns, so callers must subscribe
    // first. The new definitions aren't passed to the store here; UpdateProducts fetches those it
    // doesn't know.
    if (isInitialized)
        initializationSucceeded.Raise(InitializationSucceededResult());
    else
        store->Initialize(definitions);
}

Fibers::Routine PlatformStoreService::UpdateProducts(
    std::vector<Ref<InAppProduct>> products, Box<Results::RequestProductsResult> result)
{
    const std::vector<StoreProduct> known = store->Products();
    std::vector<Engine::StoreProductDefinition> unknown;
    for (const Ref<InAppProduct>& product : products) {
        const auto isIt = [&](const StoreProduct& other) { return other.definition.id == product->Identifier(); };
        if (std::ranges::none_of(known, isIt))
            unknown.push_back(DefinitionOf(*product));
    }
    if (!unknown.empty()) {
        // The callbacks hold the box by value, so it is still there for an answer that comes after
        // the routine has gone.
        const auto fetched = MakeBox<std::optional<Results::Result>>();
        store->FetchAdditionalProducts(
            unknown, [fetched] { fetched->value = Results::Result{true}; },
            [fetched](StoreFailure reason) { fetched->value = Results::Result{false, Engine::NameOf(reason)}; });
        while (!fetched->value)
            co_yield Fibers::NextFrame;
        if (!fetched->value->Succeeded) {
            // One failed fetch fails the whole request, and the products already known aren't
            // reported either.
            result->value = {*fetched->value};
            co_return;
        }
    }

    result->value = {Results::Result{true}};
    // Walks all that the store has, which may be more than the products asked for.
    for (const StoreProduct& product : store->Products()) {
        logger->Log(fmt::format("Product {}, has receipt: {}, transaction: {}", product.definition.id,
            product.HasReceipt(), product.transactionId));
        result->value.StoreProductsReceived.push_back({product.definition.id, product.title, product.description,
            Engine::NumberText::General(product.price), "", product.isoCurrency, product.priceText});
    }
}

void PlatformStoreService::Purchase(const InAppProduct& product)
{
    // Noted before the store is called, because ProcessPurchase and OnPurchaseFailed compare
    // against it, even if they run inside the call.
    productBeingBought = product.Identifier();
    logger->Log("Purchasing " + product.Identifier());
    store->InitiatePurchase(product.Identifier());
}

void PlatformStoreService::Confirm(const Ref<Data::ITransactionData>& transaction)
{
    // An id that isn't waiting is ignored, so a second Confirm doesn't reach the store. The entry
    // is removed last, since the pointer leads into the map.
    if (const StoreProduct* const product = unconfirmed.Find(transaction->Id())) {
        store->Confirm(*product);
        unconfirmed.Remove(transaction->Id());
    }
}

void PlatformStoreService::OnInitialized()
{
    logger->Log("The store is initialized");
    // Set before the event, so a handler that calls InitializeStore gets another success and
    // doesn't initialize the store twice.
    isInitialized = true;
    initializationSucceeded.Raise(InitializationSucceededResult());
}

void PlatformStoreService::OnInitializeFailed(StoreFailure reason, const std::optional<std::string>& message)
{
    const std::string error = Engine::NameOf(reason) + (message ? " - " + *message : "");
    logger->Error("The store can't be initialized: " + error);
    initializationFailed.Raise(InitializationFailedResult(error));
}

// Returns Pending in every case: the store regards the purchase as open until Confirm, which lets
// the rewards be delivered first.
Engine::PurchaseProcessing PlatformStoreService::ProcessPurchase(const StoreProduct& product)
{
    logger->Log("Processing a purchase of " + product.definition.id);
    const Ref<Data::ITransactionData> transaction = ToTransactionData(product);
    // While a product is being bought, a repeat of its earlier payment T1 leaves the note in
    // place; the new payment T2 matches and clears it. One call to Purchase is thus answered by
    // one payment.
    const bool wasAskedFor = productBeingBought == product.definition.id && !WasDeliveredBefore(transaction->Id());
    if (wasAskedFor)
        productBeingBought.reset();

    // Without an id the payment could be neither confirmed nor recognised later, so it isn't
    // announced. The failure is raised only if a purchase is waiting, to end that wait.
    if (transaction->Id().empty()) {
        const std::string error = "A purchase of " + product.definition.id + " has no transaction id";
        logger->Error(error);
        if (wasAskedFor)
            purchaseFailed.Raise({product.definition.id, Data::PurchaseStatus::Failed, error});
    } else if (wasAskedFor || (!product.transactionId.empty() && product.HasReceipt())) {
        // Stored before the event, because a handler may confirm at once. A payment that nobody
        // asked for gets here only with both a transaction id and a receipt.
        unconfirmed.Set(transaction->Id(), product);
        purchaseSucceeded.Raise(transaction);
        // Added after the event: PlatformStorePurchaseRequest asks WasDeliveredBefore in its
        // handler, and would take a first delivery for a repeat if the id were here already.
        announced.Add(transaction->Id());
    }
    return Engine::PurchaseProcessing::Pending;
}

void PlatformStoreService::OnPurchaseFailed(
    const StoreProduct& product, StoreFailure reason, const std::optional<std::string>& message)
{
    // Cleared before the event is raised, so a handler that starts the next purchase doesn't have
    // its note wiped out.
    if (productBeingBought == product.definition.id)
        productBeingBought.reset();
    logger->Error("The purchase of " + product.definition.id + " failed: " + Engine::NameOf(reason));
    purchaseFailed.Raise({product.definition.id, ToPurchaseStatus(reason), message.value_or(Engine::NameOf(reason))});

    if (reason == StoreFailure::DuplicateTransaction || reason == StoreFailure::ExistingPurchasePending) {
        logger->Log("Looking for pending purchases");
        // The callbacks are empty because nothing waits for this fetch; a payment that turns up
        // comes in through ProcessPurchase.
        store->FetchAdditionalProducts(definitions, [] { }, [](StoreFailure) { });
    }
}

} // namespace KorvaneModules::InAppPurchase
