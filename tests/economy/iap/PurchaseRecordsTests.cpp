/*
 * Checks the records that let purchases outlive a session: the payments already granted, the
 * paying flag merged between devices, and the purchases still pending. The tests write through one
 * object and read through a new one, so what they see has gone through storage.
 */
#include "economy/iap/GrantedTransactions.h"
#include "economy/iap/PersistableState.h"
#include "economy/iap/PersistedPurchases.h"
#include "economy/iap/internal/PlatformSpecifics.h"
#include "tests/support/InventoryFixture.h"

using namespace KorvaneModules::InAppPurchase;
using namespace KorvaneModules::IAPPurchasing;
using Engine::MakeRef;
using Engine::Ref;

namespace {

struct OtherStore final : IStoreEventListener {
    Engine::Event<const Data::PurchaseEventData&>& PurchaseSucceededEvent() override { return delivered; }
    void Confirm(const Ref<Data::ITransactionData>&) override { ++confirmations; }

    Engine::Event<const Data::PurchaseEventData&> delivered;
    int confirmations = 0;
};

using PurchaseRecords = InventoryFixture;

} // namespace

TEST_F(PurchaseRecords, TheLastHundredPaymentsAreKnownAtTheNextStartAndARepeatIsOnlyConfirmed)
{
    const auto store = MakeRef<OtherStore>();
    const auto payment = [](int number) {
        // Each call makes a new object, so a payment has to be recognised by its data and not by
        // its reference.
        return MakeRef<Data::IOSTransactionData>("CoinPack1", std::to_string(number));
    };
    GrantedTransactions granted(settings, store);
    // The second 0 is the repeat. It is confirmed like the first, which makes 2 + 100 = 102
    // confirmations in all.
    for (const int number : {0, 0})
        granted.Settle(payment(number));
    for (int number = 1; number <= 100; ++number)
        granted.Settle(payment(number));
    EXPECT_EQ(store->confirmations, 102);

    const GrantedTransactions afterwards(settings, store);
    // Payments 0 to 100 are 101 different ones, so the oldest has made room.
    EXPECT_FALSE(afterwards.WasGranted(payment(0)));
    EXPECT_TRUE(afterwards.WasGranted(payment(1)) && afterwards.WasGranted(payment(100)));
}

TEST_F(PurchaseRecords, WhoeverHasPaidOnOneDeviceHasPaidOnAll)
{
    const auto merge = [](bool here, bool newest, bool last) {
        Data::PersistableState state;
        state.IsPayingUser = here;
        const auto earlier = MakeRef<Data::PersistableState>();
        earlier->IsPayingUser = last;
        Data::PersistableState other;
        other.IsPayingUser = newest;
        state.MergeFromOther(other, earlier);
        return state.IsPayingUser;
    };
    // One true among the three states is enough, wherever it stands.
    EXPECT_TRUE(merge(true, false, false) && merge(false, true, false) && merge(false, false, true));
    EXPECT_FALSE(merge(false, false, false));
}

TEST_F(PurchaseRecords, FailedPurchasesDontPileUpForEver)
{
    PersistedPendingDeferredIapPurchases pending;
    // One more than the hundred that are kept, so Pack0 has to go.
    for (int number = 0; number <= 100; ++number)
        pending.Add(MakeRef<SerializablePurchase>(SerializablePurchase{"Shop", "Pack" + std::to_string(number), {}}));

    const PersistedPendingDeferredIapPurchases afterwards;
    EXPECT_EQ(afterwards.All().size(), 100u);
    EXPECT_FALSE(afterwards.Get("Pack0"));
    EXPECT_TRUE(afterwards.Get("Pack1") && afterwards.Get("Pack100"));
}
