/*
 * Asks the store for the products that the config lists and passes a successful answer to the
 * catalogue. The flag `isInProgress` is shared by both routines: it keeps updates from
 * overlapping, and it tells a waiting caller when the running one has ended.
 */
#include "economy/iap/internal/ProductUpdater.h"

namespace KorvaneModules::InAppPurchase {

ProductUpdater::ProductUpdater(Ref<IStoreRequestFactory> requestFactory, Ref<IProducts> products,
    Ref<Utils::ITimeout> timeout, Ref<Logging::IIAPLogger> logger)
    : requestFactory(std::move(requestFactory))
    , products(std::move(products))
    , timeout(std::move(timeout))
    , logger(std::move(logger))
{
}

Fibers::Routine ProductUpdater::UpdateProducts(Box<Results::Result> result)
{
    if (isInProgress) {
        logger->Log("[ProductUpdater::UpdateProducts] Is already in progress of updating products => Break.");
        result->value = {false, "Is already in progress of updating products."};
        co_return;
    }
    isInProgress = true;
    // Clears the flag when the routine ends. Without it the flag would stay set and later updates
    // would be refused.
    co_yield Fibers::Fiber::OnExit([this] { isInProgress = false; });

    std::vector<std::string> expectedIds;
    for (const Ref<InAppProduct>& product : products->GetConfigDefinedProducts())
        expectedIds.push_back(product->Identifier());
    const Ref<IStoreProductsRequest> request = requestFactory->CreateProductsRequest();
    const auto answer = MakeBox<Results::RequestProductsResult>();
    co_yield request->Execute(expectedIds, answer);

    result->value = {answer->value.Succeeded, answer->value.Error};
    if (answer->value.Succeeded) {
        products->UpdateFromStoreInfo(answer->value.StoreProductsReceived);
        storeProductsUpdated.Raise();
    }
}

Fibers::Routine ProductUpdater::EnsureStoreProductsIsReceived(float maxWaitTime, Box<Results::Result> result)
{
    if (!products->HasStoreReadyProducts()) {
        // The update gets a fiber of its own, so a waiter that gives up doesn't stop it and a late
        // answer still reaches the catalogue. Its result box is dropped, since the catalogue is
        // asked below.
        if (!isInProgress)
            fiber.Start(UpdateProducts(MakeBox<Results::Result>()));
        timeout->CountDownSeconds(maxWaitTime);
        while (isInProgress && !timeout->TimedOut())
            co_yield Fibers::NextFrame;
    }
    // An update can succeed and still confirm no product, so the catalogue decides here, not the
    // way the loop ended.
    if (products->HasStoreReadyProducts())
        result->value = {true};
    else
        result->value = {false, "Timed out. Failed to request product data from In App Purchase provider."};
}

} // namespace KorvaneModules::InAppPurchase
