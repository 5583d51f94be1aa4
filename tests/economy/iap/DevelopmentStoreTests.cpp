/*
 * Checks the purchase request of the development store without a game around it: each payment is
 * announced by an event with a transaction id of its own, and the result of a purchase carries the
 * id that was announced.
 */
#include "economy/iap/internal/DevelopmentStore.h"
#include "fibers/Fiber.h"

#include <gtest/gtest.h>

using namespace KorvaneModules::InAppPurchase;
using Data::PurchaseEventData;
using Data::PurchaseStatus;
using Engine::MakeRef;

TEST(DevelopmentStore, AnnouncesAPaymentWhateverStatusItReturnsAndAlsoWithoutAPurchase)
{
    const auto product = MakeRef<InAppProduct>(Data::InAppProductKorvaneInfo());
    DevelopmentStore::DevelopmentPurchaseRequest request(MakeRef<Logging::IAPLogger>());
    std::vector<std::string> ids;
    const Engine::Subscription delivered = request.PurchaseSucceededEvent().Subscribe([&](const PurchaseEventData& it) {
        EXPECT_EQ(it.Status, PurchaseStatus::Succeeded);
        ids.push_back(it.TransactionData->Id());
    });

    const auto result = MakeBox<Results::PurchaseResult>();
    request.SetReturnPurchaseStatus(PurchaseStatus::Deferred);
    // A manual fiber moves when the test steps it, and one step must be enough for the whole
    // request.
    Fibers::Fiber buyer(Fibers::FiberBucket::Manual);
    buyer.Start(request.Execute({product}, result));
    buyer.Step();
    EXPECT_EQ(result->value.Status, PurchaseStatus::Deferred);
    ASSERT_EQ(ids.size(), 1u);
    EXPECT_EQ(result->value.TransactionData->Id(), ids.front()) << "Else the payment would be granted a second time";

    // No purchase is running now, and the announcement still needs a fresh id.
    request.TriggerPurchaseSucceededEvent(*product);
    ASSERT_EQ(ids.size(), 2u);
    EXPECT_NE(ids.front(), ids.back());
}
