/*
 * Leads a purchase from the request to its announcement. `Purchase` opens a session, waits for the
 * store and its products, lets the purchaser ask the store, and ends in `Complete`, which tells
 * reporter, notifier and observers. The session id is set before the first wait and cleared when
 * the routine ends.
 */
#include "economy/iap/internal/Store.h"

#include "economy/iap/internal/IAPLogger.h"

namespace KorvaneModules::InAppPurchase {

namespace {

constexpr float LongestWait = 15.0f; // seconds, for the store's start and for its products each

} // namespace

Store::Store(Parts parts)
    : parts(std::move(parts))
{
}

Fibers::Routine Store::Purchase(
    Ref<InAppProduct> product, Box<Results::PurchaseResult> result, std::string economyChangeId)
{
    if (IsSessionActive()) {
        result->value = Results::PurchaseResult::AlreadyInProgress();
        co_return;
    }
    const Data::PurchaseSession session{product};
    parts.activeSessionId->Set(session.Id);
    // Captures the holder of the session id and not `this`, so the cleanup doesn't need the store
    // object to be alive.
    co_yield Fibers::Fiber::OnExit([sessionId = parts.activeSessionId] { sessionId->Set(""); });
    parts.reporter->LogPurchaseStarted(session.Id, *product);

    const auto ready = MakeBox<Results::Result>();
    // Two waits of up to 15 s follow each other, so it can take about 30 s until a failure is
    // known. The second runs only if the first succeeded, and writes to the same box.
    co_yield parts.initializer->WaitForStoreInitialization(LongestWait, ready);
    if (ready->value.Succeeded)
        co_yield parts.productUpdater->EnsureStoreProductsIsReceived(LongestWait, ready);
    if (!ready->value.Succeeded) {
        // Reported here, because the purchaser, which reports the store's answers, isn't reached.
        // Neither is `Complete`, so the notifier isn't called.
        parts.reporter->LogPurchaseFailed(session.Id, *product, ready->value.Error);
        result->value = {Data::PurchaseStatus::Failed, ready->value.Error, session.Id};
        co_return;
    }

    parts.activePurchases->Add(product->Identifier());
    co_yield parts.purchaser->Purchase(session, result);
    Complete(session, result->value, economyChangeId);
}

void Store::Complete(
    const Data::PurchaseSession& session, const Results::PurchaseResult& result, const std::string& economyChangeId)
{
    const InAppProduct& product = *session.Product;
    const bool isPaid = result.Status == Data::PurchaseStatus::Succeeded;
    // Taken off before anyone is told, so observers no longer find this purchase among the active
    // ones.
    parts.activePurchases->Remove(product.Identifier());
    if (isPaid)
        parts.reporter->LogCompletedStorePurchase(
            {product.Identifier(), session.Id, result.TransactionData, result.Status, economyChangeId});
    // Hears of failures and cancellations too; the event below is for paid purchases only.
    parts.completedNotifier->NotifyAll(product, result);
    if (isPaid)
        purchaseSucceeded.Raise(
            {product.Identifier(), static_cast<float>(product.KorvaneInfo().Price), result.SessionId});
}

Fibers::Routine Store::UpdateStoreProducts(Box<Results::Result> result)
{
    KorvaneLogging::Log::Info(Logging::InAppPurchaseCategory(), [] { return std::string("Updating store products."); });
    const auto initialized = MakeBox<Results::Result>();
    co_yield parts.initializer->WaitForStoreInitialization(LongestWait, initialized);
    // Products are asked for only once the store runs; otherwise the caller gets the initializer's
    // failure as it is.
    if (initialized->value.Succeeded)
        co_yield parts.productUpdater->UpdateProducts(result);
    else
        result->value = initialized->value;
}

} // namespace KorvaneModules::InAppPurchase
