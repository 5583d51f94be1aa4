/*
 * Builds the back end for the platform's store out of an initializer, a request factory and an
 * event listener, all around one PlatformStoreService. The initializer and the purchase request
 * turn the service's events into routines: they subscribe, make the call and yield frames until an
 * answer is there. The listener stays subscribed throughout and passes on each payment, including
 * those that a purchase request also takes as its answer.
 */
#include "economy/iap/internal/PlatformSpecificsFactory.h"

#include "economy/iap/internal/PlatformStoreService.h"
#include "economy/iap/internal/SessionHandlers.h"
#include "engine/core/Clock.h"

#include <algorithm>

namespace KorvaneModules::InAppPurchase {

using Logging::IIAPLogger;

namespace {

// Starts the engine's services first and the store after them, and reports success, the store's
// error or a timeout.
class PlatformStoreInitializer final : public IStoreInitializer {
public:
    PlatformStoreInitializer(Ref<IPlatformStoreService> service, Ref<IProducts> products, Ref<IIAPLogger> logger)
        : service(std::move(service))
        , products(std::move(products))
        , logger(std::move(logger))
    {
    }

    Fibers::Routine WaitForStoreInitialization(float maxWaitTime, Box<Results::Result> result) override
    {
        logger->Log("Waiting for the store's initialization");
        // One budget for both waits: with 10 seconds, of which the engine's services take 4, the
        // store has 6 left.
        float timeLeft = maxWaitTime;
        const Ref<Engine::Awaitable> engineServices = Engine::AppStore::InitializeServices();
        for (; !engineServices->IsDone() && timeLeft > 0.0f; timeLeft -= Engine::Clock::FrameTime())
            co_yield Fibers::NextFrame;

        // Lives in the coroutine's frame, so the handlers can write to it by reference while the
        // routine is suspended. The subscriptions below are declared later and so end before it
        // does.
        std::optional<Results::Result> answer;
        const auto keep = [&answer](const IInitializationResult& given) {
            answer = InitializeResultExtensions::ToIResult(given);
        };
        // Both subscriptions have to precede InitializeStore: a service that already runs raises
        // its success inside that call, and the event would be missed.
        const Subscription succeeded = service->OnInitializationSucceededEvent().Subscribe(keep);
        const Subscription failed = service->OnInitializationFailedEvent().Subscribe(keep);
        // If the engine's services aren't done, the time is used up: the store isn't started, the
        // loop below doesn't run and the result is the timeout.
        if (engineServices->IsDone())
            service->InitializeStore(products->GetConfigDefinedProducts());
        for (; !answer && timeLeft > 0.0f; timeLeft -= Engine::Clock::FrameTime())
            co_yield Fibers::NextFrame;

        result->value = answer.value_or(Results::Result{false, "Initialization timed out."});
        if (!answer) {
            logger->Error(result->value.Error);
            co_yield Fibers::NextFrame;
        }
    }

private:
    const Ref<IPlatformStoreService> service;
    const Ref<IProducts> products;
    const Ref<IIAPLogger> logger;
};

class PlatformStoreProductsRequest final : public IStoreProductsRequest {
public:
    PlatformStoreProductsRequest(Ref<IPlatformStoreService> service, Ref<IProducts> products)
        : service(std::move(service))
        , products(std::move(products))
    {
    }

    Fibers::Routine Execute(
        std::vector<std::string> expectedProductIds, Box<Results::RequestProductsResult> result) override
    {
        std::vector<Ref<InAppProduct>> expected = products->GetConfigDefinedProducts();
        // Keeps the configured products that are expected: a, b and c configured with b and d
        // expected leaves b. An expected id without configuration is left out without an error.
        std::erase_if(expected,
            [&](const auto& product) { return std::ranges::count(expectedProductIds, product->Identifier()) == 0; });
        // No coroutine of its own: the caller gets the service's routine, which fills the result.
        return service->UpdateProducts(std::move(expected), std::move(result));
    }

private:
    const Ref<IPlatformStoreService> service;
    const Ref<IProducts> products;
};

// Ties one purchase to the first fitting answer of the store, by product id.
class PlatformStorePurchaseRequest final : public IStorePurchaseRequest {
public:
    PlatformStorePurchaseRequest(
        Ref<IPlatformStoreService> service, Ref<KorvanePellicor::InAppPurchase::ISessionHandler> sessionHandler)
        : service(std::move(service))
        , sessionHandler(std::move(sessionHandler))
    {
    }

    Fibers::Routine Execute(Data::PurchaseSession session, Box<Results::PurchaseResult> result) override
    {
        const std::string productId = session.Product->Identifier();
        std::optional<Results::PurchaseResult> answer;
        // Other payments may arrive while the player looks at the sheet; none of them pays for this purchase.
        const Subscription succeeded =
            service->OnPurchaseSucceededEvent().Subscribe([&](const Ref<Data::ITransactionData>& transaction) {
                // The first answer stands. A payment for the same product that was announced
                // earlier is a repeat, and must not pass for the one the player is making now.
                if (!answer && transaction->ProductId() == productId && !service->WasDeliveredBefore(transaction->Id()))
                    answer = Results::PurchaseResult{Data::PurchaseStatus::Succeeded, "", session.Id, transaction};
            });
        // A failure brings no transaction to check, so the product id alone decides.
        const Subscription failed = service->OnPurchaseFailedEvent().Subscribe([&](const PurchaseFailResult& failure) {
            if (!answer && failure.ProductId == productId)
                answer = Results::PurchaseResult{failure.Status, failure.Message, session.Id};
        });

        // Set before the store is called and undone once the answer is in, so that it covers the
        // whole time of the purchase.
        sessionHandler->IgnoreNextResume();
        service->Purchase(*session.Product);
        // No time limit, since the player may take as long as they like. An answer that comes
        // inside the call to Purchase ends the loop without losing a frame.
        while (!answer)
            co_yield Fibers::NextFrame;
        sessionHandler->StopIgnoring();
        result->value = *answer;
    }

private:
    const Ref<IPlatformStoreService> service;
    const Ref<KorvanePellicor::InAppPurchase::ISessionHandler> sessionHandler;
};

class PlatformStoreRequestFactory final : public IStoreRequestFactory {
public:
    PlatformStoreRequestFactory(Ref<IPlatformStoreService> service, Ref<IProducts> products)
        : service(std::move(service))
        , products(std::move(products))
    {
    }

    Ref<IStoreProductsRequest> CreateProductsRequest() override
    {
        return MakeRef<PlatformStoreProductsRequest>(service, products);
    }
    Ref<IStorePurchaseRequest> CreatePurchaseRequest() override
    {
        // Each request has its own session handler, while the service and its record of deliveries
        // are shared.
        return MakeRef<PlatformStorePurchaseRequest>(
            service, MakeRef<KorvanePellicor::InAppPurchase::AndroidSessionHandler>());
    }

private:
    const Ref<IPlatformStoreService> service;
    const Ref<IProducts> products;
};

class PlatformStoreEventListener final : public IStoreEventListener {
public:
    // The subscription goes through this->service because the parameter of the same name has
    // already been moved from.
    PlatformStoreEventListener(
        Ref<IPlatformStoreService> service, Ref<IActiveSessionId> activeSessionId, Ref<IIAPLogger> logger)
        : service(std::move(service))
        , activeSessionId(std::move(activeSessionId))
        , logger(std::move(logger))
        , delivered(this->service->OnPurchaseSucceededEvent().Subscribe(
              [this](const Ref<Data::ITransactionData>& transaction) { OnDelivered(transaction); }))
    {
    }

    Event<const Data::PurchaseEventData&>& PurchaseSucceededEvent() override { return purchaseSucceeded; }
    void Confirm(const Ref<Data::ITransactionData>& transaction) override { service->Confirm(transaction); }

private:
    void OnDelivered(const Ref<Data::ITransactionData>& transaction)
    {
        logger->Log("Delivered " + transaction->ProductId() + " in the session " + activeSessionId->SessionId());
        // The session is the one open at the moment of arrival, whichever purchase the payment
        // belongs to; the id is empty if none is open.
        purchaseSucceeded.Raise({transaction->ProductId(), activeSessionId->SessionId(), transaction});
    }

    const Ref<IPlatformStoreService> service;
    const Ref<IActiveSessionId> activeSessionId;
    const Ref<IIAPLogger> logger;
    Event<const Data::PurchaseEventData&> purchaseSucceeded;
    // Declared last, so it is set up after the members that its handler uses and is destroyed
    // before them.
    Subscription delivered;
};

} // namespace

PlatformSpecifics PlatformSpecificsFactory::CreateSpecifics(
    const Ref<IIAPLogger>& logger, const Ref<IProducts>& products, const Ref<IActiveSessionId>& activeSessionId)
{
    // All three parts need this same instance: what the initializer starts and the requests ask
    // for comes back through its events. The listener subscribes on creation, so it also hears
    // payments that arrive while the store is starting.
    const auto service = MakeRef<PlatformStoreService>(logger);
    return {GetAnalyticsIdentifier(), MakeRef<PlatformStoreRequestFactory>(service, products),
        MakeRef<PlatformStoreEventListener>(service, activeSessionId, logger),
        MakeRef<PlatformStoreInitializer>(service, products, logger)};
}

} // namespace KorvaneModules::InAppPurchase
