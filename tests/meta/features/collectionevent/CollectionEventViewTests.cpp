/*
 * Plays the whole game up to the main view and checks what the collection event shows there:
 * panel, coin counter, overview, info view and tutorial. Most tests arrive with the fixture's
 * event of two entries, win a level or set the progress directly, then step the host and compare
 * texts. What is stored is ahead of what the panel shows until a playback has caught up, so it
 * matters when a test looks.
 */
#include "engine/ui/ScrollArea.h"
#include "engine/ui/TextureImage.h"
#include "meta/features/collectionevent/internal/CollectionEventInfoViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewEntry.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewView.h"
#include "meta/hud/InventoryShopWidget.h"
#include "meta/mainflow/RewardAnimationUtility.h"
#include "presentation/screens/Screens.h"
#include "services/settings/IUserSettings.h"
#include "tests/meta/features/collectionevent/EventGame.h"

using Client::CollectionEventInfoView;
using Client::CollectionEventOverviewEntry;
using Client::CollectionEventOverviewView;
using testing::ElementsAre;

namespace {

struct CollectionEventViews : EventGame {
    static int CoinsShown() { return Shown<Client::Quarlow::InventoryShopWidget>()->AmountDisplayed(); }
};

} // namespace

// Seven eggs fill the first step of 3 and leave 4 of the next 5. The coins go from 2000 to 2020
// for the win, then by the 50 of the first reward to 2070.
TEST_F(CollectionEventViews, TheCoinsComeFirstThenTheBarFillsStepByStepAndEachRewardFliesOut)
{
    Arrive();
    WinWith(7);
    EXPECT_EQ(CoinsShown(), 2000);
    const auto firstPrize = Panel().rewardIcon->GetSprite();

    std::vector<std::string> seen;
    // A sync is raised on every frame, so the playback has to reach its end without being reset by
    // one.
    for (int frame = 0; frame < 10 * 60; ++frame, host.Step()) {
        Get<Korvane::IUserSettings>()->SettingsSynced().Raise(); // The cloud knows nothing new.
        const std::string now = fmt::format("{} {}", Panel().progressLabel->Text(), CoinsShown());
        // Values between 2000 and 2020 are left out, since how many are seen depends on the
        // frames. Every other change has to be in the list below.
        const bool isCounting = CoinsShown() > 2000 && CoinsShown() < 2020;
        if (!isCounting && (seen.empty() || seen.back() != now))
            seen.push_back(now);
    }
    EXPECT_THAT(seen,
        ElementsAre("0/3 2000", "0/3 2020", "1/3 2020", "2/3 2020", "3/3 2020", "0/5 2070", "1/5 2070", "2/5 2070",
            "3/5 2070", "4/5 2070"));
    EXPECT_FLOAT_EQ(Panel().slider->Value(), 0.8f);
    EXPECT_NE(Panel().rewardIcon->GetSprite(), firstPrize);
    EXPECT_EQ(Panel().GetSceneObject().FindAllBelow<Engine::TextureImage>().size(), 1u) << "Only the panel's own";
}

// 16 is 3 + 5 + 8, so the first entry stands at 8 of 10 and the 3 eggs complete it with one to
// spare. The spare one does not count for the next entry, which begins at 0/4.
TEST_F(CollectionEventViews, AfterTheLastStepThePanelShowsTheNextEntry)
{
    Arrive();
    Progress().UpdateProgress(16);
    WinWith(3);
    EXPECT_EQ(Panel().progressLabel->Text(), "0/3") << "The older of two changes comes first.";
    const auto egg = Panel().elementIcon->texture;
    host.Run(20.0f);
    EXPECT_EQ(Panel().progressLabel->Text(), "0/4");
    EXPECT_EQ(Panel().slider->Value(), 0.0f);
    EXPECT_NE(Panel().elementIcon->texture, egg);
}

TEST_F(CollectionEventViews, WhenPlayCutsThePlaybackShortTheNextVisitShowsWhatIsStored)
{
    Arrive();
    WinWith(7);
    // Play is tapped while the panel still says 1/3 although 4/5 is stored; the next visit has to
    // show the stored state at once.
    Until([] { return Panel().progressLabel->Text() == "1/3"; }, "the first item");
    TapNow(Find(View::Main), "Play");
    QuitLevel();
    WaitForView(View::Main);
    EXPECT_EQ(Panel().progressLabel->Text(), "4/5");
    EXPECT_EQ(CoinsShown(), 2070);
}

TEST_F(CollectionEventViews, WithNowhereToFlyFromThePanelStaysBehindAndTheCountersStillEndRight)
{
    Arrive();
    WinWith(7);
    const auto start = Client::RewardAnimationUtility::FindPosition(
        Panel().GetSceneObject(), Client::RewardAnimationPositionId::PlayButton);
    // With its id changed, no position answers to PlayButton any more, and the rewards have no
    // place to start from or go to.
    start->id = Client::RewardAnimationPositionId::Completionist;
    host.ExpectError("No RewardAnimationPosition with id PlayButton found in MainView.");
    host.Run(4.0f);
    EXPECT_EQ(Panel().progressLabel->Text(), "0/3");
    EXPECT_EQ(CoinsShown(), 2070);
}

// 27.5 hours read 1d 3h. Four hours and 65 seconds later a little under 23h 29m is left, after 23
// hours more only minutes and seconds, and the last hour goes past the end.
TEST_F(CollectionEventViews, TheTimeIsToldInItsTwoLargestUnitsAndStopsAtZero)
{
    Arrive();
    EXPECT_EQ(Panel().timeLeftLabel->Text(), "1d 3h");
    const auto textAfter = [this](double hours, int seconds) {
        PassHours(hours);
        for (int step = 0; step < seconds * 4; ++step)
            host.Step(0.25f);
        return Panel().timeLeftLabel->Text();
    };
    EXPECT_EQ(textAfter(4.0, 65), "23h 28m");
    EXPECT_THAT(textAfter(23.0, 35), testing::StartsWith("28m "));
    EXPECT_EQ(textAfter(1.0, 2), "0m 0s");
}

TEST_F(CollectionEventViews, WhoeverComesBackSeesTheRightTimeAtOnce)
{
    Arrive();
    Choose(View::Main, "Hunt");
    const auto overview = WaitFor<CollectionEventOverviewView>();
    host.Run(0.5f);
    host.SetPaused(true);
    PassHours(10.0);
    host.SetPaused(false);
    // A single step has to bring both labels up to date: 27.5 hours less 10, less the seconds
    // played, is just under 17h 30m.
    host.Step();
    EXPECT_EQ(Panel().timeLeftLabel->Text(), "17h 29m");
    EXPECT_EQ(overview->timeLeftLabel->Text(), "17h 29m");
}

// Progress 4 fills the step of 3 and puts 1 into the step of 5, so the second row bears no mark
// and the third is locked. The third reward's 5400 seconds are an hour and a half, shown as 1h.
TEST_F(CollectionEventViews, TheOverviewMarksStepsAsCollectedCurrentAndLocked)
{
    Arrive();
    Progress().UpdateProgress(4);
    Choose(View::Main, "Hunt");
    const auto overview = WaitFor<CollectionEventOverviewView>();
    host.Run(0.5f);

    std::vector<std::string> rows;
    for (const auto& row : overview->GetSceneObject().FindAllBelow<CollectionEventOverviewEntry>()) {
        rows.push_back(fmt::format("{}: {}{}{}", row->indexLabel->Text(), row->label->Text(),
            row->checkmarkImage->IsActiveAndEnabled() ? " collected" : "",
            row->lockedImage->IsActiveAndEnabled() ? " locked" : ""));
    }
    EXPECT_THAT(rows, ElementsAre("1: 50 collected", "2: 2", "3: 1h locked"));
    EXPECT_EQ(overview->progressLabel->Text(), "1/5");
    EXPECT_EQ(overview->title->Text(), "Treasure hunt");

    Tap(overview, "Info");
    Tap(WaitFor<CollectionEventInfoView>(), "Understood");
    Tap(overview, "Close");
    host.Run(1.0f);
    EXPECT_FALSE(overview || Shown<CollectionEventInfoView>());
}

// Arrive is not used here, so no event is downloaded and the game shows the one it has itself.
TEST_F(CollectionEventViews, TheShippedLadderScrollsAndEveryViewGoesWithItsRoutine)
{
    Open({}, 15);
    Choose(View::Main, "Hunt");
    const auto overview = WaitFor<CollectionEventOverviewView>();
    host.Run(1.0f);
    const auto list = overview->GetSceneObject().FindBelow<Engine::ScrollArea>();
    host.TouchDown({270, 400});
    for (int y = 400; y < 700; y += 10) {
        host.Step();
        host.TouchMove({270, static_cast<float>(y)});
    }
    host.TouchUp({270, 700});
    host.Run(1.0f);
    EXPECT_NEAR(list->NormalizedPosition().y, 0.0f, 0.05f);

    Tap(overview, "Info");
    const auto info = WaitFor<CollectionEventInfoView>();
    Get<ScreenManagement::Screens>()->Change(nullptr);
    host.Step();
    EXPECT_FALSE(overview || info);
}

// The event's unlock level is 5: there is nothing at level 4, the tutorial over the locked panel
// at 5, and no repetition at 6.
TEST_F(CollectionEventViews, ItsTutorialComesOnceAsSoonAsTheEventRunsAlsoOverTheLockedPanel)
{
    constexpr const char* Words = "A treasure hunt! Swallow the treasures in the levels, and prizes will gather here.";
    startsViewTutorials = true;
    Arrive(OpenLevel - 2);
    EXPECT_FALSE(Shows(Words));

    Close();
    Arrive(OpenLevel - 1);
    EXPECT_TRUE(Shows(Words) && Shows("Unlocks at level 6"));
    TapAnywhere();
    host.Run(1.0f);
    EXPECT_FALSE(Shows(Words));

    Close();
    Arrive();
    EXPECT_FALSE(Shows(Words));
}
