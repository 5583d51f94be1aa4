/*
 * Plays visits to the shop in a booted game, mostly through presses on the views, and checks
 * coins, lives, purchase counts and what is left on screen. ShopVisitor starts on the main view
 * and opens the shop either through the game's own buttons or as a fiber that a test can end
 * midway. A paid purchase goes from a buy button to the store's sheet, which AnswerSheet answers,
 * and then to the inventory. Coins are owned at once but counted up as icons land, so the balance
 * and the displayed amount differ for a while.
 */
#include "economy/iap/IAPPurchase.h"
#include "economy/iap/InAppPurchaseSystemBuilder.h"
#include "economy/inventory/IInventory.h"
#include "economy/shop/CoinPurchase.h"
#include "economy/shop/IShopViewFlowFactory.h"
#include "economy/shop/ShopButton.h"
#include "economy/shop/ShopEntryPurchaseTracker.h"
#include "economy/shop/ShopPurchaseEvents.h"
#include "economy/shop/ShopView.h"
#include "economy/shop/ShopViewPresentation.h"
#include "economy/shop/internal/BundleVisualShopItem.h"
#include "engine/device/Alert.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/store/AppStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Fade.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/UiRect.h"
#include "fibers/Fiber.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/MainView.h"
#include "presentation/preview/LayoutFaults.h"
#include "presentation/screens/ICameraStack.h"
#include "tests/support/BootedGame.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/TestService.h"

#include <algorithm>
#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace KorvaneModules;
using Client::MainFlow::MainView;
using Client::Shop::ShopErrorView;
using Client::Shop::ShopSpinnerView;
using Client::Shop::ShopView;
using Engine::SheetAnswer;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

/// On the main screen, with 500 coins and no life.
struct ShopVisitor : BootedGame {
    void Arrive()
    {
        StartAtLevel(4, 0, 500);
        WaitFor<MainView>();
        host.Run(1.0f);
    }
    void Visit(Ref<Purchasing::Purchase> wanted = nullptr, bool isShowingMore = true)
    {
        // emplace ends a visit that is still held before the new one starts. Without a wanted
        // purchase the shop stays open after buying; with one it can close by itself once nothing
        // is lacking.
        visit.emplace().Start(Get<Shop::IShopViewFlowFactory>()->CreateFlow(std::move(wanted), isShowingMore));
    }
    static std::vector<std::string> Listed()
    {
        std::vector<std::string> names;
        for (const auto& item : Shown<ShopView>()->Items())
            names.push_back(item->GetSceneObject().Name());
        return names;
    }
    static Client::ViewButton& BuyButton(const std::string& entry)
    {
        const std::vector<std::string> names = Listed();
        // Items and names share their order, so the position of the name is that of the item. For
        // a name that is not listed the index equals the size, which at() rejects.
        return Shown<ShopView>()->Items().at(std::ranges::find(names, entry) - names.begin())->buyButton;
    }
    void AnswerSheet(SheetAnswer answer)
    {
        // The assertion leaves just this function when no sheet appears, so the calling test goes
        // on. The values of SheetAnswer double as button positions on the alert.
        ASSERT_TRUE(host.RunUntil([] { return static_cast<bool>(Engine::Alert::Front()); }, 2.0f));
        Engine::Alert::Front()->Press(static_cast<size_t>(answer));
    }
    void Buy(const std::string& entry, SheetAnswer answer = SheetAnswer::Buy)
    {
        host.Run(0.5f);
        BuyButton(entry).InvokeClick();
        AnswerSheet(answer);
        host.Run(2.5f);
    }
    Ref<Shop::ShopConfig> Offers() const
    {
        // The live configuration, not a copy: tests put other entries into it while a visit is
        // open.
        return Get<Configuration::IConfigurationGetterFactory>()->GetConfiguration<Shop::ShopConfig>()->Get();
    }
    /// An entry of that name for the product of that name.
    static std::string Offer(const std::string& product, const std::string& rewards, const char* style = "Coins")
    {
        // Doubled braces are literal ones for fmt. The product serves as both identifiers, and the
        // rewards go in as ready JSON, so they may be empty or several with commas.
        return fmt::format(R"({{"Identifier": "{0}", "StyleIdentifier": "{1}", "Purchase": {{
            "_type_": "IAPPurchase", "IAPIdentifier": "{0}", "Rewards": {{"items": [{2}]}}}}}})",
            product, style, rewards);
    }
    int Bought(const std::string& entry) const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<Shop::ShopEntryPurchaseTrackingData>()->PurchaseCounts[entry];
    }

    // Destroyed before the game in the base class, so a visit that still runs ends while the game
    // is there.
    std::optional<Fibers::Fiber> visit;
};

struct Shelf final : Engine::Component, Shop::IShopContentWidget {
    void Refresh(std::vector<Shop::ShopEntry> entries) override
    {
        for (const Shop::ShopEntry& entry : entries)
            ids.push_back(entry.Id());
    }

    std::vector<std::string> ids;
};

struct StoreBehindTheShop {
    TestService service;
};

// Bases are built in this order: the service is there before the game boots and outlives it.
struct ShopVisit : testing::Test, StoreBehindTheShop, ShopVisitor {
    ShopVisit() { Arrive(); }
};

struct ShopWithoutStore : testing::Test, ShopVisitor {
    ShopWithoutStore() { Arrive(); }
};

} // namespace

TEST_F(ShopVisit, TheShortListShowsOneOfferAndTheLongOneFiveThatSlideInOneAfterAnother)
{
    Tap(Shown<MainView>(), "Shop");
    const Handle<ShopView> view = WaitFor<ShopView>();
    EXPECT_THAT(Listed(), ElementsAre("CoinPack1"));
    EXPECT_TRUE(Shows("2,29 €") && Shows("1,200"));

    Tap(view, "More");
    ASSERT_THAT(Listed(), ElementsAre("CoinPack1", "CoinPack2", "CoinPack3", "SpecialPack1", "SpecialPack2"));
    const auto isSeen = [](const auto& item) {
        return item->GetSceneObject().template FindBelow<Engine::Fade>()->alpha > 0.0f;
    };
    host.Run(0.1f);
    // The first look is at 0.1 s and the next ones are 0.2 s apart, so at 0.1, 0.3, 0.5, 0.7 and
    // 0.9 s one to five cards are visible.
    for (int seen = 1; seen <= 5; ++seen) {
        EXPECT_EQ(std::ranges::count_if(view->Items(), isSeen), seen);
        host.Run(0.2f);
    }
    EXPECT_TRUE(Shows("x2") && Shows("15:00") && Shows("05:00") && Shows("4,000"));
    for (const int notch : {0, 120}) {
        Engine::Screen::SetNotch(notch);
        host.Run(0.2f);
        EXPECT_THAT(Client::UI::LayoutFaults(view->ViewObject()), testing::IsEmpty());
    }

    view->scrollRect->SetNormalizedPosition({0.0f, 0.0f});
    Tap(view, "Fewer");
    EXPECT_THAT(Listed(), ElementsAre("CoinPack1"));
    Tap(view, "Close");
    EXPECT_TRUE(host.RunUntil([&] { return !view; }, 1.0f));
}

TEST_F(ShopVisit, ARefillThatIsTooDearLeadsThereAndIsPaidWhenFiveCoinsHaveFlown)
{
    Tap(Shown<MainView>(), "Lives");
    Tap("Buy");
    Tap(WaitFor<ShopView>(), "Buy");
    AnswerSheet(SheetAnswer::Buy);
    ASSERT_TRUE(host.RunUntil([] { return !Shown<ShopView>(); }, 2.0f));
    // 500 and the 1200 of the pack. They are owned before they fly; the refill costs 1200, is paid
    // after the flight and leaves 500.
    EXPECT_EQ(Coins(), 1700);

    std::set<int> counted;
    EXPECT_TRUE(host.RunUntil(
        [&] {
            counted.insert(Shown<Client::Quarlow::InventoryShopWidget>()->AmountDisplayed());
            return Lives() == 5;
        },
        3.0f));
    // Five coins carry 240 each, so the counter passes 740, 980, 1220 and 1460. Other values may
    // be seen as well, such as 1700, hence a superset.
    EXPECT_THAT(counted, testing::IsSupersetOf({500, 740, 980, 1220, 1460}));
    EXPECT_EQ(Coins(), 500);
}

TEST_F(ShopVisit, WhoHasNoLifeAndNoCoinPlaysAfterBuyingTheOneOfferOfTheShortList)
{
    Inventory()->Consume("Coin", 500, "Test");
    Tap(Shown<MainView>(), "Play");
    Tap("Buy");
    Tap(WaitFor<ShopView>(), "Buy");
    AnswerSheet(SheetAnswer::Buy);
    Tap("Done");
    WaitForLevel();
    // The pack brings 1200, the refill takes them for five lives, and starting the level takes
    // one.
    EXPECT_EQ(Lives(), 4);
    EXPECT_EQ(Coins(), 0);
}

TEST_F(ShopVisit, WhileTheCoinsOfARefillFlyAnotherPressPaysNoMoreAndWhoLeavesBuysNothing)
{
    // The round with Exit has to come first, as it leaves the lives at 0 for the other; after Buy
    // there would be five and no need for a refill.
    const struct {
        const char* pressed;
        int lives;
        int paid;
    } cases[] = {{"Exit", 0, 0}, {"Buy", 5, 1200}};
    for (const auto& [pressed, lives, paid] : cases) {
        SCOPED_TRACE(pressed);
        // Back to 500 in each round: nothing goes in the first, 2000 in the second. The pack then
        // makes it 2500, from which the refill may take 1200 once.
        Inventory()->Consume("Coin", Coins() - 500, "Test");
        Tap(Shown<MainView>(), "Lives");
        Tap("Buy");
        Tap(WaitFor<ShopView>(), "More");
        host.Run(0.5f);
        BuyButton("CoinPack2").InvokeClick();
        AnswerSheet(SheetAnswer::Buy);
        ASSERT_TRUE(host.RunUntil([] { return !Shown<ShopView>(); }, 2.0f));

        // The shop is gone but the coins are still on their way, so the refill is neither paid nor
        // given yet.
        host.Run(0.3f);
        const auto buttons = Engine::Scene::FindAll<Engine::Button>();
        host.Tap((*std::ranges::find_if(buttons, [&](const auto& button) {
            return button->GetSceneObject().Name() == pressed;
        }))->GetSceneObject());
        host.Run(3.0f);
        EXPECT_EQ(Lives(), lives);
        EXPECT_EQ(Coins(), 2500 - paid);
        EXPECT_EQ(Shown<Client::Quarlow::InventoryShopWidget>()->AmountDisplayed(), Coins());
    }
}

TEST_F(ShopVisit, APackWithWhatWasMissingMakesTheRefillNeedless)
{
    Tap(Shown<MainView>(), "Play");
    Tap("Buy");
    Tap(WaitFor<ShopView>(), "More");
    host.Run(0.5f);
    BuyButton("SpecialPack1").InvokeClick();
    AnswerSheet(SheetAnswer::Buy);
    host.Run(3.0f);
    // 500 and 2000, with no 1200 taken: the pack brought unlimited lives, so the pending refill is
    // dropped.
    EXPECT_EQ(Coins(), 2500);
    EXPECT_TRUE(Shows("Your lives are unlimited for"));

    Tap("Done");
    WaitForLevel();
}

TEST_F(ShopVisit, TheCounterEndsAtWhatIsOwnedThoughCoinsAreSpentWhileOthersFly)
{
    const auto counter = Shown<Client::Quarlow::InventoryShopWidget>();
    Inventory()->Add("Coin", 1000, "Test");
    Tap(Shown<MainView>(), "Shop");
    Tap(WaitFor<ShopView>(), "Buy");
    AnswerSheet(SheetAnswer::Buy);
    // 1500 owned and 1200 bought make 2700; one of five coins has landed, so 1500 + 240 = 1740 is
    // shown.
    ASSERT_TRUE(host.RunUntil([&] { return Coins() == 2700 && counter->AmountDisplayed() == 1740; }, 3.0f));
    Inventory()->Consume("Coin", 1200, "Test");
    // Spending goes off the displayed amount at once: 1740 - 1200 = 540. The four coins still
    // flying add 960 and end at the 1500 that are owned; jumping to the balance here would
    // overshoot to 2460.
    EXPECT_EQ(counter->AmountDisplayed(), 540) << "960 are in the air";
    host.Run(2.0f);
    EXPECT_EQ(counter->AmountDisplayed(), 1500);
}

TEST_F(ShopVisit, RewardsFlyInFrontOfAShopThatStaysOpenAndKeepNoTapFromIt)
{
    Tap(Shown<MainView>(), "Shop");
    Tap(WaitFor<ShopView>(), "Buy");
    AnswerSheet(SheetAnswer::Buy);
    const auto cameras = Get<CameraStacking::ICameraStack>();
    const auto frontIcon = [&]() -> Engine::Handle<Engine::TextureImage> {
        for (const auto& icon : Engine::Scene::FindAll<Engine::TextureImage>()) {
            // Finds an icon whose layer is the one thing the first camera of the top stack layer
            // draws, which puts it in front of the shop.
            const uint32_t layer = 1u << icon->GetSceneObject().Layer();
            if (icon->IsActiveAndEnabled() && cameras->Top()->Cameras().front()->layerMask == layer)
                return icon;
        }
        return nullptr;
    };
    ASSERT_TRUE(host.RunUntil([&] { return static_cast<bool>(frontIcon()); }, 3.0f));
    host.Tap(*Shown<ShopView>()->ViewObject().FindDescendant("SafeArea/Board/Close"));

    Engine::Vector3 landedAt;
    // The handle turns false once the icon is destroyed, so the last position read is where it
    // landed.
    for (const auto icon = frontIcon(); icon; host.Step())
        landedAt = icon->GetTransform().Position();
    EXPECT_FALSE(Shown<ShopView>());
    const auto counter = Shown<MainView>()->ViewObject().FindDescendant("Safe/Coins/Body/Destination");
    EXPECT_LT((landedAt - counter->GetTransform().Position()).Length(), 0.1f);
    host.Run(1.0f);
    EXPECT_EQ(cameras->Layers().size(), 2u) << "The island and the main view";
}

TEST_F(ShopVisit, TenQuickTapsBuyOnceAndCancellingChangesNothing)
{
    // The pack lifts 500 to 1700, one short of 1701, so the visit does not end itself and the shop
    // can be examined after the purchase.
    Visit(MakeRef<Client::Shop::CoinPurchase>(1701));
    host.Run(1.0f);
    const LoggedEvents events(*Get<Analytics::Interfaces::IAnalytics>());
    for (int tap = 0; tap < 10; ++tap) {
        BuyButton("CoinPack1").InvokeClick();
        host.Step();
    }
    AnswerSheet(SheetAnswer::Buy);
    host.Run(2.5f);
    EXPECT_EQ(std::ranges::count(events.Names(), "shopPurchaseStarted"), 1);
    EXPECT_EQ(Bought("CoinPack1"), 1);
    ASSERT_TRUE(Shown<ShopView>()) << "One coin is still missing";

    Buy("CoinPack2", SheetAnswer::Cancel);
    EXPECT_THAT(events.Names(), Contains("purchaseCancelled"));
    EXPECT_EQ(Coins(), 1700);
    EXPECT_EQ(Bought("CoinPack2"), 0);
    EXPECT_TRUE(Shown<ShopView>());
}

TEST_F(ShopVisit, AnOfferWithALimitCannotBeBoughtAgainNotEvenAfterARestart)
{
    Visit();
    Buy("SpecialPack1");
    EXPECT_EQ(Inventory()->GetAmount("Magnet"), 2);
    // The card is still listed at this point, or BuyButton would fail, so the click itself has to
    // be refused: no sheet may appear. A second later the card is gone.
    BuyButton("SpecialPack1").InvokeClick();
    host.Run(1.0f);
    EXPECT_FALSE(Engine::Alert::Front());
    EXPECT_THAT(Listed(), Not(Contains("SpecialPack1")));

    // The visit ends first because its fiber works on the game that is about to be killed.
    visit.reset();
    KillAndStartAgain();
    WaitFor<MainView>();
    Visit();
    WaitFor<ShopView>();
    EXPECT_THAT(Listed(), ElementsAre("CoinPack1", "CoinPack2", "CoinPack3", "SpecialPack2"));
}

TEST_F(ShopVisit, WhatIsPaidAfterTheVisitWasEndedIsGrantedAndCounted)
{
    Visit();
    host.Run(0.5f);
    BuyButton("SpecialPack1").InvokeClick();
    host.Run(1.0f);
    // The sheet is already up, so the payment outlives the visit and has to be granted and counted
    // with no shop open.
    visit.reset();
    EXPECT_FALSE(Shown<ShopView>());
    AnswerSheet(SheetAnswer::Buy);
    EXPECT_TRUE(host.RunUntil([this] { return Coins() == 2500; }, 6.0f));
    EXPECT_EQ(Bought("SpecialPack1"), 1);
}

TEST_F(ShopVisit, ALatePaymentCountsForTheOfferThatWasTakenThoughAnotherSellsTheSameProduct)
{
    // Both entries sell the product CoinPack1, and Sale is listed first. Looking the entry up by
    // product could grant 3000 and count Sale; the expected 1500 is 500 plus the 1000 of the entry
    // that was taken.
    Configure(R"({"Shop": {"entries": [
        {"Identifier": "Sale", "StyleIdentifier": "Coins", "PurchaseLimit": 1, "Purchase": {"_type_": "IAPPurchase",
         "IAPIdentifier": "CoinPack1", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 3000}]}}},
        {"Identifier": "CoinPack1", "StyleIdentifier": "Coins", "Purchase": {"_type_": "IAPPurchase",
         "IAPIdentifier": "CoinPack1", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 1000}]}}}]}})");
    Visit();
    Buy("CoinPack1", SheetAnswer::PayLater);
    service.Run({"store", "release"});
    EXPECT_TRUE(host.RunUntil([this] { return Coins() == 1500; }, 6.0f));
    EXPECT_EQ(Bought("CoinPack1"), 1);
    EXPECT_EQ(Bought("Sale"), 0);
}

TEST_F(ShopVisit, APurchaseCountsThoughItsEntryWasReplacedMeanwhile)
{
    Visit();
    // The open list still shows cards made from the entries replaced here, and Buy presses one of
    // those.
    Offers()->Entries = Shop::ShopConfigMock().Get()->Entries;
    Buy("CoinPack2");
    EXPECT_EQ(Bought("CoinPack2"), 1);
}

TEST_F(ShopVisit, LastsUntilTheRewardOfARunningPurchaseIsShown)
{
    int shown = 0;
    const Subscription success =
        Get<Client::Shop::IShopPurchaseEvents>()->PurchaseSuccess().Subscribe([&](const auto&) { ++shown; });
    Visit(MakeRef<IAPPurchasing::IAPPurchase>());
    host.Run(0.5f);
    BuyButton("CoinPack1").InvokeClick();
    // Dismissed while the payment is running: the visit must last until the answer and the one
    // success event.
    Shown<ShopView>()->dismissButton.InvokeClick();
    AnswerSheet(SheetAnswer::Buy);
    EXPECT_TRUE(host.RunUntil([this] { return visit->IsTerminated(); }, 4.0f));
    EXPECT_EQ(shown, 1);
}

TEST_F(ShopVisit, OtherFeaturesComeFirstAndEntriesThatCannotBeShownAreLeftOut)
{
    struct Gift final : Client::Shop::IShopItemFactory {
        int32_t Order() const override { return 0; }
        Handle<Client::Shop::VisualShopItem> TryCreateShopItem(bool) override
        {
            auto& item = Engine::Scene::Copy(Engine::Resources::Load<Client::Shop::VisualShopItem>("Shop/Coins"));
            item.GetSceneObject().SetName("Gift");
            return item;
        }
    };
    Visit();
    const auto sevenCoins = [](const auto& purchase) {
        purchase->Rewards.Items = {{{"Inventory", "Coin"}, 7}};
        return purchase;
    };
    // Never is sold out by its limit of 0, Odd has an unknown style and Empty has no purchase.
    // Unknown names no product of the store but is listed all the same, and Free can be taken
    // once.
    Offers()->Entries = {{"Never", "Coins", sevenCoins(MakeRef<Purchasing::FreePurchase>()), 0},
        {"Odd", "NoStyle", sevenCoins(MakeRef<Purchasing::FreePurchase>())}, {"Empty", "Coins", nullptr},
        {"Unknown", "Pack1", sevenCoins(MakeRef<IAPPurchasing::IAPPurchase>())},
        {"Free", "Coins", sevenCoins(MakeRef<Purchasing::FreePurchase>()), 1}};
    Get<Client::Shop::IShopItemFactoryRegistry>()->Register(MakeRef<Gift>());
    Get<Shop::IShopViewRefresher>()->RequestRefresh();
    EXPECT_THAT(Listed(), ElementsAre("Gift", "Unknown", "Free"));
    EXPECT_TRUE(Shows("-"));

    host.Run(0.5f);
    BuyButton("Free").InvokeClick();
    host.Run(2.5f);
    EXPECT_EQ(Shown<Client::Quarlow::InventoryShopWidget>()->AmountDisplayed(), 507);
    EXPECT_EQ(Bought("Free"), 1);
}

TEST_F(ShopVisit, AnOfferIsSoldOnlyWhenAllOfItCanBeGivenAndALatePaymentWaitsForABetterOne)
{
    const std::string fine = R"({"id": "Inventory|Coin", "amount": 2000})";
    // Seven faults: no rewards, an id without a domain, an unknown item, no amount, an unlimited
    // coin, a negative amount, and a good reward beside a misspelt one, which spoils the whole
    // offer.
    const std::string faults[] = {"", R"({"id": "Coin", "amount": 2000})",
        R"({"id": "Inventory|Coins", "amount": 2000})", R"({"id": "Inventory|Coin"})",
        R"({"id": "Inventory|Coin_Unlimited", "amount": 5})", R"({"id": "Inventory|Magnet", "amount": -1})",
        fine + R"(, {"id": "Inventory|Magnett", "amount": 2})"};
    std::string entries;
    for (const std::string& rewards : faults)
        entries += Offer("CoinPack2", rewards) + ",";
    const size_t warnings = host.Count(Engine::LogKind::Warning);
    Configure(fmt::format(R"({{"Shop": {{"entries": [{}]}}}})", entries + Offer("CoinPack1", fine)));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), warnings + std::size(faults));
    Visit();
    EXPECT_THAT(Listed(), ElementsAre("CoinPack1"));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), warnings + std::size(faults)) << "Each is named once";

    // Paid while no valid entry sells it. The payment must stay open in the store and not be
    // finished without a grant; with a proper entry the restart then adds 2000 to the 500.
    service.Run({"state", "store", "late", R"({"product": "dk.korvane.quarlow.iap.CoinPack2", "state": "paid"})"});
    host.Run(5.0f);
    EXPECT_THAT(service.Run({"store"}), testing::HasSubstr("paid"));
    Configure(fmt::format(R"({{"Shop": {{"entries": [{}]}}}})", Offer("CoinPack2", fine)));
    host.Run(2.0f); // It is stored by then.
    KillAndStartAgain();
    EXPECT_TRUE(host.RunUntil([this] { return Coins() == 2500; }, 6.0f));
}

TEST_F(ShopVisit, WhereTheShortListWouldBeEmptyOrWholeTheWholeOneIsShownAndNoWayToAnother)
{
    const std::string fine = R"({"id": "Inventory|Coin", "amount": 2000})";
    // CoinPack1 has no rewards and is dropped, so the first short list would be empty; the second
    // names everything that is left. Both lead to the whole list without a More button.
    for (const char* const highlighted : {R"("CoinPack1")", R"("CoinPack2", "CoinPack3")"}) {
        SCOPED_TRACE(highlighted);
        Configure(fmt::format(R"({{"Shop": {{"highlightedEntries": [{}], "entries": [{}, {}, {}]}}}})", highlighted,
            Offer("CoinPack1", ""), Offer("CoinPack2", fine), Offer("CoinPack3", fine)));
        Tap(Shown<MainView>(), "Shop");
        const Handle<ShopView> view = WaitFor<ShopView>();
        EXPECT_THAT(Listed(), ElementsAre("CoinPack2", "CoinPack3"));
        EXPECT_FALSE(view->moreButtonPivot->IsActiveInScene());
        Tap(view, "Close");
        host.Run(1.0f);
    }
}

TEST_F(ShopVisit, AFreeOfferSaysSoAndCanBeTakenJustOnceThoughAConfigurationArrivesMeanwhile)
{
    const std::string offers = R"({"Shop": {"entries": [
        {"Identifier": "Gift", "StyleIdentifier": "Coins", "PurchaseLimit": 1, "Purchase": {
            "_type_": "FreePurchase", "Rewards": {"items": [{"id": "Inventory|Coin", "amount": 7}]}}}, )"
        + Offer("CoinPack1", R"({"id": "Inventory|Coin", "amount": 1000})") + "]}}";
    Configure(offers);
    Visit();
    host.Run(0.5f);
    EXPECT_TRUE(Shows("Free"));
    // The same text arrives again while the old card is on show. Both presses find Gift still
    // listed, yet just one grants: 507, not 514.
    Configure(offers);
    for (int press = 0; press < 2; ++press) {
        BuyButton("Gift").InvokeClick();
        host.Run(2.5f);
    }
    EXPECT_EQ(Coins(), 507);
    EXPECT_THAT(Listed(), ElementsAre("CoinPack1"));
}

TEST_F(ShopVisit, ABundleShowsEightRewardsOnItsCardAndNoCoinWhereThereIsNone)
{
    std::string rewards;
    for (const char* const item : {"Life", "Magnet", "TimeFreeze", "GoalCompass", "TimeIncrease", "Life_Unlimited",
             "Magnet_Unlimited", "TimeFreeze_Unlimited"})
        rewards += fmt::format(R"({}{{"id": "Inventory|{}", "amount": 9000}})", rewards.empty() ? "" : ",", item);
    Configure(fmt::format(R"({{"Shop": {{"entries": [{}]}}}})", Offer("SpecialPack1", rewards, "Pack1")));
    Visit();
    host.Run(2.0f);
    EXPECT_THAT(Client::UI::LayoutFaults(Shown<ShopView>()->ViewObject()), testing::IsEmpty());

    const Engine::SceneObject& item = Shown<ShopView>()->Items().front()->GetSceneObject();
    EXPECT_FALSE(item.Find<Client::Shop::BundleVisualShopItem>()->coinAmountLabel->IsActiveAndEnabled());
    const auto card = item.Find<Engine::UiRect>()->WorldCorners();
    const auto lines = item.FindAllBelow<Client::Shop::BundleVisualShopItemEntry>();
    EXPECT_EQ(std::ranges::count_if(lines, [](const auto& line) { return line->IsActiveAndEnabled(); }), 8);
    for (const auto& line : lines) {
        // Corners 0 and 2 lie opposite, smallest and largest in x and y, so the two checks put the
        // line wholly inside the card.
        const auto corners = line->GetSceneObject().template Find<Engine::UiRect>()->WorldCorners();
        EXPECT_TRUE(corners[0].x > card[0].x && corners[0].y > card[0].y);
        EXPECT_TRUE(corners[2].x < card[2].x && corners[2].y < card[2].y);
    }
}

TEST_F(ShopVisit, LeavesNothingBehindHoweverItEnds)
{
    // The waits catch different stages: 0.1 or 0.4 s of opening, 0.05 or 0.3 s of closing. Rounds
    // 1, 2, 3 and 6 give the four combinations, and later ones repeat them.
    const auto comeAndGo = [this](int round) {
        Visit();
        host.Run(round % 2 == 0 ? 0.4f : 0.1f);
        Shown<ShopView>()->dismissButton.InvokeClick();
        host.Run(round % 3 == 0 ? 0.3f : 0.05f);
        visit.reset();
        host.Step();
        return std::tuple(Engine::HandleTarget::LivingCount(), Subscription::LivingCount(),
            Get<CameraStacking::ICameraStack>()->Layers().size());
    };
    // Things made once and kept may appear in the first rounds, so the counts after the third are
    // the measure for the rest.
    comeAndGo(1);
    comeAndGo(2);
    const auto afterThird = comeAndGo(3);
    const size_t routines = Fibers::Routine::LivingCount();
    for (int round = 4; round <= 100; ++round)
        ASSERT_EQ(comeAndGo(round), afterThird) << round;
    // Those of other systems come and go meanwhile.
    EXPECT_TRUE(host.RunUntil([routines] { return Fibers::Routine::LivingCount() <= routines; }, 2.0f));
}

TEST_F(ShopVisit, TwoFingersOpenOneShop)
{
    for (int round = 0; round < 2; ++round) {
        const Handle<MainView> main = Shown<MainView>();
        // Both ways in are used before the next step, so the second request meets a shop that is
        // still opening. The second round shows that a closed shop can be opened again.
        main->ViewObject().FindBelow<Client::ShopButton>()->button->Click();
        Shown<Client::Quarlow::InventoryShopWidget>()->OnButtonClicked();
        host.Run(0.5f);
        ASSERT_EQ(Engine::Scene::FindAll<ShopView>().size(), 1u);
        Tap(Shown<ShopView>(), "Close");
        host.Run(1.0f);
        EXPECT_FALSE(Shown<ShopView>());
    }
}

TEST_F(ShopVisit, InALevelTheClockWaitsAndWhatWasBoughtPaysForTheContinue)
{
    Inventory()->Add("Life", 1, "Test");
    Tap(Shown<MainView>(), "Play");
    auto& level = WaitForLevel();
    Nudge();
    level.Time().Clear();
    Tap("Buy");
    const float timeLeft = level.Time().TimeLeftInSeconds();
    Tap(WaitFor<ShopView>(), "Buy");
    host.Run(5.0f);
    EXPECT_EQ(level.Time().TimeLeftInSeconds(), timeLeft);
    AnswerSheet(SheetAnswer::Buy);

    ASSERT_TRUE(host.RunUntil([&] { return level.Time().TimeLeftInSeconds() > 0.0f; }, 5.0f));
    EXPECT_EQ(Coins(), 500 + 1200 - 900);
    EXPECT_FALSE(Shown<ShopView>());
    // The same object: the level went on and was not started anew.
    EXPECT_EQ(&WaitForLevel(), &level);
}

TEST_F(ShopVisit, AnOverriderShowsAndClosesTheViewsInThePresentersPlace)
{
    struct Frame final : Shop::IShopViewPresentation {
        using View = Handle<ViewFramework::IView>;

        Fibers::Routine ShowView(View) override
        {
            calls.emplace_back("show");
            co_return;
        }
        Fibers::Routine CloseAndDestroyView(View view, bool animate) override
        {
            calls.emplace_back(animate ? "close animated" : "close");
            Engine::Scene::Destroy(view->ViewObject());
            co_return;
        }
        void DiscardView(View view) override
        {
            calls.emplace_back("discard");
            Engine::Scene::Destroy(view->ViewObject());
        }

        std::vector<std::string> calls;
    };
    const auto frame = MakeRef<Frame>();
    Get<Client::Shop::IShopViewPresentationOverrider>()->SetOverrider(frame);
    const size_t layers = Get<CameraStacking::ICameraStack>()->Layers().size();
    Visit(MakeRef<IAPPurchasing::IAPPurchase>());
    EXPECT_EQ(Get<CameraStacking::ICameraStack>()->Layers().size(), layers);
    // The overrider puts the view on no camera layer, so the press is raised directly instead of
    // tapped.
    Engine::Scene::FindAll<ShopView>().at(0)->BuyPressed().Raise(Offers()->Entries.front().GetPurchase());
    AnswerSheet(SheetAnswer::Buy);
    EXPECT_TRUE(host.RunUntil([this] { return visit->IsTerminated(); }, 4.0f));

    Visit();
    // A visit ended from outside cannot wait for an animation, so its view goes to DiscardView,
    // which is no routine, and not to CloseAndDestroyView.
    visit.reset();
    EXPECT_THAT(frame->calls, ElementsAre("show", "close animated", "show", "discard"));
}

TEST_F(ShopVisit, AContentWidgetIsGivenAllEntriesAlsoThoseThatAreSoldOut)
{
    Offers()->Entries.back().SetPurchaseLimit(0);
    Engine::SceneObject& object = Engine::Scene::Create("Shelf");
    // Inactive until both components are there, so that they come alive together. Shelf appends,
    // so a second Refresh would show as doubled ids.
    object.SetActive(false);
    const Shelf& shelf = object.AddComponent<Shelf>();
    object.AddComponent<ComponentLifecycle::LifecycleBroadcaster>();
    object.SetActive(true);
    host.Step();
    EXPECT_THAT(shelf.ids, ElementsAre("CoinPack1", "CoinPack2", "CoinPack3", "SpecialPack1", "SpecialPack2"));
}

TEST(ShopAtTheStart, OpensThoughItsUpdateOfTheProductsMeetsThatOfTheBoot)
{
    for (int frames = 0; frames < 4; ++frames) {
        // The flag is static and is needed during the start. It is put back at once, or later
        // tests would get the development store too.
        InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(true);
        ShopVisitor game;
        game.StartAtLevel(4);
        InAppPurchase::InAppPurchaseSystemBuilder::SetUsesDevelopmentStore(false);
        for (int frame = 0; frame < frames; ++frame)
            game.host.Step();
        game.Visit();
        game.host.Run(1.5f);
        EXPECT_TRUE(game.Shown<ShopView>()) << "Opened after " << frames << " frames";
    }
}

TEST(ShopWithAMuteStore, ShowsItsErrorWithinSeventeenSeconds)
{
    const TestService service;
    service.Order("/store mute");
    ShopVisitor game;
    game.Arrive();
    game.Tap(game.Shown<MainView>(), "Shop");
    // 56 steps of 0.25 s make 14 s, after which the spinner is still up; 3 s more for the error
    // give the 17 s of the name.
    for (int step = 0; step < 14 * 4; ++step)
        game.host.Step(0.25f);
    EXPECT_TRUE(game.Shown<ShopSpinnerView>());
    game.Tap(game.WaitFor<ShopErrorView>(3.0f), "Ok");
    game.host.Run(0.5f);
    EXPECT_FALSE(game.Shown<ShopErrorView>() || game.Shown<ShopSpinnerView>() || game.Shown<ShopView>());
}

TEST_F(ShopWithoutStore, ShowsItsSpinnerThenItsErrorAndReturnsToWhereThePlayerWas)
{
    Tap(Shown<MainView>(), "Coins");
    WaitFor<ShopSpinnerView>(0.2f);
    Tap(WaitFor<ShopErrorView>(2.0f), "Ok");
    host.Run(0.5f);
    EXPECT_FALSE(Shown<ShopErrorView>() || Shown<ShopSpinnerView>() || Shown<ShopView>());
    EXPECT_TRUE(Shown<MainView>());

    // An early and a late end, so that neither a spinner nor an error view outlives the visit it
    // belongs to.
    for (const float seconds : {0.5f, 2.0f}) {
        Visit();
        host.Run(seconds);
        visit.reset();
        host.Run(0.5f);
        EXPECT_FALSE(Shown<ShopErrorView>() || Shown<ShopSpinnerView>()) << "Ended after " << seconds << " s";
    }
}
