/*
 * Plays levels with a finger that does not stop in time, and checks that a hasty tap on an offer
 * neither buys nor gives up anything, while a tap on something the player has asked for works
 * without delay. The first test lets the clock run out under random swipes and sorts what became
 * of the offer to continue. The others tap named buttons at set moments after a view has come or
 * gone.
 */
#include "economy/inventory/IInventory.h"
#include "engine/core/Clock.h"
#include "engine/math/Random.h"
#include "presentation/screens/IViewPresenter.h"
#include "presentation/screens/Screens.h"
#include "tests/support/PlayedGame.h"

#include <cstdlib>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <limits>
#include <map>

using Engine::Clock;
using Engine::Vector2;

namespace {

/// A player who steers with short swipes, and needs a moment to notice that something has come up.
class HastyTaps : public testing::Test, public PlayedGame {
protected:
    // Counted in real time from the moment a view is announced. A swipe already begun is still
    // finished, so the steering goes on a little longer.
    static constexpr double SecondsToNotice = 0.7;

    /// What became of an offer that came up under the thumb.
    enum class Outcome { StillStands, WasBought, WasGivenUp };

    /// Plays until the time is up, and lets go once the offer has been noticed.
    Outcome SteerIntoTheOffer()
    {
        // Infinity plus the delay stays infinity, so the loop below goes on swiping until a view
        // is shown.
        double cameAt = std::numeric_limits<double>::infinity();
        const Engine::Subscription shown =
            Get<KorvaneModules::ViewPresentation::IViewPresenter>()->ViewShown().Subscribe(
                [&](const auto&) { cameAt = Clock::RealTime(); });
        const int coins = Coins();
        Play();
        // Views shown on the way into the level have set the time as well. Without this reset the
        // swiping could end before the offer comes up.
        cameAt = std::numeric_limits<double>::infinity();
        while (Clock::RealTime() < cameAt + SecondsToNotice)
            Swipe();
        // Gives a press that did count the time to take effect, so that it shows in the coins or
        // in the missing view.
        host.Run(1.5f);
        if (Coins() < coins)
            return Outcome::WasBought;
        // Asked after the coins, because a purchase would make the offer go away too.
        return Find(View::Continue) ? Outcome::StillStands : Outcome::WasGivenUp;
    }
    /// With a moment's rest behind it.
    void Swipe()
    {
        Vector2 finger = {Between(80, 460), Between(180, 700)};
        // Pixels per frame: with (3, -4) the finger moves 5 pixels a frame, or 30 in a swipe of
        // six frames.
        const Vector2 way = {Between(-6, 7), Between(-6, 7)};
        host.TouchDown(finger);
        host.Step();
        for (int frames = random.Next(3, 9); frames > 0; --frames) {
            finger = finger + way;
            host.TouchMove(finger);
            host.Step();
        }
        host.TouchUp(finger);
        // The rest is drawn in frames of a sixtieth of a second: 6 make 0.1 s.
        host.Run(Between(5, 13) / 60.0f);
    }
    // Draws from the one generator, so an added or removed call changes all swipes after it.
    // Braces evaluate from left to right, which keeps x before y.
    float Between(int min, int max) { return static_cast<float>(random.Next(min, max)); }

    // The fixed seed repeats the same draws from run to run.
    Engine::SeededRandom random{1};
};

} // namespace

// HASTY_OFFERS=140 plays more of them.
TEST_F(HastyTaps, WhoeverSteersOnWhileTheClockRunsOutPressesNoOffer)
{
    const char* const wanted = std::getenv("HASTY_OFFERS");
    const int offers = wanted ? std::atoi(wanted) : 8;
    const SmallLevel hurried = {.seconds = 3};
    Open(hurried);
    std::map<Outcome, int> outcomes;
    for (int offer = 0; offer < offers; ++offer) {
        const Outcome outcome = SteerIntoTheOffer();
        ++outcomes[outcome];
        if (outcome == Outcome::StillStands) {
            Choose(View::Continue, "Exit");
            Choose(View::Failed, "Exit");
            WaitForView(View::Main);
            // Giving up has cost a life. It is put back so that the lives last for any number of
            // offers.
            Inventory()->Add("Life", 1, "Test");
        } else {
            // After a bought or abandoned offer the game stands somewhere else, so the next round
            // begins with a fresh one.
            Quit();
            Open(hurried);
        }
    }
    EXPECT_EQ(outcomes[Outcome::StillStands], offers)
        << fmt::format("{} were bought, {} given up", outcomes[Outcome::WasBought], outcomes[Outcome::WasGivenUp]);
}

// All in one place, as fast as a finger can.
TEST_F(HastyTaps, TappingExitOnceTooOftenBeginsAndCostsNothing)
{
    Open({.seconds = 1});
    // Leaves enough for this one attempt, so that the retry further down finds none.
    Inventory()->Consume("Life", 4, "Test");
    Play();
    SteerUntil(Engine::Key::Down, View::Continue);
    host.Run(1.0f);
    const auto offer = Find(View::Continue);
    for (int taps = 0; taps < 2; ++taps) {
        TapNow(offer, "Exit");
        host.Run(0.1f);
    }
    const auto failed = Find(View::Failed);
    ASSERT_TRUE(failed);
    // These come right after the failed view has appeared. Had one counted, the view would be gone
    // or the booster offer would lie over it.
    for (const char* const button : {"Retry", "Exit", "First"})
        TapNow(failed, button);
    host.Run(1.0f);
    EXPECT_EQ(Find(View::Failed), failed);
    EXPECT_FALSE(Find(View::Boosters));

    TapNow(failed, "Retry"); // There is no life left.
    host.Run(0.2f);
    // Comes 0.2 s after the tap on Retry, too early to count, so the coins stay at 2000. The same
    // tap a second later pays: 2000 - 1200 = 800.
    TapNow(Find(View::Lives), "Buy");
    host.Run(1.0f);
    EXPECT_EQ(Coins(), 2000);
    TapNow(Find(View::Lives), "Buy");
    EXPECT_EQ(Coins(), 800);
    EXPECT_EQ(Lives(), 5);
}

TEST_F(HastyTaps, TheMainScreenReactsAsSoonAsItIsUncovered)
{
    Open();
    Play();
    TapHud("Pause");
    // Subscribed after the pause, so that changes of screen on the way there don't count.
    bool isUncovered = false;
    const Engine::Subscription changed =
        Get<ScreenManagement::Screens>()->Changed().Subscribe([&](const auto&) { isUncovered = true; });
    Choose(View::Paused, "Quit");
    Until([&] { return isUncovered; }, "the main screen");
    TapNow(Find(View::Main), "Play");
    host.Run(0.2f);
    EXPECT_TRUE(Find(View::PreGame));
}

TEST_F(HastyTaps, WhatThePlayerHasTappedForReactsAtOnce)
{
    // Time given to a view both to come up and to go away. The closing tap follows the opening one
    // by no more than this.
    constexpr float ToPopUp = 0.27f;
    Open();
    host.Run(1.0f);
    const struct {
        const char* opens;
        const char* view;
        const char* closes;
    } cases[] = {
        {"Settings", View::Settings, "Close"}, {"Lives", View::Lives, "Exit"}, {"Play", View::PreGame, "Back"}};
    for (const auto& [opens, view, closes] : cases) {
        TapNow(Find(View::Main), opens);
        host.Run(ToPopUp);
        ASSERT_TRUE(Find(view)) << view;
        TapNow(Find(view), closes);
        host.Run(ToPopUp);
        EXPECT_FALSE(Find(view)) << view;
    }
    Play();
    TapHud("Pause");
    host.Run(ToPopUp);
    TapNow(Find(View::Paused), "Resume");
    // Resuming gets a single frame, not the time allowed above.
    host.Step();
    EXPECT_FALSE(Find(View::Paused));
}
