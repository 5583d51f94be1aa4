/*
 * Checks a streak of won levels that raises a tier, shows it as a bar on the main view and puts
 * gifts near the hole when the next level begins. The fixture reads the streak from the game's
 * services, and the bar's text, width and picture from the scene, so a test can set a tier
 * directly or earn it by playing. A higher tier isn't seen at once: the widget runs up from the
 * tier it showed last, and tests step the host until it arrives.
 */
#include "economy/inventory/IInventory.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"
#include "fibers/Fiber.h"
#include "level/boosters/BoosterObjectPlacement.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"
#include "level/progression/LevelProgression.h"
#include "level/records/MapData.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "meta/features/winstreak/WinStreakLevelStartViewController.h"
#include "meta/features/winstreak/WinStreakPersistableState.h"
#include "meta/features/winstreak/WinStreakWidget.h"
#include "meta/features/winstreak/WinStreakWidgetHandler.h"
#include "meta/features/winstreak/internal/WinStreakLevelConsequence.h"
#include "presentation/preview/LayoutFaults.h"
#include "presentation/tutorials/content/TutorialOverlayView.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/RunCommand.h"

#include <cmath>
#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace Client::WinStreak;
using Engine::Ref;
using testing::ElementsAre;

namespace {

constexpr const char* Clock = "ObjectTimerIncreaser";
constexpr const char* Star = "ObjectScoreIncreaser";

/// With the shipped tiers, at a level where the streak is open.
class WinStreakGame : public testing::Test, public PlayedGame {
protected:
    Ref<IWinStreak> Streak() const { return Get<IWinStreak>(); }
    Ref<WinStreakPersistableState> Stored() const
    {
        return Get<Korvane::IUserSettings>()->GetSettings<WinStreakPersistableState>();
    }
    /// Starts again with this module, and with this tier stored.
    void Reopen(std::string_view module, int tier = 0)
    {
        // Module and tier are both in place, and the settings saved, before the game quits, so
        // that the next start finds them. Double braces are how the format string writes single
        // ones.
        Configure(fmt::format(R"({{"WinStreakConfig": {}}})", module));
        Stored()->CurrentTier = tier;
        Get<Korvane::IUserSettings>()->SaveLocalSettings();
        Quit();
        Open();
    }

    void Win()
    {
        Play();
        WinLevel();
        WaitForView(View::Main);
    }
    /// How many clocks and stars lie in the level.
    std::vector<size_t> Gifts() const { return {Things(Clock).size(), Things(Star).size()}; }

    // Dereferences what is shown, so the widget has to be on screen; the helpers below share this
    // condition.
    static WinStreakWidget& Widget() { return *Shown<WinStreakWidget>(); }
    static std::string Count() { return Widget().label->Text(); }
    static float Filled()
    {
        // Width of the bar over that of its parent, so tier 2 of 3 gives about 0.667.
        return Widget().bar->Size().x / Widget().bar->GetSceneObject().Parent()->Find<Engine::UiRect>()->Size().x;
    }
    static std::string Picture()
    {
        std::string names;
        // The names of the active pictures run together, so a comparison with "Tier2" also fails
        // when a second one is left on.
        for (const auto& visual : Widget().tierVisuals)
            names += visual->IsActiveInScene() ? visual->Name() : "";
        return names;
    }
};

// Records what it is told on initialisation; a list that is still empty means that Initialize was
// not called.
struct SideWidget final : Engine::Component, IWinStreakWidget {
    void Initialize(const Ref<IWinStreak>& winStreak, const Ref<IWinStreakAvailability>& availability) override
    {
        told = {winStreak->MaxTier(), availability->GetUnlockLevelHumanReadable()};
    }
    std::vector<int> told;
};

} // namespace

TEST_F(WinStreakGame, TwoWinsInARowMoveTheBarAndTheNextLevelBeginsWithThatTiersItems)
{
    Open();
    EXPECT_EQ(Count(), "0/3");
    Win();
    Win();
    // The main view is back after the second win, but the widget still stands at the tier it last
    // showed and starts from there.
    EXPECT_EQ(Count(), "1/3");
    EXPECT_NEAR(Filled(), 1.0f / 3.0f, 0.001f);
    // One half lies midway between one third and two thirds, so the sync event below meets the bar
    // in motion. It must not make the count jump to its end.
    Until([] { return Filled() > 0.5f; }, "the bar to move");
    Get<Korvane::IUserSettings>()->SettingsSynced().Raise(); // The cloud knows nothing new.
    EXPECT_EQ(Count(), "1/3");
    host.Run(2.0f);
    EXPECT_EQ(Count(), "2/3");
    EXPECT_NEAR(Filled(), 2.0f / 3.0f, 0.001f);
    EXPECT_EQ(Picture(), "Tier2");
    // The picture of tier 2 has its own size again, so its pulse is over.
    EXPECT_EQ(Widget().tierVisuals[2]->GetTransform().LocalScale().x, 1.0f);

    Quit();
    Open();
    EXPECT_EQ(Count(), "2/3") << "What was seen isn't played again";
    Play();
    ASSERT_THAT(Gifts(), ElementsAre(1, 1));
    EXPECT_NEAR(Distance(Things(Clock).front()->Position(), HolePosition()), 2.0f, 0.5f);
    EXPECT_EQ(Streak()->StreakLength(), 2);
}

TEST_F(WinStreakGame, ALossShowsWhatIsAtStakeAndEndsTheStreakAsAQuitDoes)
{
    Open();
    Streak()->SetTier(2);
    Streak()->SetStreakLength(7);
    Play();
    Level().Time().Clear();
    // The first Exit shows what would be lost; the second one, below, accepts it.
    Choose(View::Continue, "Exit");
    const auto loss = Shown<WinStreakConsequenceUI>();
    ASSERT_TRUE(loss);
    EXPECT_EQ(loss->icon->GetSprite(), loss->tieredIcons[2]);
    Choose(View::Continue, "Exit");
    Choose(View::Failed, "Exit");
    WaitForView(View::Main);
    EXPECT_EQ(Count(), "0/3");
    EXPECT_EQ(Filled(), 0.0f);
    EXPECT_EQ(Streak()->StreakLength(), 0);
    // The current tier has fallen to 0, while LastTier keeps the one that was lost.
    EXPECT_EQ(Streak()->LastTier(), 2);

    // Quitting from the pause view is the other way to lose a streak: it warns too, and clears the
    // tier. Tier 3 gives two clocks and two stars.
    Streak()->SetTier(3);
    Play();
    EXPECT_THAT(Gifts(), ElementsAre(2, 2));
    TapHud("Pause");
    WaitForView(View::Paused);
    EXPECT_TRUE(Shown<WinStreakConsequenceUI>());
    Choose(View::Paused, "Quit");
    WaitForView(View::Main);
    EXPECT_EQ(Streak()->CurrentTier(), 0);
}

TEST_F(WinStreakGame, ABonusLevelChangesNothing)
{
    Open({.isBonus = true});
    Streak()->SetTier(1);
    Play();
    EXPECT_THAT(Gifts(), ElementsAre(0, 0));
    // Running out of time ends a bonus level in a celebration, and this end must count neither as
    // a win nor as a loss: tier and length stay as they were.
    Level().Time().Clear();
    SkipCelebration();
    EXPECT_EQ(Streak()->CurrentTier(), 1);
    EXPECT_EQ(Streak()->StreakLength(), 0);
}

TEST_F(WinStreakGame, WhileLockedOnlyTheLengthCountsAndTheLockNamesItsLevel)
{
    Open({}, 11);
    EXPECT_TRUE(Shows("Unlocks at level 12"));
    EXPECT_FALSE(Widget().label->IsActiveAndEnabled());
    EXPECT_EQ(Filled(), 0.0f);
    EXPECT_TRUE(Get<IWinStreakAvailability>()->WillActivateAtNextLevel());

    Win();
    // The length counts a win in a level begun while the feature was locked, but the tier does
    // not, so the bar opens at 0/3.
    EXPECT_EQ(Streak()->StreakLength(), 1);
    EXPECT_TRUE(Streak()->JustUnlocked());
    EXPECT_EQ(Count(), "0/3");
    EXPECT_FALSE(Widget().lockedPivot->IsActive());
}

TEST_F(WinStreakGame, TheLocksPatternIsTranslatedBeforeItIsFilledIn)
{
    StartAtLevel(4);
    RunCommand("SetLanguage", {"DE"});
    WaitForView(View::Main);
    EXPECT_TRUE(Shows("Ab Level 12"));
}

TEST_F(WinStreakGame, ItsTutorialComesOnceOnTheFirstMainScreenWithAnOpenBar)
{
    constexpr const char* lesson = "Win levels in a row to start with gifts!";
    startsViewTutorials = true;
    Open({}, 4);
    Configure(R"({"WinStreakConfig": {"Enabled": true, "UnlocksAtMainProgression ": 4}})");
    host.Run(1.0f);
    // The lesson is held back at level 4 and comes after the win, when the player is at level 5.
    EXPECT_FALSE(Shows(lesson));
    Win();
    host.Run(2.0f);
    ASSERT_TRUE(Shows(lesson));
    EXPECT_THAT(Client::UI::LayoutFaults(Shown<Client::TutorialOverlayView>()->ViewObject()), testing::IsEmpty());
    TapAnywhere();
    host.Run(1.0f);
    EXPECT_FALSE(Shows(lesson));

    Quit();
    // A new start must still know that the lesson has been seen.
    Open({}, 5);
    host.Run(2.0f);
    EXPECT_FALSE(Shows(lesson));
}

TEST_F(WinStreakGame, ADownloadSwitchesItsBarAtOnceAndBringsTheLessonThatPointsAtIt)
{
    constexpr const char* lesson = "Win levels in a row to start with gifts!";
    constexpr const char* on = R"({"WinStreakConfig": {"Enabled": true, "UnlocksAtMainProgression ": 4}})";
    constexpr const char* off = R"({"WinStreakConfig": {"Enabled": false}})";
    startsViewTutorials = true;
    Open({}, 7);
    // No step is made between a download and its checks, so the bar has to follow before Configure
    // returns. The last state is off, so the lesson must not come for the moment in which it was
    // on.
    for (const bool isOn : {false, true, false}) {
        Configure(isOn ? on : off);
        EXPECT_EQ(Widget().pivot->IsActive(), isOn);
        EXPECT_EQ(Widget().label->IsActiveAndEnabled(), isOn);
    }
    host.Run(1.0f);
    EXPECT_FALSE(Shows(lesson));

    Choose(View::Main, "Settings");
    WaitForView(View::Settings);
    // Switched on beneath the settings view: the bar is covered, so the lesson has to wait until
    // that view is closed.
    Configure(on);
    EXPECT_FALSE(Shows(lesson));
    Choose(View::Settings, "Close");
    Until([] { return Shows(lesson); }, "the lesson");
    EXPECT_TRUE(Widget().pivot->IsActive());
}

TEST_F(WinStreakGame, TheTierStopsAtTheTopAndALowerOneThanWasShownComesWithoutAnimation)
{
    Open();
    // Five increments against three tiers: the current tier stops at 3, and LastTier is 3 as well
    // by then.
    for (int win = 0; win < 5; ++win)
        Streak()->TierIncrement();
    EXPECT_EQ(Streak()->CurrentTier(), 3);
    EXPECT_EQ(Streak()->LastTier(), 3);
    // The widget now has three tiers to catch up on. The list collects each change of its text, so
    // it has to pass through every tier in turn instead of jumping to 3/3.
    Widget().Initialize(Streak());
    std::vector<std::string> counts = {Count()};
    for (int frame = 0; frame < 400; ++frame, host.Step()) {
        if (counts.back() != Count())
            counts.push_back(Count());
    }
    EXPECT_THAT(counts, ElementsAre("0/3", "1/3", "2/3", "3/3"));

    Streak()->SetTier(1);
    // Going down isn't animated: text, width and picture must be right before another step is
    // made.
    Widget().Initialize(Streak());
    EXPECT_EQ(Count(), "1/3");
    EXPECT_NEAR(Filled(), 1.0f / 3.0f, 0.001f);
    EXPECT_EQ(Picture(), "Tier1");
    EXPECT_EQ(WinStreakWidget::LastShownTier(), 1);
}

TEST_F(WinStreakGame, BegunAnewInTheMidstOfAPulseThePictureHasItsSizeBack)
{
    Open();
    Streak()->TierIncrement();
    Widget().Initialize(Streak());
    const Engine::Transform& picture = Widget().tierVisuals[1]->GetTransform();
    // Waits until the picture is scaled and then begins anew without a step, so Initialize itself
    // has to restore the size; the pulse has no time to run out.
    Until([&] { return picture.LocalScale().x != 1.0f; }, "the pulse");
    Widget().Initialize(Streak());
    EXPECT_EQ(picture.LocalScale().x, 1.0f);
}

TEST_F(WinStreakGame, SwitchedOffItRestsAndOnAgainItHasTheTiersOfTheDownload)
{
    const auto configureTiers = [this](int count) {
        std::vector<std::string> tiers;
        // Tier n gives n clocks, so the number of clocks in a level tells which tier was used.
        for (int tier = 1; tier <= count; ++tier)
            tiers.push_back(fmt::format(R"({{"Boosters": [{{"Item": "{}", "Amount": {}}}]}})", Clock, tier));
        Configure(fmt::format(R"({{"WinStreakConfig": {{"Enabled": true, "Tiers": [{}]}}}})", fmt::join(tiers, ",")));
    };
    Open();
    Reopen(R"({"Enabled": false})", 3);
    Play();
    EXPECT_THAT(Gifts(), ElementsAre(0, 0));
    // A loss while the feature is off leaves the tier alone: it is still 3 when the four tiers
    // arrive below.
    Level().Time().Clear();
    Choose(View::Continue, "Exit");
    Choose(View::Failed, "Exit");
    WaitForView(View::Main);
    EXPECT_FALSE(Widget().pivot->IsActive());

    configureTiers(4);
    host.Run(6.0f);
    EXPECT_EQ(Count(), "3/4");
    // Tier 3 now lies above the last of two tiers. The bar shows 2/2 at once, and the level gets
    // the two clocks of tier 2.
    configureTiers(2);
    EXPECT_EQ(Count(), "2/2");
    Play();
    EXPECT_THAT(Gifts(), ElementsAre(2, 0)) << "Whoever stands above the last tier gets its gifts";
}

TEST_F(WinStreakGame, AnOddModuleOrTierStillLetsALevelBeWon)
{
    // Stored tiers outside the list are drawn into it: -9 shows as 0/1 and brings no gifts,
    // 2147483647 shows as 1/1 with the gifts of the single tier. In the last module the unknown
    // item, the magnet and the negative amount place nothing, and the clock after them still
    // arrives.
    const struct {
        const char* module;
        int tier;
        const char* count; // empty: no bar, or a locked one
        size_t clocks;
    } cases[] = {
        {"{}", 2, "", 0},
        {R"({"Enabled": true, "Tiers": null})", 2, "0/0", 0},
        {R"({"Enabled": true, "UnlocksAtMainProgression ": 2147483647, "Tiers": [{}]})", 1, "", 0},
        {R"({"Enabled": true, "UnlocksAtMainProgression ": -2147483648, "Tiers": [{}]})", -9, "0/1", 0},
        {R"({"Enabled": true, "Tiers": [{"Boosters": [{"Item": "ObjectTimerIncreaser", "Amount": 1}]}]})", 2147483647,
            "1/1", 1},
        {R"({"Enabled": true, "Tiers": [{"Boosters": [{"Item": "Dragon", "Amount": 1}, {"Item": "Magnet", "Amount": 1},
            {"Item": "ObjectScoreIncreaser", "Amount": -4}, {"Item": "ObjectTimerIncreaser", "Amount": 1}]}]})",
            1, "1/1", 1},
    };
    Open();
    for (const auto& [module, tier, count, clocks] : cases) {
        SCOPED_TRACE(module);
        Reopen(module, tier);
        // Gives the bar time to reach its tier before the count is read.
        host.Run(2.5f);
        EXPECT_EQ(Widget().label->IsActiveAndEnabled() ? Count() : "", count);
        Play();
        EXPECT_THAT(Gifts(), ElementsAre(clocks, 0));
        EXPECT_TRUE(Things("Magnet").empty());
        WinLevel();
    }
}

TEST_F(WinStreakGame, ATierPlacesAtMostAHundredItems)
{
    Open();
    // The two amounts add up to 4,000,000,000, more than a signed 32-bit integer holds, and the
    // limit of a hundred applies to the tier as a whole, not to each entry.
    Reopen(R"({"Enabled": true, "Tiers": [{"Boosters": [{"Item": "ObjectTimerIncreaser", "Amount": 2000000000},
        {"Item": "ObjectTimerIncreaser", "Amount": 2000000000}]}]})",
        1);
    // After Play the gifts already lie in the level, as other tests rely on. Here the start is
    // made by hand, so that counting begins while the cover is up and the gifts are still to come.
    Choose(View::Main, "Play");
    Choose(View::PreGame, "Start");
    Until([] { return Find(View::Cover) && Shown<KorvaneModules::Quarlow::Element>(); }, "the level");
    int placed = 0;
    const Engine::Subscription added =
        Level().World().Elements().ElementAdded().Subscribe([&](auto& element) { placed += element.Id() == Clock; });
    ASSERT_TRUE(host.RunUntil([this] { return IsPlayable(); }, 30.0f));
    EXPECT_EQ(placed, 100);
}

TEST_F(WinStreakGame, ARefillLeadsToOneBelowTheTopAndOnlyFromNothing)
{
    Open();
    const Ref<IWinStreakRefill> refill = Get<IWinStreakRefill>();
    // One below the top of three tiers is 2, for 500 of the 2000 coins. The second attempt is
    // refused because the tier is no longer 0, and it takes nothing.
    EXPECT_EQ(refill->TryRefill(), WinSreakRefillResult::Succeeded);
    EXPECT_EQ(Streak()->CurrentTier(), 2);
    EXPECT_EQ(refill->TryRefill(), WinSreakRefillResult::AlreadyProgressed);
    EXPECT_EQ(Coins(), 1500);

    Streak()->Reset();
    // The price is one coin more than the 1500 left.
    Configure(R"({"WinStreakConfig": {"Enabled": true, "Refill": 1501}})");
    EXPECT_EQ(refill->TryRefill(), WinSreakRefillResult::LackOfFunds);
    Configure(R"({"WinStreakConfig": {"Enabled": false, "Refill": 1500}})");
    EXPECT_EQ(refill->TryRefill(), WinSreakRefillResult::Succeeded);
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(Streak()->CurrentTier(), 0);
}

TEST_F(WinStreakGame, TheBannerStaysForTwoSecondsOrGoesWithItsRoutine)
{
    Open();
    const auto banner = Get<KorvaneModules::ViewControllers::IViewControllerFactory>()
                            ->CreateViewController<WinStreakLevelStartViewController>();
    host.AllowErrors("Wait");
    Fibers::Fiber fiber(banner->ShowUntilResolved());
    // 1.9 seconds here and 2.1 in all after the next run lie on either side of the two seconds.
    host.Run(1.9f);
    EXPECT_TRUE(Shown<WinStreakLevelStartView>());
    host.Run(0.2f);
    EXPECT_FALSE(Shown<WinStreakLevelStartView>());

    // Terminated before a step is made: the view must go with the fiber and not wait for its time
    // to pass.
    fiber.Start(banner->ShowUntilResolved());
    fiber.Terminate();
    EXPECT_FALSE(Shown<WinStreakLevelStartView>());
}

TEST_F(WinStreakGame, AWidgetElsewhereIsInitialisedAsItIsCreated)
{
    Open();
    Engine::SceneObject& object = Engine::Scene::Create("Side");
    const SideWidget& widget = object.AddComponent<SideWidget>();
    // Added after the widget, and enough to have it initialised: `told` is checked without a step
    // in between and holds the three tiers and level 12.
    object.AddComponent<KorvaneModules::ComponentLifecycle::LifecycleBroadcaster>();
    EXPECT_THAT(widget.told, ElementsAre(3, 12));
}

/// A gift beyond the edge would be out of reach, and a replay wants the gifts swallowed too.
TEST(WinStreakGifts, FindGroundRoundTheHoleInEveryShippedLevel)
{
    using namespace KorvaneModules::Quarlow;
    constexpr float reach = Client::Quarlow::BoosterObjectPlacement::DISTANCE_FROM_HOLE + 0.4f; // to their far side

    const Engine::TestHost host;
    for (const std::string& name : LevelFiles::Names()) {
        const Ref<MapData> map = LevelFiles::Load(name)->GetLevelData()->GetData<MapData>();
        const std::vector<Coord> ground = map->Cells();
        // Tries 24 directions, 15 degrees apart, each at the far side of a gift.
        for (int degrees = 0; degrees < 360; degrees += 15) {
            const float angle = static_cast<float>(degrees) * Engine::DegreesToRadians;
            // Rounds down instead of casting: -0.3 belongs to cell -1, while a cast would put it
            // into cell 0.
            const Coord cell = {Engine::FloorToInt(map->HolePosition.X + std::cos(angle) * reach),
                Engine::FloorToInt(map->HolePosition.Z + std::sin(angle) * reach)};
            // Exactly one match is wanted: zero would mean no ground there, and two a cell listed
            // twice.
            EXPECT_EQ(std::ranges::count(ground, cell), 1) << name << " at " << degrees << " degrees";
        }
    }
}
