/*
 * Drives the product updater against a store that answers when the test allows it, with one fiber
 * for the update and one for somebody who waits for products. Both can run at once, and the tests
 * check that they share a single request and that the waiting time doesn't end the update.
 */
#include "economy/iap/internal/ProductUpdater.h"
#include "economy/iap/internal/Products.h"
#include "engine/testing/TestHost.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::InAppPurchase;
using Engine::MakeRef;
using Engine::Ref;

namespace {

/// Confirms all that it is asked for, when the test says so.
struct SlowStore final : IStoreRequestFactory {
    // Looks at the flag once a frame, so an answer reaches the updater in a later step and not
    // within the test's assignment.
    struct Request final : IStoreProductsRequest {
        Fibers::Routine Execute(std::vector<std::string> ids, Box<Results::RequestProductsResult> result) override
        {
            while (!hasAnswered)
                co_yield Fibers::NextFrame;
            result->value = {Results::Result{true}};
            for (const std::string& id : ids)
                result->value.StoreProductsReceived.push_back({.ProductIdentifier = id});
        }

        bool hasAnswered = false;
    };

    Ref<IStoreProductsRequest> CreateProductsRequest() override
    {
        ++requests;
        return request;
    }
    Ref<IStorePurchaseRequest> CreatePurchaseRequest() override { return nullptr; }

    const Ref<Request> request = MakeRef<Request>();
    int requests = 0;
};

// All kinds of lines land in one list, so an exact match also proves that nothing else was logged.
struct HeardLines final : Logging::IIAPLogger {
    void Log(const std::string& message) override { all.push_back(message); }
    void Error(const std::string& message) override { all.push_back(message); }
    void Warning(const std::string& message) override { all.push_back(message); }

    std::vector<std::string> all;
};

class ProductUpdates : public testing::Test {
protected:
    ProductUpdates() { products->UpdateFromConfig({{{.Identifier = "First"}}}); }

    void Update() { update.Start(updater.UpdateProducts(updated)); }
    void WaitForProducts() { wait.Start(updater.EnsureStoreProductsIsReceived(15.0f, awaited)); }
    void Answer()
    {
        store->request->hasAnswered = true;
        host.Run(0.1f);
    }

    Engine::TestHost host;
    const Ref<SlowStore> store = MakeRef<SlowStore>();
    const Ref<Products> products = MakeRef<Products>();
    const Ref<HeardLines> log = MakeRef<HeardLines>();
    // Members are initialised in the order of declaration, so the store, the products and the log
    // have to stand above the updater.
    ProductUpdater updater{store, products, MakeRef<Utils::Timeout>(), log};
    const Box<Results::Result> updated = MakeBox<Results::Result>();
    const Box<Results::Result> awaited = MakeBox<Results::Result>();
    Fibers::Fiber update;
    Fibers::Fiber wait;
};

} // namespace

TEST_F(ProductUpdates, WhoeverNeedsProductsWaitsForTheRunningUpdate)
{
    Update();
    WaitForProducts();
    // One second short of the 15 that the waiter allows.
    host.Step(14.0f);
    EXPECT_FALSE(wait.IsTerminated());
    Answer();
    EXPECT_TRUE(awaited->value.Succeeded);
    EXPECT_EQ(store->requests, 1);
}

TEST_F(ProductUpdates, TheWaitIsOverAfterItsTimeAndTheUpdateGoesOn)
{
    WaitForProducts();
    host.Step(15.1f);
    EXPECT_EQ(awaited->value.Error, "Timed out. Failed to request product data from In App Purchase provider.");

    // Refused because the waiter had started an update itself, which is still running after the
    // wait timed out.
    Update();
    EXPECT_EQ(updated->value.Error, "Is already in progress of updating products.");
    EXPECT_THAT(log->all, testing::ElementsAre(testing::HasSubstr("Is already in progress")));
    Answer();
    EXPECT_TRUE(products->HasStoreReadyProducts());
}
