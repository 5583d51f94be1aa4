/*
 * Buys, gives and spends against an inventory fixture, then compares the balance, the returned
 * result and the logged analytics events. A purchase is a routine, so Run steps it to its end and
 * the answer lands in the shared box, while Give and Spend return at once. Till and Chooser stand
 * in for a store and for the choice between stores. Handlers are registered on the current
 * purchasing system, so Rebuild has to come before registration. The last test needs no system: it
 * writes purchases as JSON and reads them back.
 */
#include "economy/shop/CoinPurchase.h"
#include "fibers/Fiber.h"
#include "runtime/json/JsonSerializer.h"
#include "tests/support/InventoryFixture.h"
#include "tests/support/LoggedEvents.h"

#include <gmock/gmock.h>

using namespace KorvaneModules::GameItems;
using namespace KorvaneModules::Purchasing;
using Client::Shop::CoinPurchase;
using Engine::MakeRef;
using Engine::Ref;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

using Box = ResultBox<CompletedPurchaseResult>;

GameItemAmount Coins(int32_t amount)
{
    return {{"Inventory", "Coin"}, amount};
}

// An item whose domain nobody in the fixture takes: giving it logs a client error, spending it
// gives UnsupportedItem.
const GameItemAmount Stranger{{"Lives", "UnlimitedLives"}, 900};

/// Takes a frame, and answers with its name as the transaction.
struct Till final : IPurchaseHandler, ISupportingStore {
    Till(std::string name, bool isOpen = true)
        : name(std::move(name))
        , isOpen(isOpen)
    {
        // The parameter hides the member and has been moved from by now, so the plain name could
        // no longer be relied on here.
        answer = {.TransactionDataId = this->name, .Success = true};
    }

    Engine::TypeId PurchaseType() const override { return typeid(CoinPurchase); }
    Fibers::Routine Purchase(
        std::string, Ref<KorvaneModules::Purchasing::Purchase>, std::optional<std::string>, Ref<Box> result) override
    {
        co_yield Fibers::NextFrame;
        // Without an answer the box stays as the shop handed it over, which lets a test see
        // whether an old value was still in it.
        if (answer)
            result->value = answer;
    }
    std::string StoreId() const override { return name; }
    bool SupportsPurchase(const KorvaneModules::Purchasing::Purchase&) const override { return isOpen; }

    std::string name;
    bool isOpen;
    std::optional<CompletedPurchaseResult> answer;
};

/// Chooses that store, and a purchase of 7 coins in place of the offered one.
struct Chooser final : IStorePurchaseResolver {
    explicit Chooser(std::string storeId)
        : storeId(std::move(storeId))
    {
    }
    Fibers::Routine Resolve(StorePurchaseOffer, Ref<ResultBox<StorePurchaseResult>> result) override
    {
        // 7 coins in the inventory prove that this purchase was delivered and not the offered one.
        // The store id is passed on unchecked and may name no registered store.
        result->value = {storeId, MakeRef<CoinPurchase>(1, GameItemsPackage({Coins(7)}))};
        co_return;
    }

    std::string storeId;
};

struct CoinsAreUsedAtOnce final : Products::IGameItemEventProperties {
    ByItem Get() const override { return {{Coins(0).Id, {true}}}; }
};

class Transactions : public InventoryFixture {
protected:
    /// Rethrows what ends the routine.
    static void Run(Fibers::Routine routine)
    {
        Fibers::Fiber fiber(Fibers::FiberBucket::Manual);
        fiber.Start(std::move(routine));
        while (!fiber.IsTerminated())
            fiber.Step();
    }
    void Buy(Ref<Purchase> purchase)
    {
        // The box is a member, so a second Buy hands the shop a box that still holds the first
        // answer.
        Run(purchasing->shop->Purchase(std::move(purchase), Context{.AnalyticsTag = "Shop"}, box));
    }
    // Replaces the whole system on the same distributor and analytics, so events keeps listening.
    // Handlers have to be registered again. A null resolver is allowed.
    void Rebuild(Ref<IStorePurchaseResolver> resolver)
    {
        PurchasingSystemBuilder builder(
            economy.items.gameItemsDistributor, economy.analytics, MakeRef<CoinsAreUsedAtOnce>(), std::move(resolver));
        purchasing = Engine::Cast<PurchasingSystem>(builder.Build());
    }

    Ref<PurchasingSystem> purchasing = economy.purchasing;
    const Ref<Box> box = MakeRef<Box>();
    const Ref<Purchase> hundredCoins = MakeRef<CoinPurchase>(30, GameItemsPackage({Coins(100)}));
    LoggedEvents events{*economy.analytics};
};

} // namespace

TEST_F(Transactions, AFreePurchaseGivesFiveEventsInOrder)
{
    const auto purchase = MakeRef<FreePurchase>(GameItemsPackage({Coins(100)}));
    purchase->Rewards.Id = {"P"};
    Buy(purchase);

    EXPECT_TRUE(box->value->Success);
    EXPECT_EQ(inventory->GetAmount("Coin"), 100);
    // The id is not known beforehand, so it is read from the second event and then expected in the
    // three events of the exchange.
    const std::string id = R"(EconomyChangeId=")" + events.Value(1, "EconomyChangeId").value() + '"';
    const std::string what = R"(RewardPackageId="P" Tag="Shop" Reward="Inventory|Coinx100" CurrencyType="Free")";
    EXPECT_THAT(events.Lines(),
        ElementsAre("shopPurchaseStarted " + what,
            R"(economyChange SourceCategory="" SourceDetails="" CurrencyType="Free" TransactionType="Exchange" )" + id
                + R"( Milestone="" Location="" FeatureInstanceId="")",
            "gameItemReceived " + id + R"( Domain="Inventory" GameItemId="Coin" Amount=100 AutomaticallyUsed=False)",
            "gameItemUsed " + id + " Amount=0", "shopPurchaseCompleted DeferredPurchase=False " + what));
}

TEST_F(Transactions, ARewardThatNobodyTakesIsAClientErrorAndTheRestIsDelivered)
{
    // The fixture's own system logs coins as not automatically used, as the test above shows; the
    // rebuilt one goes by CoinsAreUsedAtOnce.
    Rebuild(nullptr);
    const TransactionResult result = purchasing->shop->Give({Coins(10), Stranger}, {.AnalyticsTag = "Gift"});

    EXPECT_EQ(inventory->GetAmount("Coin"), 10);
    ASSERT_THAT(events.Names(), ElementsAre("clientError", "economyChange", "gameItemReceived", "gameItemReceived"));
    EXPECT_EQ(events.Value(0, "errorName"), "GameItemsNotSupported");
    EXPECT_THAT(events.Value(0, "stackTrace").value(), HasSubstr("Deliver"));
    EXPECT_EQ(events.Value(0, "data0"),
        "Unsupported items: Lives|UnlimitedLives - EconomyChangedId: " + *result.EconomyChangedId + " - Context: Gift");
    EXPECT_EQ(events.Value(2, "AutomaticallyUsed"), "True");
    EXPECT_EQ(events.Value(3, "AutomaticallyUsed"), "False");
}

TEST_F(Transactions, ASpendIsLoggedAsAskedForWhateverBecomesOfIt)
{
    // Spending 50 of 20 succeeds and leaves 0 rather than -30, while the log keeps the 50 that was
    // asked for.
    Hold("Coin", 20);
    const TransactionResult paid = purchasing->shop->Spend(Coins(50), {});
    EXPECT_EQ(paid.Code, TransactionCode::Success);
    EXPECT_EQ(paid.EconomyChangedId, events.Value(1, "EconomyChangeId"));
    EXPECT_EQ(events.Value(1, "Amount"), "50");
    EXPECT_EQ(inventory->GetAmount("Coin"), 0);

    events.Clear();
    const TransactionResult refused = purchasing->shop->Spend(Stranger, {});
    EXPECT_EQ(refused.Code, TransactionCode::UnsupportedItem);
    // A refusal gives the caller no change id, yet both events of a spend are logged as if it had
    // gone through.
    EXPECT_EQ(refused.EconomyChangedId, std::nullopt);
    EXPECT_THAT(events.Names(), ElementsAre("economyChange", "gameItemUsed"));
}

TEST_F(Transactions, APurchaseWithoutAHandlerIsAnErrorThatNamesItsClass)
{
    EXPECT_THAT([this] { Buy(hundredCoins); }, ThrowsMessage<std::exception>(HasSubstr("`CoinPurchase`")));
    EXPECT_THAT(events.all, IsEmpty());
}

TEST_F(Transactions, TheBoxIsEmptiedFirstSoThatAReusedOneGrantsNothing)
{
    const auto till = MakeRef<Till>("Till");
    purchasing->purchaseHandlersRegistry->RegisterPurchaseHandler(till);
    Buy(hundredCoins);
    // Index 3 is the use and index 4 the completion, as in the free purchase above. The Till takes
    // no coins, so the price shows in the log alone and the balance stays at 100.
    EXPECT_EQ(events.Value(3, "Amount"), "30");
    EXPECT_EQ(events.Value(4, "TransactionId"), "Till");

    // First no answer, then a default one that does not count as a success. Had the shop left the
    // first answer in the box, the silent Till would have granted another 100, making 200.
    for (const auto& answer : {std::optional<CompletedPurchaseResult>(), {CompletedPurchaseResult()}}) {
        events.Clear();
        till->answer = answer;
        Buy(hundredCoins);
        EXPECT_EQ(box->value.has_value(), answer.has_value());
        EXPECT_EQ(inventory->GetAmount("Coin"), 100);
        EXPECT_THAT(events.Names(), ElementsAre("shopPurchaseStarted"));
    }
}

TEST_F(Transactions, AFailingListenerCostsNoPartOfABundle)
{
    // Throws on each change with the item as message. Both items arrive all the same, and the
    // caller gets the error of the first one, Coin.
    const Engine::Subscription failing =
        inventory->InventoryChanged().Subscribe([](const auto& change) { throw std::domain_error(change.Item); });
    const std::vector<GameItemAmount> bundle = {Coins(10), {{"Inventory", "Magnet"}, 2}};
    EXPECT_THAT([&] { purchasing->shop->Give(bundle, {}); }, ThrowsMessage<std::domain_error>("Coin"));
    EXPECT_EQ(inventory->GetAmount("Coin"), 10);
    EXPECT_EQ(inventory->GetAmount("Magnet"), 2);
}

TEST_F(Transactions, AmongSeveralStoresTheOnlyWillingOneOrTheResolversChoiceServes)
{
    struct Silent final : IStorePurchaseResolver {
        Fibers::Routine Resolve(StorePurchaseOffer, Ref<ResultBox<StorePurchaseResult>>) override { co_return; }
    };
    // With A closed, B is the sole candidate and Silent has no say, or the purchase would count as
    // cancelled. With both open and no resolver the first registered serves. An id without a
    // store, such as C, ends as an error in the box, not as an exception.
    const struct {
        bool isFirstOpen;
        Ref<IStorePurchaseResolver> resolver;
        const char* outcome;
        int coins;
    } cases[] = {
        {false, MakeRef<Silent>(), "B", 100},
        {true, nullptr, "A", 100},
        {true, MakeRef<Chooser>("B"), "B", 7},
        {true, MakeRef<Chooser>("C"), "No handler found for purchase type: CoinPurchase", 0},
        {true, MakeRef<Silent>(), "Purchase was not resolved, probably cancelled by user.", 0},
    };
    for (const auto& [isFirstOpen, resolver, outcome, coins] : cases) {
        Hold("Coin", 0);
        Rebuild(resolver);
        purchasing->purchaseHandlersRegistry->RegisterPurchaseHandler(MakeRef<Till>("A", isFirstOpen));
        purchasing->purchaseHandlersRegistry->RegisterPurchaseHandler(MakeRef<Till>("B"));
        Buy(hundredCoins);
        EXPECT_EQ(box->value->Success ? box->value->TransactionDataId : box->value->ErrorMessage, outcome);
        EXPECT_EQ(inventory->GetAmount("Coin"), coins) << outcome;
    }
}

TEST_F(Transactions, TheOlderFormsLogOnlyStartAndCompletion)
{
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations"
    const auto result = MakeRef<ResultBox<PurchaseResult>>();
    // Two amounts of one item stay two entries in the Reward text, while the balance gets their
    // sum: 5 + 6 = 11.
    Run(purchasing->shop->Purchase(MakeRef<FreePurchase>(GameItemsPackage({Coins(5), Coins(6)})), "Old", result));
#pragma clang diagnostic pop
    EXPECT_TRUE(result->value->Success);
    EXPECT_EQ(inventory->GetAmount("Coin"), 11);
    ASSERT_THAT(events.Names(), ElementsAre("shopPurchaseStarted", "shopPurchaseCompleted"));
    EXPECT_EQ(events.Value(1, "Tag"), "Old");
    EXPECT_EQ(events.Value(1, "Reward"), "Inventory|Coinx5,Inventory|Coinx6");
}

TEST_F(Transactions, APriceComesFromTheSourceOfExactlyThatClass)
{
    struct CoinPrices final : IPurchasePriceFormatterSource {
        Engine::TypeId PurchaseType() const override { return typeid(CoinPurchase); }
        std::string GetFormattedPrice(const Purchase&) const override { return "30 coins"; }
        float GetPrice(const Purchase&) const override { return 30.0f; }
        float GetPricePerItem(const Purchase&) const override { return 0.3f; }
    };
    // Has a type id of its own although it derives from CoinPurchase. Sources are found by exact
    // type, so empty text and zeros come back instead of an error.
    struct Bargain final : CoinPurchase { };
    IPurchasePriceFormatter& prices = *purchasing->purchasePriceFormatter;
    prices.RegisterPriceFormatter(MakeRef<CoinPrices>());
    EXPECT_THROW(prices.RegisterPriceFormatter(MakeRef<CoinPrices>()), std::invalid_argument);

    const auto all = [&prices](const Purchase& purchase) {
        return std::tuple(
            prices.GetFormattedPrice(purchase), prices.GetPrice(purchase), prices.GetPricePerItem(purchase));
    };
    EXPECT_EQ(all(*hundredCoins), std::tuple("30 coins", 30.0f, 0.3f));
    EXPECT_EQ(all(Bargain()), std::tuple("", 0.0f, 0.0f));
}

TEST(Purchases, AreReadBackAsTheirOwnKind)
{
    const std::vector<Ref<Purchase>> written = {MakeRef<FreePurchase>(GameItemsPackage({Stranger})),
        MakeRef<CoinPurchase>(1200, std::vector<GameItem>{{"Inventory", "Life", 5}, {"Inventory", "Life", 9}})};
    const auto read = *JsonSerializer::Decode<std::vector<Ref<Purchase>>>(JsonSerializer::Encode(written));

    ASSERT_EQ(read.size(), 2u);
    EXPECT_EQ(read[0]->PurchaseTypeName(), "Free");
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations"
    // The older form takes a bare name and finds the item under Lives; the form with an id
    // compares the domain too.
    EXPECT_EQ(read[0]->Amount("UnlimitedLives"), 900);
#pragma clang diagnostic pop
    EXPECT_EQ(read[0]->Amount(GameItemId("Inventory", "UnlimitedLives")), 0);
    // Of two entries for the same item the first counts: 5, not the sum of 14.
    EXPECT_EQ(read[1]->Amount(GameItemId("Inventory", "Life")), 5);
    EXPECT_THAT(read[1]->GetCost().GameItemCosts, ElementsAre(Coins(1200)));
}
