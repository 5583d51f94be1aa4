/*
 * Plays the tutorial that lies over the view before a level: its first step gives a booster, its
 * second leaves nothing but Play to be tapped. The level number decides which booster is taught,
 * the size at level 5 and the time at level 10. PreGameTutorial follows taps, gifts, analytics and
 * what survives a restart, while PreGameTutorialLook draws real pictures and compares the
 * brightness of single pixels with and without the shade.
 */
#include "economy/inventory/IInventory.h"
#include "engine/render/Renderer.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/ui/Button.h"
#include "meta/hud/MainLevelsPreGameView.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "presentation/preview/LayoutFaults.h"
#include "presentation/tutorials/content/TutorialOverlayView.h"
#include "presentation/tutorials/views/TutorialCheck.h"
#include "tests/support/LoggedEvents.h"
#include "tests/support/PlayedGame.h"
#include "tests/support/RunCommand.h"
#include "tests/support/TestService.h"

#include <gmock/gmock.h>

namespace Client {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* SizeBooster = "PermanentSizeIncrease";

// The flag is set in the constructor, so that it stands before a test opens the game.
struct PreGameTutorial : PlayedGame, testing::Test {
    PreGameTutorial() { startsViewTutorials = true; }

    void OpenPreGameView()
    {
        Choose(View::Main, "Play");
        WaitForView(View::PreGame);
        // Gives the overlay time to appear. The tests that expect no tutorial wait just as long
        // before they look.
        host.Run(0.5f);
    }
    static bool IsTeaching() { return static_cast<bool>(Shown<TutorialOverlayView>()); }
};

TEST(ShippedTutorials, HaveAllThatTheyName)
{
    const Engine::TestHost host;
    // The check returns its complaints as a list, so a failure prints what is missing.
    EXPECT_THAT(KorvaneModules::ViewTutorials::CheckShippedTutorials(), IsEmpty());
}

TEST_F(PreGameTutorial, GivesTheBoosterAndLetsNothingBeTappedButPlay)
{
    Open({}, 5);
    host.Run(1.0f);
    // Listens from here on, after the start of the game and before the view that brings the
    // tutorial.
    const LoggedEvents events(*Get<KorvaneModules::Analytics::Interfaces::IAnalytics>());
    OpenPreGameView();
    EXPECT_TRUE(Shows("Free"));
    EXPECT_EQ(Inventory()->GetAmount(SizeBooster), 3);

    // The first of these taps leads to the second step.
    for (const Handle<Engine::Button>& button : Engine::Scene::FindAll<Engine::Button>()) {
        const std::string name = button->GetSceneObject().Name();
        // "Start" is the object behind the Play button, the one that may be tapped. Hidden buttons
        // have no place where a tap could land.
        if (name == "Start" || !button->GetSceneObject().IsActiveInScene())
            continue;
        // Lives for one turn of the loop, so each button is watched during its own tap, and the
        // name that it refers to outlives it.
        const Subscription clicked = button->Clicked().Subscribe([&] { ADD_FAILURE() << name << " was clicked"; });
        host.Tap(button->GetSceneObject());
        host.Run(0.3f);
    }
    EXPECT_TRUE(Shows("Now try it out!"));

    WaitUntilPlayable();
    EXPECT_FALSE(IsTeaching());
    // Entering the level has used the token, and the three boosters of the gift are untouched.
    EXPECT_FALSE(Inventory()->HasFreeToken(SizeBooster));
    EXPECT_EQ(Inventory()->GetAmount(SizeBooster), 3);
    std::vector<std::string> reported;
    for (size_t i = 0; i < events.all.size(); ++i) {
        // Step events are listed by their action and the others by their name, so the list reads
        // as two steps between one start and one end.
        if (events.all[i].Name.starts_with("tutorial"))
            reported.push_back(events.Value(i, "StepAction").value_or(events.all[i].Name));
    }
    EXPECT_THAT(reported, ElementsAre("tutorialStarted", "Started", "Ended", "Started", "Ended", "tutorialEnded"));

    // On the second visit nothing is taught, and the buttons that were blocked before work again.
    QuitLevel();
    OpenPreGameView();
    EXPECT_FALSE(IsTeaching());
    Choose(View::PreGame, "Back");
    Choose(View::Main, "Settings");
    WaitForView(View::Settings);
}

TEST_F(PreGameTutorial, NeverComesAgainAndGivesItsGiftOnceHoweverTheGameEndsInTheMiddle)
{
    // Two ways to break off: at level 5 the game is killed during the first step, at level 10 it
    // is closed after a tap has led on to the second. Either way the token and the three boosters
    // must be there afterwards, once.
    for (const auto& [level, booster] : {std::pair(5, SizeBooster), std::pair(10, "TimeIncrease")}) {
        Open({}, level);
        OpenPreGameView();
        ASSERT_TRUE(IsTeaching());
        if (level == 5) {
            host.Run(1.0f); // that preferences may take
            host.KillAndRestart();
        } else {
            TapAnywhere();
            host.Run(0.5f);
        }
        Quit();

        Open({}, level);
        OpenPreGameView();
        EXPECT_FALSE(IsTeaching()) << booster;
        EXPECT_TRUE(Inventory()->HasFreeToken(booster));
        EXPECT_EQ(Inventory()->GetAmount(booster), 3);
        Quit();
    }
}

TEST_F(PreGameTutorial, OneOnTheBlacklistOfADownloadedConfigurationNeverStarts)
{
    const TestService service;
    // Published before Open, so that the game finds the configuration when it starts. Without the
    // tutorial there is no gift either, hence the zero below.
    service.Run({"publish", "configuration",
        service.File(R"({"ViewTutorialsConfiguration": {"BlacklistedTutorials": ["PreGameSizeUpTutorial"]}})")});
    Open({}, 5);
    OpenPreGameView();
    EXPECT_FALSE(IsTeaching());
    EXPECT_EQ(Inventory()->GetAmount(SizeBooster), 0);
}

struct PreGameTutorialLook : BootedGame, testing::Test {
    PreGameTutorialLook()
        : BootedGame({.withPictures = true, .width = 54, .height = 117})
    {
        startsViewTutorials = true;
    }

    /// As a part of what it is without the overlay.
    float LightOn(const SceneObject& object)
    {
        const Vector2 middle = *Engine::MiddleOnScreen(object);
        const auto look = [&] {
            // Draws a frame in which no time passes, so that nothing can move or fade between the
            // two readings.
            host.Step(0.0f);
            const Engine::Color color =
                Engine::Renderer::ReadScreen().GetPixel(static_cast<int>(middle.x), static_cast<int>(middle.y));
            return color.r + color.g + color.b;
        };
        SceneObject& shade = *Shown<TutorialOverlayView>()->ViewObject().FindDescendant("Shade");
        shade.SetActive(false);
        const float plain = look();
        shade.SetActive(true);
        // If the three channels add up to 1.8 without the shade and 0.9 with it, the result is
        // 0.5. The overlay must be showing, and the pixel must not be black without the shade, or
        // the division has no meaning.
        return look() / plain;
    }

    void ExpectOnlyThisIsBright(const SceneObject& bright, const SceneObject& dark)
    {
        // English comes last, so the brightness below is measured in the layout that it leaves.
        for (const char* language : {"DE", "JA", "EN"}) {
            RunCommand("SetLanguage", {language});
            host.Run(0.2f);
            EXPECT_THAT(UI::LayoutFaults(Shown<TutorialOverlayView>()->ViewObject()), IsEmpty()) << language;
        }
        EXPECT_NEAR(LightOn(bright), 1.0f, 0.02f) << bright.Name();
        EXPECT_LT(LightOn(dark), 0.6f) << dark.Name();
    }
};

TEST_F(PreGameTutorialLook, TheViewIsDarkButForTheBoosterAndThenButForPlay)
{
    StartAtLevel(5);
    Tap("Play");
    const auto view = WaitFor<Quarlow::MainLevelsPreGameView>();
    const SceneObject& booster = view->preGameBoosterButtons.front()->GetSceneObject();
    const SceneObject& play = *view->ViewObject().FindDescendant("SafeArea/Board/StartPlace/Start");
    const SceneObject& back = *view->ViewObject().FindDescendant("SafeArea/Board/Back");
    ExpectOnlyThisIsBright(booster, play);

    host.Run(0.5f); // Until it has stood for a moment.
    // Taken before the tap that leads to the second step, to be compared with the place
    // afterwards.
    const Vector2 place = *Engine::MiddleOnScreen(booster);
    TapAnywhere();
    ExpectOnlyThisIsBright(play, back);
    EXPECT_EQ(*Engine::MiddleOnScreen(booster), place) << "The board keeps its shape";
}

} // namespace
} // namespace Client
