/*
 * Plays the game against a local test service and checks when fetched data takes effect. The
 * fixture publishes prices for one booster, lets synchronization passes go by and reads the price
 * back, so the price tells which configuration the game holds. Around this the tests restart the
 * game, stop the service, spoil its answers and cut level sessions short. The last test builds a
 * second trigger of its own to measure how passes are spaced.
 */
#include "economy/inventory/IInventory.h"
#include "engine/net/Network.h"
#include "fibers/Fiber.h"
#include "level/boosters/IBooster.h"
#include "level/boosters/IBoosters.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/session/ILevelSessionRunner.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/screens/Screens.h"
#include "services/cloud/IRequestFactory.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/sync/ClientCloudSynchronizableSystem.h"
#include "tests/support/PackageLog.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::CloudSynchronization;
using Client::CloudSynchronization::ICloudSynchronizationController;
using Fibers::Fiber;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

const std::string Configuration = "/game/v4/configuration/get";

/// Notes when it is asked, and always has news.
struct BundleList final : ManualAssetBundles::IAvailableAssetBundleHandler, CloudSynchronizable<int> {
    using CloudSynchronizable::OnNewData;
    using CloudSynchronizable::Synchronize;

    // The trigger under test has no business with the bundles themselves, so touching them fails
    // loudly instead of returning something made up.
    Event<const BundlesByName&>& AvailableAssetBundlesUpdated() override { throw std::logic_error("Not asked for"); }
    const BundlesByName& AvailableAssetBundles() const override { throw std::logic_error("Not asked for"); }
    AuthenticationMode GetAuthenticationMode() const override { return AuthenticationMode::Device; }
    Fibers::Routine Synchronize(Ref<Result> result) override
    {
        // A fresh value on each call, so that the result is never null and OnNewData has something
        // to be called with.
        result->value = MakeRef<int>();
        co_return;
    }
    // The real clock, as for the passes in the last test, so that both series can be measured
    // alike.
    void OnNewData(const Ref<int>&) override { times.push_back(Engine::Clock::RealTime()); }

    std::vector<double> times;
};

class ConnectedGame : public testing::Test {
protected:
    void PublishPriceOfMagnet(int price) const
    {
        // Doubled braces are literal ones for fmt; the single pair {} takes the price.
        const std::string tuning =
            fmt::format(R"({{"Boosters": {{"br": [{{"id": "Magnet", "ual": 4, "pp": {}, "pa": 3}}]}}}})", price);
        service.Run({"publish", "configuration", service.File(tuning)});
    }
    int PriceOfMagnet() const { return game.Get<Quarlow::IBoosters>()->GetBooster("Magnet").Cost(); }
    void RequestPass() const { game.Get<ICloudSynchronizationController>()->RequestSynchronize(); }
    /// The least time between two passes, and a little for the exchange.
    void WaitForPass()
    {
        game.host.Step(5.0f);
        game.host.Run(0.3f);
    }
    /// As the main screen does, but on a fiber of the test's own.
    static Fibers::Routine Session(
        Ref<LevelSessionRunner::ILevelSessionRunner> runner, Ref<LevelAbstractions::ILevelProxy> level)
    {
        // The parameters are taken by value and so live in the coroutine's frame, which keeps the
        // runner and the level alive until the session is over.
        co_yield runner->Run(level, MakeRef<Fibers::EnumeratorResult<LevelSessionRunner::LevelSessionResult>>());
    }
    // Not a coroutine itself: the runner and the next level are looked up at the call, before the
    // returned routine is first stepped.
    Fibers::Routine Session() const
    {
        return Session(game.Get<LevelSessionRunner::ILevelSessionRunnerFactory>()->Create(),
            game.Get<Client::Quarlow::INextLevelProxyGetter>()->Get());
    }

    // Declared before the game, so it is up when the game is built and goes away after it.
    TestService service;
    PlayedGame game;
};

} // namespace

TEST_F(ConnectedGame, RegistersOnceAndKeepsAPublishedPriceAlsoWithoutAService)
{
    game.Open();
    game.host.Run(0.5f);
    EXPECT_THAT(service.Log("/devices"), ElementsAre(EndsWith("-> 0")));
    EXPECT_THAT(service.Log(Configuration), ElementsAre(EndsWith("-> 1")));

    PublishPriceOfMagnet(50);
    game.Play();
    // The price was published before the level began, yet it isn't in force here; it arrives with
    // a pass back at the main screen.
    EXPECT_NE(PriceOfMagnet(), 50);
    game.QuitLevel();
    game.WaitForView(View::Main);
    WaitForPass();
    EXPECT_EQ(PriceOfMagnet(), 50);

    game.Quit();
    game.Open();
    game.host.Run(0.5f);
    EXPECT_THAT(service.Log("/devices"), SizeIs(1));
    // The log ends in 0 for the request that brought the new price and in 1 for the two that had
    // nothing new, before the publishing and after the restart.
    EXPECT_THAT(service.Log(Configuration), ElementsAre(EndsWith("-> 1"), EndsWith("-> 0"), EndsWith("-> 1")));

    service.Kill();
    game.Quit();
    game.Open();
    // Read right after opening with the service gone, so the price can only come from what the
    // game has stored.
    EXPECT_EQ(PriceOfMagnet(), 50);
}

TEST_F(ConnectedGame, KeepsItsConfigurationWhateverGoesWrong)
{
    PublishPriceOfMagnet(50);
    game.Open();
    game.host.Run(0.5f);
    // A newer price is waiting all the while, so a pass that got through would show as 70.
    PublishPriceOfMagnet(70);
    // An empty entry gives the service no new order; the pass is requested all the same.
    for (const char* order : {"rubbish", "", "", "", "", "", "", "status 500", "code -9", "code 0", "mute"}) {
        if (*order)
            service.Order(Configuration + " " + order);
        RequestPass();
        WaitForPass();
        EXPECT_EQ(PriceOfMagnet(), 50) << service.Log().back();
    }
    // One request at the start and one for each of the 11 entries: a failure neither stops later
    // passes nor causes extra requests.
    EXPECT_THAT(service.Log(Configuration), SizeIs(12));
    game.Quit(); // with a request in flight
}

TEST_F(ConnectedGame, ALevelHoldsThePassButNotTheQueueAlsoWhenItsSessionIsTerminated)
{
    game.Open({}, 4); // At a pre-game view the pass would still go on.
    int price = 50;
    for (const bool isTerminated : {true, false}) {
        SCOPED_TRACE(isTerminated);
        WaitForPass();
        WaitForPass();
        // Each round publishes a price of its own, 51 and then 52, so the price of the first round
        // can't pass for that of the second.
        PublishPriceOfMagnet(++price);
        RequestPass();
        game.host.Step(); // It begins beside the other background tasks.
        Fiber session(Session());
        game.WaitUntilPlayable();

        // An unrelated request sent in mid-level must be answered, which shows that the held pass
        // doesn't block the queue.
        const auto other = game.Get<KorvaneCloud::Api::IRequestFactory>()->CreateLeaveTeamRequest(
            MakeRef<KorvaneCloud::Api::NullParameters>(), KorvaneRequest::RequestPriority::Default);
        const Fiber sending(other->Execute());
        game.host.Run(0.3f);
        EXPECT_TRUE(other->GetResponse()->WasSuccessful());
        // The new configuration has already been delivered, but the price is still the old one: it
        // is the applying that waits for the level to end.
        EXPECT_THAT(service.Log(Configuration).back(), EndsWith("-> 0"));
        EXPECT_NE(PriceOfMagnet(), price);

        if (isTerminated)
            session.Terminate();
        else
            game.QuitLevel();
        game.Until([&] { return PriceOfMagnet() == price; }, "the new price");
    }
}

TEST_F(ConnectedGame, ATerminatedSessionTearsItsLevelDownAndEndsOnce)
{
    game.Open();
    int ends = 0;
    // The subscription has to be kept in a variable for as long as the events are counted.
    const Subscription ended =
        game.Get<LevelAbstractions::ILevelSessionEvents>()->SessionEnded().Subscribe([&ends](const auto&) { ++ends; });
    int sessions = 0;
    // Behind the cover, while the level is built, while it is played, and at its result.
    for (const float seconds : {0.0f, 0.5f, 1.0f, 1.5f, 2.0f, 3.0f, -1.0f}) {
        SCOPED_TRACE(seconds);
        game.Inventory()->Add("Life", 1, "Test");
        Fiber session(Session());
        game.host.Run(seconds);
        // Two entries are markers as well as times: 3.0 goes on to a playable level and taps a
        // booster, and a negative one plays until the completed view. Comparing floats with ==
        // works because both sides are the same literal.
        if (seconds == 3.0f) {
            game.WaitUntilPlayable();
            game.TapHud("Magnet");
        } else if (seconds < 0.0f) {
            game.WaitUntilPlayable();
            game.SteerUntil(Engine::Key::Up, View::Completed);
        }
        session.Terminate();
        game.host.Run(0.5f);

        // The count must equal the number of sessions so far, so an event raised twice or left out
        // fails in the round where it happens.
        EXPECT_EQ(ends, ++sessions);
        EXPECT_THAT(Engine::Scene::FindAll<Quarlow::IWorld>(), IsEmpty());
        EXPECT_THAT(Engine::Scene::FindAll<Client::Quarlow::IMainLevelsGameView>(), IsEmpty());
        EXPECT_FALSE(BootedGame::Shown<Quarlow::Element>());
    }
    // Left running on purpose: the fiber is a local, so it is destroyed in mid-level while the
    // fixture's game still exists.
    const Fiber unfinished(Session());
    game.WaitUntilPlayable();
}

TEST_F(ConnectedGame, PassesAndBundleListsComeWithTheMainScreenFiveSecondsApart)
{
    game.Open();
    const Ref<ScreenManagement::IScreen> mainScreen = game.Get<ScreenManagement::Screens>()->Current();
    WaitForPass();

    // A second trigger, whose screens and bundle list are the test's.
    const auto screens = MakeRef<ScreenManagement::Screens>();
    const auto bundles = MakeRef<BundleList>();
    // Shares the game's synchronizer but listens to the test's own screens, so the raises below
    // reach this trigger and not the game's own.
    const Client::CloudSynchronization::ClientCloudSynchronizableSystem trigger(game.Get<ICloudSynchronizer>(),
        game.Get<ICloudSynchronizableDataDistributor>(), game.Get<DeviceSynchronization::IDeviceRegistrator>(),
        game.Get<SystemContentLoader::IBackgroundTaskRunner>(), screens, bundles,
        game.Get<ApplicationLifeCycle::IApplicationLifeCycleEvents>());
    std::vector<double> passes;
    const Subscription completed = trigger.cloudSynchronizationController->OnSynchronizeCompleted().Subscribe(
        [&passes] { passes.push_back(Engine::Clock::RealTime()); });
    const PackageLog log;
    Engine::Network::SetReachability(Engine::Reachability::None);

    screens->Changing().Raise({mainScreen, nullptr});
    for (int second = 0; second < 4; ++second) {
        screens->Changing().Raise({nullptr, mainScreen});
        game.host.Run(1.0f);
    }
    game.host.Run(7.0f);
    // The loop raises the main screen four times, a second apart. One pass comes at the start and
    // one 5 seconds later, and the whole run of 4 + 7 = 11 seconds is long enough for a third at
    // 10 seconds to show up if the raises were queued one by one.
    ASSERT_THAT(passes, SizeIs(2));
    ASSERT_THAT(bundles->times, SizeIs(2));
    EXPECT_NEAR(passes[1] - passes[0], 5.0, 0.05);
    EXPECT_NEAR(bundles->times[1] - bundles->times[0], 5.0, 0.05);
    EXPECT_THAT(log.Lines("ExternalAccountsSynchronization: Synchronization aborted, already in progress"), SizeIs(2));
}
