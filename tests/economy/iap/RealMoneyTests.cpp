/*
 * Buys packs for real money in a booted game, against a test service that keeps the ledger of
 * payments, and checks that a payment brings its goods once, whatever comes between. A purchase
 * runs as a routine in the buyer fiber; the store's sheet shows up as an alert that the test
 * presses, and the outcome lands in the shared result box. What arrives without a waiting routine
 * takes the late road, through the stored pending purchase or the shop's offer. The game has to be
 * started before anything is asked of it, while orders to the service may come earlier.
 */
#include "analytics/external/IExternalAnalytics.h"
#include "economy/iap/IAPPurchasingSystemBuilder.h"
#include "economy/iap/InAppPurchaseProgressView.h"
#include "economy/iap/InAppPurchaseSystemBuilder.h"
#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryGameItems.h"
#include "economy/purchasing/IShop.h"
#include "engine/device/Alert.h"
#include "engine/net/WebRequest.h"
#include "engine/storage/Files.h"
#include "engine/store/AppStore.h"
#include "meta/mainflow/MainView.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/device/ActivityManager.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/support/BootedGame.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/TestService.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sstream>

using namespace KorvaneModules;
using Client::InAppPurchase::InAppPurchaseProgressView;
using Engine::SheetAnswer;
using IAPPurchasing::IAPPurchase;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

constexpr int StartingCoins = 500;

// The ledger and the payments carry this full form; the configuration and the packs use the short
// one.
std::string FullId(const std::string& product)
{
    return "dk.korvane.quarlow.iap." + product;
}

// The coins are the test's choice, so one product can be sold with different contents. The
// magnet's 300 are seconds of unlimited use.
Ref<IAPPurchase> PackOf(const std::string& product, int coins)
{
    using InventoryItems::InventoryGameItems;
    return MakeRef<IAPPurchase>(product,
        GameItems::GameItemsPackage(
            {InventoryGameItems::AmountOf("Coin", coins), InventoryGameItems::AmountOf("Magnet_Unlimited", 300)}));
}

struct OneOffer final : IAPPurchasing::IShopOffers {
    // Knows a single product. For any other the answer is null, and a delivery without a record
    // then has nothing to grant.
    Ref<IAPPurchase> FindOffer(const std::string& productId) const override
    {
        return productId == FullId("CoinPack3") ? PackOf("CoinPack3", 5000) : nullptr;
    }
    void CountPurchase(const IAPPurchasing::SerializablePurchase& paid, const Ref<Purchasing::Purchase>&) override
    {
        counted.push_back(paid.IapIdentifier);
    }

    std::vector<std::string> counted;
};

struct BrokenListener final : ExternalAnalytics::IExternalAnalyticsListener {
    void Track(const std::string& eventName, const ExternalAnalytics::TrackedValue& value) override
    {
        if (const auto* const purchase = std::get_if<ExternalAnalytics::InAppPurchaseDTO>(&value)) {
            heard.push_back(fmt::format("{} {} {}", eventName, purchase->LocalPrice, purchase->CurrencyCode));
            // Thrown after the line is noted, so a test can see both that the report arrived and
            // that its error did no harm.
            throw std::runtime_error("Out of order");
        }
    }

    std::vector<std::string> heard;
};

class RealMoney : public testing::Test {
protected:
    // Both switches are static and would carry over into the next test. This body runs before the
    // members are destroyed, so the game also closes with a working disk.
    ~RealMoney() override
    {
        Engine::Files::SimulateFullDisk(false);
        InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(false);
    }

    void Start()
    {
        game.StartAtLevel(4, 5, StartingCoins);
        FinishStart();
    }
    void KillAndStartAgain()
    {
        // The routine belongs to the game that is about to die, so it goes first.
        buyer.reset();
        game.KillAndStartAgain();
        FinishStart();
    }
    void FinishStart()
    {
        // Registered before the boot is finished, so that a payment delivered early can already
        // find its offer.
        game.Get<IAPPurchasing::IShopOffersRegistry>()->Register(offers);
        game.FinishBoot();
        game.host.Run(0.1f);
    }

    void BeginToBuy(const std::string& product, int coins)
    {
        // Replaces the fiber of an earlier purchase, while the result box stays the same for all
        // of them.
        buyer.emplace().Start(game.Get<Purchasing::IShop>()->Purchase(
            PackOf(product, coins), Purchasing::Context{.SourceCategory = "Shop", .AnalyticsTag = "Shop"}, result));
    }
    void OpenSheet(const std::string& product, int coins)
    {
        BeginToBuy(product, coins);
        ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 1.0f));
    }
    // The value of the answer is the index of the button, so the two orders have to agree.
    static void Press(SheetAnswer answer) { Engine::Alert::Front()->Press(static_cast<size_t>(answer)); }
    // Waits for the end of the routine, good or bad, and expects the progress view to be gone in
    // both cases. A result without a value counts as failure.
    bool Succeeds(float withinSeconds = 1.0f)
    {
        EXPECT_TRUE(game.host.RunUntil([this] { return buyer->IsTerminated(); }, withinSeconds));
        game.host.Run(0.1f);
        EXPECT_FALSE(game.Shown<InAppPurchaseProgressView>());
        return result->value && result->value->Success;
    }
    bool Buy(const std::string& product, int coins, SheetAnswer answer = SheetAnswer::Buy)
    {
        OpenSheet(product, coins);
        Press(answer);
        return Succeeds();
    }
    void PlayALevel()
    {
        game.Tap(game.WaitFor<Client::MainFlow::MainView>(), "Play");
        game.QuitLevel();
        game.WaitFor<Client::MainFlow::MainView>();
        Wait(1);
    }
    // Four steps a second instead of one long one, so that routines and requests get frames in
    // which to go on.
    void Wait(int seconds)
    {
        for (int i = 0; i < seconds * 4; ++i)
            game.host.Step(0.25f);
    }

    int Gained() const { return game.Coins() - StartingCoins; }
    bool IsPaying() const { return game.Get<InAppPurchase::IUser>()->IsPayingUser(); }
    // Reads a newly made record, and so what has been stored rather than what the running game
    // holds.
    static size_t PendingCount() { return IAPPurchasing::PersistedPendingDeferredIapPurchases().All().size(); }
    /// The state of each payment.
    std::vector<std::string> Ledger() const
    {
        std::vector<std::string> states;
        std::istringstream lines(service.Run({"store"}));
        // Takes the output in threes, so it suits ledgers in which each column has a word.
        for (std::string transaction, state, product; lines >> transaction >> state >> product;)
            states.push_back(state);
        return states;
    }
    // The extra text continues the JSON object and has to begin with a comma.
    void PutPayment(const std::string& transaction, const std::string& product, const std::string& more = "") const
    {
        service.Run({"state", "store", transaction,
            fmt::format(R"({{"product": "{}", "state": "paid"{}}})", FullId(product), more)});
    }
    LoggedEvents Listen() const { return LoggedEvents(*game.Get<Analytics::Interfaces::IAnalytics>()); }
    static std::vector<std::string> Trail(const LoggedEvents& events)
    {
        std::vector<std::string> names = events.Names();
        std::erase_if(names, [](const std::string& name) {
            // The missing first letter lets both "purchaseStarted" and "shopPurchaseStarted"
            // through.
            return name.find("urchase") == std::string::npos && name != "economyChange" && name != "gameItemReceived";
        });
        return names;
    }

    TestService service;
    BootedGame game;
    const Ref<OneOffer> offers = MakeRef<OneOffer>();
    const Ref<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>> result =
        MakeRef<Purchasing::ResultBox<Purchasing::CompletedPurchaseResult>>();
    // Declared last and therefore destroyed first, before the game in which its routine runs.
    std::optional<Fibers::Fiber> buyer;
};

// The parameter is the number of frames between the decisive moment and the kill.
class RealMoneyKilled : public RealMoney, public testing::WithParamInterface<int> { };

} // namespace

TEST_F(RealMoney, APurchaseLeavesItsTrailAndIsOnTheDiskWhenItEnds)
{
    Start();
    const auto prices = game.Get<Purchasing::IPurchasePriceFormatter>();
    EXPECT_EQ(prices->GetFormattedPrice(*PackOf("CoinPack1", 1000)), "2,29 €");
    // The price is spread over all that is in the pack: 1000 coins and 300 magnet seconds make
    // 1300.
    EXPECT_FLOAT_EQ(prices->GetPricePerItem(*PackOf("CoinPack1", 1000)), 2.29f / 1300.0f);
    EXPECT_EQ(prices->GetFormattedPrice(*PackOf("Nothing", 1)), "-");

    const LoggedEvents events = Listen();
    std::vector<std::string> sold;
    const Subscription succeeded =
        game.Get<InAppPurchase::IStore>()->PurchaseSucceededEvent().Subscribe([&sold](const auto& purchase) {
            sold.push_back(fmt::format("{} {}", purchase.FullIdentifer, purchase.Price));
        });
    OpenSheet("CoinPack1", 1000);
    EXPECT_EQ(Engine::Alert::Front()->Title(), "Pocket Money");
    EXPECT_TRUE(game.Shows("Please wait..."));
    Press(SheetAnswer::Buy);
    EXPECT_TRUE(Succeeds());

    // Two items are received because the pack holds coins and a magnet.
    EXPECT_THAT(Trail(events),
        ElementsAre("shopPurchaseStarted", "purchaseStarted", "purchaseSucceeded", "economyChange", "gameItemReceived",
            "gameItemReceived", "shopPurchaseCompleted"));
    // The event carries the price 1.99, not the 2,29 € that the player is shown.
    EXPECT_THAT(sold, ElementsAre(FullId("CoinPack1") + " 1.99"));
    EXPECT_EQ(Gained(), 1000);
    EXPECT_THAT(offers->counted, ElementsAre(FullId("CoinPack1")));
    EXPECT_THAT(Ledger(), ElementsAre("confirmed"));
    EXPECT_EQ(PendingCount(), 0u);
}

TEST_F(RealMoney, ACancelledPurchaseChangesNothing)
{
    Start();
    const LoggedEvents events = Listen();
    EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::Cancel));
    EXPECT_THAT(Trail(events), ElementsAre("shopPurchaseStarted", "purchaseStarted", "purchaseCancelled"));
    EXPECT_EQ(Gained(), 0);
    EXPECT_EQ(PendingCount(), 0u);
    EXPECT_FALSE(IsPaying());
    EXPECT_THAT(Ledger(), IsEmpty());
}

TEST_P(RealMoneyKilled, WithinThePurchaseTheGoodsAreThoseOfTheLedger)
{
    Start();
    OpenSheet("CoinPack1", 1000);
    Press(SheetAnswer::Buy);
    for (int frame = 0; frame < GetParam(); ++frame)
        game.host.Step();
    // Without this the outcome would depend on whether the request reached the service before the
    // kill.
    Engine::WebRequest::AwaitAnswers(); // A request that was sent arrives.
    KillAndStartAgain();

    // With 0 frames the game dies before the press has had any effect, so nothing is paid. From
    // the first frame on the payment exists and must be made good at the next start.
    const int payments = GetParam() == 0 ? 0 : 1;
    EXPECT_EQ(Ledger(), std::vector<std::string>(payments, "confirmed"));
    EXPECT_EQ(Gained(), 1000 * payments);
    // The magnet's time runs on during the restart, hence the wide tolerance.
    EXPECT_NEAR(game.Inventory()->UnlimitedSecondsLeft("Magnet"), 300 * payments, 10);
    EXPECT_EQ(IsPaying(), payments == 1);
}

TEST_P(RealMoneyKilled, DuringALateDeliveryTheGoodsArriveOnce)
{
    Start();
    EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::PayLater));
    service.Run({"store", "release"});
    // One long step first, then short ones, so that the kills fall close together around the
    // delivery. With 0 frames the goods come after the restart alone; the expected outcome is the
    // same for all.
    for (int frame = 0; frame < GetParam(); ++frame)
        game.host.Step(frame == 0 ? 2.5f : 0.02f);
    KillAndStartAgain();

    EXPECT_THAT(Ledger(), ElementsAre("confirmed"));
    EXPECT_EQ(Gained(), 1000);
    EXPECT_TRUE(IsPaying());
    EXPECT_EQ(PendingCount(), 0u);
}

// The end of the range is left out, so the frames are 0 to 4.
INSTANTIATE_TEST_SUITE_P(AfterFrames, RealMoneyKilled, testing::Range(0, 5));

TEST_F(RealMoney, APaymentThatClearsLaterIsGrantedCountedAndSetsThePayingFlag)
{
    Start();
    EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::PayLater));
    Wait(5);
    EXPECT_EQ(Gained(), 0);

    const LoggedEvents events = Listen();
    service.Run({"store", "release"});
    Wait(4);
    EXPECT_EQ(Gained(), 1000);
    // On the late road the coins arrive without an "economyChange" or a "gameItemReceived" in the
    // trail.
    EXPECT_THAT(Trail(events), ElementsAre("shopPurchaseCompleted", "purchaseDeferred"));
    EXPECT_EQ(
        events.Value(std::ranges::find(events.all, "purchaseDeferred", &LoggedEvents::Event::Name) - events.all.begin(),
            "NumObservers"),
        "1");
    EXPECT_TRUE(IsPaying());
    EXPECT_THAT(offers->counted, ElementsAre(FullId("CoinPack1")));
    EXPECT_EQ(game.Get<IAPPurchasing::ICompletedDeferredPurchases>()->GetCompletedDeferredIapPurchases().size(), 1u);
}

TEST_F(RealMoney, AFirstPaymentThatArrivesAfterARestartIsReportedAsTheFirstAndTheNextIsNot)
{
    Start();
    EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::PayLater));
    // The game is restarted once before the payment clears and once after it, so both the open
    // purchase and the paying flag have to come from storage.
    KillAndStartAgain();
    service.Run({"store", "release"});
    Wait(4);
    KillAndStartAgain();
    EXPECT_TRUE(Buy("CoinPack2", 2000));
    Wait(1);
    // One entry, although two packs were paid for: the second purchase must not count as a first.
    EXPECT_THAT(service.Log("/attribution/event/first_purchase"), ElementsAre(HasSubstr("CoinPack1")));
}

TEST_F(RealMoney, APaymentThatClearedMeanwhileArrivesAlsoWhenTheStoreIsOutOfReachAtTheStart)
{
    Start();
    int gained = 0;
    for (const std::string trouble : {"status 500", "mute"}) {
        SCOPED_TRACE(trouble);
        EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::PayLater));
        // The order matters: the store is in trouble before the payment clears and the game
        // restarts, so the start can't fetch it.
        service.Order("/store " + trouble);
        service.Run({"store", "release"});
        const size_t before = service.Log("/store/products").size();
        KillAndStartAgain();
        game.WaitFor<Client::MainFlow::MainView>();
        Wait(60);
        EXPECT_EQ(Gained(), gained);
        EXPECT_LE(service.Log("/store/products").size(), before + 2) << "Nobody has gone anywhere";

        service.Order("/store normal");
        PlayALevel();
        // The expected sum grows within the check, to 1000 in the first round and 2000 in the
        // second. Coming back from a level is what makes the game ask the store again.
        EXPECT_EQ(Gained(), gained += 1000);
        const size_t answered = service.Log("/store/products").size();
        PlayALevel();
        EXPECT_EQ(service.Log("/store/products").size(), answered) << "The products are there";
    }
}

TEST_F(RealMoney, ATryThatTheStoreRefusesChangesNothingAboutThePaymentThatIsOpen)
{
    Start();
    EXPECT_FALSE(Buy("CoinPack1", 3000, SheetAnswer::PayLater));
    // The same product with other contents. Its refusal must not overwrite the record of the open
    // payment, which still owes 3000 coins.
    EXPECT_FALSE(Buy("CoinPack1", 1000)) << "The sale is over";
    service.Run({"store", "release"});
    Wait(5);
    EXPECT_EQ(Gained(), 3000);

    EXPECT_FALSE(Buy("CoinPack2", 5000, SheetAnswer::PayLater));
    OpenSheet("CoinPack2", 2000);
    // The old payment clears while the new sheet is open, so the press meets a product that is
    // already paid for. The player gets the 5000 of the old record, not the 2000 of the sheet:
    // 3000 + 5000 = 8000.
    service.Run({"store", "release"});
    Press(SheetAnswer::Buy);
    EXPECT_FALSE(Succeeds()) << "The refusal brings the payment along";
    Wait(5);
    EXPECT_EQ(Gained(), 8000);
    EXPECT_EQ(PendingCount(), 0u);
}

TEST_F(RealMoney, AnotherProductsPaymentDoesNotPayForTheOpenSheet)
{
    Start();
    EXPECT_FALSE(Buy("CoinPack1", 1000, SheetAnswer::PayLater));
    OpenSheet("CoinPack2", 2000);
    service.Run({"store", "release"});
    Wait(5);
    // The first pack has been delivered by now, but the buyer waits for the second and must not
    // take that delivery for its own.
    EXPECT_FALSE(buyer->IsTerminated());

    Press(SheetAnswer::Buy);
    EXPECT_TRUE(Succeeds());
    EXPECT_EQ(Gained(), 3000);
    EXPECT_THAT(Ledger(), ElementsAre("confirmed", "confirmed"));
}

TEST_F(RealMoney, WithAFullDiskNothingIsConfirmedUntilTheWriteSucceeds)
{
    Start();
    game.host.AllowErrors("Progress isn't saved");
    Engine::Files::SimulateFullDisk(true);
    // Any write will do; it makes the game notice the full disk. The alert has to be pressed away,
    // or the next wait for a sheet would find this one.
    KorvanePlayerPrefs::SetInt("Anything", 1);
    ASSERT_TRUE(game.host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 5.0f));
    Engine::Alert::Front()->Press(0); // The player is told once that nothing is saved.
    // The goods are granted in memory and the purchase succeeds, but the payment stays "paid"
    // until they are on the disk.
    EXPECT_TRUE(Buy("CoinPack1", 1000));
    OpenSheet("CoinPack1", 1000);
    Wait(5); // The first payment is delivered again meanwhile.
    Press(SheetAnswer::Buy);
    // The product still has an unconfirmed payment, so a second one is refused and the ledger
    // keeps its single entry.
    EXPECT_FALSE(Succeeds());
    EXPECT_THAT(Ledger(), ElementsAre("paid"));

    Engine::Files::SimulateFullDisk(false);
    Wait(2);
    EXPECT_THAT(Ledger(), ElementsAre("confirmed"));
    // The restart shows that the goods were written before the payment was confirmed.
    KillAndStartAgain();
    EXPECT_EQ(Gained(), 1000);
}

TEST_F(RealMoney, KilledWhileTheDiskIsFullThePlayerHasTheGoodsOnceAtTheNextStart)
{
    Start();
    game.host.AllowErrors("Progress isn't saved");
    OpenSheet("CoinPack1", 1000);
    // Filled after the sheet is open, so that the purchase itself is the first to meet the full
    // disk.
    Engine::Files::SimulateFullDisk(true);
    Press(SheetAnswer::Buy);
    EXPECT_TRUE(Succeeds());
    Wait(5);
    // The steps of a restart are taken one by one here, because the state between the kill and the
    // end of the boot is looked at: the coins are lost with the memory, and the open payment is
    // what brings them back.
    buyer.reset();
    game.KillAndStartAgain();
    EXPECT_EQ(Gained(), 0);
    EXPECT_THAT(Ledger(), ElementsAre("paid"));

    Engine::Files::SimulateFullDisk(false);
    FinishStart();
    Wait(2);
    EXPECT_THAT(Ledger(), ElementsAre("confirmed"));
    KillAndStartAgain();
    EXPECT_EQ(Gained(), 1000);
}

TEST_F(RealMoney, APaymentWithoutAnyIdIsNeitherGrantedNorConfirmed)
{
    PutPayment("", "CoinPack3", R"(, "receipt": "rubbish")");
    Start();
    Wait(5);
    EXPECT_EQ(Gained(), 0);
    // Searches the raw text, as the empty transaction leaves a column without a word.
    EXPECT_THAT(service.Run({"store"}), HasSubstr("paid"));
}

TEST_F(RealMoney, OnlyTheReturnFromTheStoresScreenIsIgnored)
{
    Start();
    int returns = 0;
    const Subscription resumed = ActivityManager::onResumeEvent().Subscribe([&returns] { ++returns; });
    const auto leaveAndReturn = [this] {
        // The store's own screen pauses and resumes the game in the same way, which must not count
        // as the player's return. Once the sheet is closed, the same steps raise the event.
        game.host.SetPaused(true);
        game.host.SetPaused(false);
        game.host.Run(0.1f);
    };
    OpenSheet("CoinPack1", 1000);
    leaveAndReturn();
    EXPECT_EQ(returns, 0);
    Press(SheetAnswer::Cancel);
    EXPECT_FALSE(Succeeds());

    EXPECT_TRUE(Buy("CoinPack1", 1000));
    leaveAndReturn();
    EXPECT_EQ(returns, 1);
}

TEST_F(RealMoney, DeliveriesWithoutARecordAreGrantedOnceByTheShopsOfferOrLeftUnconfirmed)
{
    // The receipt is broken JSON on purpose. The transaction has an id, so the payment can still
    // be granted, by the offer for CoinPack3.
    PutPayment("first", "CoinPack3", R"(, "receipt": "{\"Payload\": 1.2.3e}")");
    PutPayment("second", "NeverHeardOf");
    Start();
    Wait(5);
    EXPECT_EQ(Gained(), 5000);
    EXPECT_THAT(Ledger(), ElementsAre("confirmed", "paid"));

    // Sets the same transaction back to "paid". After the restart it is known as granted, so it is
    // confirmed again and no coins are added.
    PutPayment("first", "CoinPack3");
    KillAndStartAgain();
    EXPECT_EQ(Gained(), 5000);
    EXPECT_THAT(Ledger(), ElementsAre("confirmed", "paid"));
}

TEST_F(RealMoney, ASilentStoreFailsThePurchaseAndItsPaymentArrivesLater)
{
    Start();
    service.Order("/store/buy slow 100");
    OpenSheet("CoinPack1", 1000);
    Press(SheetAnswer::Buy);
    // The purchase has to give up by itself before 31 seconds are over. The payment was made
    // nevertheless and comes in by the late road.
    Wait(29);
    EXPECT_FALSE(Succeeds(2.0f));
    Wait(1);
    EXPECT_EQ(Gained(), 1000);
}

TEST_F(RealMoney, WithoutAnAnswerTheProductsFailInTime)
{
    service.Order("/store mute");
    Start();
    const auto updated = InAppPurchase::MakeBox<InAppPurchase::Results::Result>();
    buyer.emplace().Start(game.Get<InAppPurchase::IStore>()->UpdateStoreProducts(updated));
    // Long enough for the time limit to strike while the store says nothing.
    Wait(16);
    EXPECT_EQ(updated->value.Error, "Initialization timed out.");

    // A service that is gone gives a different error from one that is silent, and gives it
    // quickly.
    service.Kill();
    buyer->Start(game.Get<InAppPurchase::IStore>()->UpdateStoreProducts(updated));
    Wait(1);
    EXPECT_THAT(updated->value.Error, HasSubstr("PurchasingUnavailable - "));

    game.host.ExpectError("InAppProduct is null. IapIdentifier=" + FullId("CoinPack1"));
    // Without products no sheet opens, so the purchase is begun without waiting for one. It must
    // not leave a pending record behind.
    BeginToBuy("CoinPack1", 1000);
    EXPECT_FALSE(Succeeds());
    EXPECT_EQ(PendingCount(), 0u);
}

TEST_F(RealMoney, TheProgressViewGoesWithItsRoutineAndThePaymentTakesTheLateRoad)
{
    Start();
    OpenSheet("CoinPack1", 1000);
    // Ending the routine from outside has to close the view and the session at once, without
    // another step. The sheet stays open and can still be paid.
    buyer->Terminate();
    EXPECT_FALSE(game.Shown<InAppPurchaseProgressView>());
    EXPECT_FALSE(game.Get<InAppPurchase::IStore>()->IsSessionActive());
    Press(SheetAnswer::Buy);
    Wait(1);
    EXPECT_EQ(Gained(), 1000);
}

TEST_F(RealMoney, AProductOfANewConfigurationIsOnSaleWithoutARestart)
{
    Start();
    game.Get<Configuration::IConfigurationUpdateController>()->Update(
        *hashtableFromJson(R"({"Version": 9, "IAPConfig": {"InAppProducts": [{"Identifier": "New"}]}})"));
    Wait(1);
    EXPECT_TRUE(Buy("New", 7));
    EXPECT_EQ(Gained(), 7);
}

TEST_F(RealMoney, AfterANewConfigurationTheStoreIsAskedThreeTimes)
{
    Start();
    service.Order("/store/products status 500");
    // Counted after the start, so that the requests of the boot are left out.
    const size_t before = service.Log("/store/products").size();
    game.Get<Configuration::IConfigurationUpdateController>()->Update(
        *hashtableFromJson(R"({"Version": 9, "IAPConfig": {"InAppProducts": [{"Identifier": "New"}]}})"));
    Wait(1);
    EXPECT_EQ(service.Log("/store/products").size(), before + 1);
    // One request in the first second and two more within the next twelve; after the third the
    // game gives up for now.
    Wait(12);
    EXPECT_EQ(service.Log("/store/products").size(), before + 3);
}

TEST_F(RealMoney, AnErrorOfAReportDoesNotCostTheGoods)
{
    Start();
    const auto listener = MakeRef<BrokenListener>();
    game.Get<ExternalAnalytics::IExternalAnalytics>()->RegisterListener(listener);
    EXPECT_TRUE(Buy("CoinPack1", 1000));
    EXPECT_TRUE(Buy("CoinPack2", 2000));
    EXPECT_EQ(Gained(), 3000);
    // The first purchase is reported twice, as the first and as an ordinary one, the second once.
    // All three reports throw, and the listener is still called.
    EXPECT_THAT(listener->heard,
        ElementsAre("first_purchase 2.29 EUR", "in_app_purchase 2.29 EUR", "in_app_purchase 3.49 EUR"));
}

TEST_F(RealMoney, TheCannedStoreSellsAgainAndAgainWithoutAService)
{
    // Chosen before the start, because the store is set up during the boot.
    InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(true);
    service.Kill();
    Start();
    for (int count = 1; count <= 2; ++count) {
        // This store shows no sheet, so there is nothing to press. The second round buys the same
        // product and must bring the sum to 2000, which needs a new transaction each time.
        BeginToBuy("CoinPack1", 1000);
        EXPECT_TRUE(Succeeds());
        EXPECT_EQ(Gained(), 1000 * count);
    }
}
