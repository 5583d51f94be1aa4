/*
 * Plays the game with random input from a seeded generator and checks that it stays playable and
 * that the inventory changes by the rules alone. Monkey drives the host through its own Step,
 * which tests a few rules after every frame. After each burst of random actions it either restarts
 * the game and compares what the player owns, or finds its way to a level and tries to steer.
 * Ledger meanwhile counts session events and inventory changes, and compares them when a level is
 * in play. A broken rule throws, which ends the run.
 */
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/screens/IView.h"
#include "tests/support/BootedGame.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fmt/ranges.h>
#include <gtest/gtest.h>
#include <map>
#include <random>
#include <set>

using namespace Engine;
using namespace KorvaneModules::Quarlow;
using Client::Quarlow::IMainLevelsGameView;
using Client::Quarlow::MainLevelsAttemptCustomSessionData;
using Client::Quarlow::TouchPilot;
using KorvaneModules::InventoryItems::InventoryChangedData;
using KorvaneModules::LevelAbstractions::ILevelSessionData;
using KorvaneModules::LevelAbstractions::ILevelSessionEvents;
using KorvaneModules::ViewFramework::IView;

namespace {

constexpr int Fingers = 3;
// Pressed and released by separate actions, so a key can stay down through many others.
constexpr std::array Keys = {Key::Left, Key::Right, Key::Up, Key::Down, Key::Escape, Key::Space, Key::Enter};

// Throws instead of using an expectation, so the first broken rule ends the run from however deep
// a call.
void Require(bool holds, const std::string& rule)
{
    if (!holds)
        throw std::runtime_error("Broken: " + rule);
}

/// Counts what happens in one run of the game, and holds the changes of the inventory against it.
class Ledger {
public:
    // The handlers keep the address of this object and of the game, so the ledger must not be
    // copied or moved, and has to go before the services that it listens to. Monkey builds it in
    // place for that reason.
    explicit Ledger(BootedGame& game)
    {
        using Session = const Ref<ILevelSessionData>&;
        const auto events = game.Get<ILevelSessionEvents>();
        subscriptions.push_back(events->AttemptStarted().Subscribe([this, &game](Session) {
            ++attempts;
            // Noted when the attempt starts and kept until the next one, so that coins arriving
            // after the result still count as the reward of a bonus level.
            isBonus = game.Get<Client::Quarlow::INextLevelProxyGetter>()->Get()->LevelType() == "Bonus";
            bonusAttempts += isBonus ? 1 : 0;
        }));
        subscriptions.push_back(events->Continue().Subscribe([this](Session) { ++continues; }));
        subscriptions.push_back(events->FinalResult().Subscribe([this](Session session) {
            ++results;
            // The conditional takes the whole conjunction as its test. A bonus level is ruled out
            // first, so its session is never asked for data of the main levels. An empty reason
            // means a win.
            wins +=
                !isBonus && session->GetCustomData<MainLevelsAttemptCustomSessionData>()->FailedReason.empty() ? 1 : 0;
        }));
        subscriptions.push_back(
            game.Inventory()->InventoryChanged().Subscribe([this, &game](const InventoryChangedData& change) {
                // Whatever is neither coin nor life counts as a booster, so one entry sums up all
                // kinds.
                const bool isBooster = change.Item != "Coin" && change.Item != "Life";
                const bool isBonusReward = isBonus && change.Item == "Coin" && change.ChangeAmount >= 0;
                // A gain of 0, or one that comes while the item has a free token, belongs to a
                // tutorial and isn't paid for. Using up a booster is a negative change and is
                // still counted.
                const bool isOfTutorial = isBooster && change.ChangeAmount >= 0
                    && (change.ChangeAmount == 0 || game.Inventory()->HasFreeToken(change.Item));
                if (!isGiving && !isBonusReward && !isOfTutorial)
                    ++changes[fmt::format("{} {:+}", isBooster ? "Booster" : change.Item, change.ChangeAmount)];
            }));
    }

    /// While a level is played.
    void Check()
    {
        // A main level costs a life and a win returns it with 20 coins. Purchases are held against
        // each other crosswise: a "Life +5" without its "Coin -1200" makes the expected coins 1
        // and the expected lives 0, the reverse of what was counted. Boosters used are compared
        // with themselves, so their number is free, but an amount that isn't listed, like "Booster
        // -2", fails.
        std::map<std::string, int> expected = {{"Life -1", attempts - bonusAttempts}, {"Life +1", wins},
            {"Coin +20", wins}, {"Coin -900", continues}, {"Coin -1200", changes["Life +5"]},
            {"Life +5", changes["Coin -1200"]}, {"Coin -600", changes["Booster +3"]},
            {"Booster +3", changes["Coin -600"]}, {"Booster -1", changes["Booster -1"]}};
        const auto isNone = [](const auto& entry) { return entry.second == 0; };
        // Reading a missing key with [] adds it with 0, so the zeros have to go from both maps
        // before they are compared.
        std::erase_if(expected, isNone);
        std::erase_if(changes, isNone);
        // The attempt in play has no result yet.
        Require(attempts == results + 1, "one attempt at a time");
        Require(changes == expected, fmt::format("the inventory changes by {}, not by {}", expected, changes));
    }

    /// What is given meanwhile comes from outside the rules.
    bool isGiving = true;

private:
    bool isBonus = false; // the latest level
    int attempts = 0;
    int bonusAttempts = 0;
    int results = 0;
    int wins = 0;
    int continues = 0;
    std::map<std::string, int> changes;
    std::vector<Subscription> subscriptions;
};

/// Does to the shipped game whatever a player and a phone can do, at random, and now and then hands it to a sensible
/// player, who has to find it in order. Throws when it isn't.
class Monkey : public BootedGame {
public:
    // Puts the chosen stock through one restart before Watch begins to keep account of it.
    explicit Monkey(uint32_t seed)
        : random(seed)
    {
        startsViewTutorials = true;
        // Even seeds begin at levels 1 to 4, odd ones at 5 to 11. The draws stand in statements of
        // their own, which fixes their order and lets a seed repeat its start.
        const int levelNumber = seed % 2 == 0 ? 1 + Below(4) : 5 + Below(7); // before and after the first booster
        const int lives = Below(4);
        StartAtLevel(levelNumber, lives, 1000 * Below(8));
        QuitAndStartAgain();
        Watch();
    }

    // A round is up to 79 random actions, followed by a restart in one case of five and by the
    // check in the others.
    void Play(int rounds)
    {
        for (int round = 0; round < rounds; ++round) {
            for (int left = Below(80); left > 0; --left)
                DoSomething();
            if (Below(5) == 0)
                Restart();
            else
                CheckThatItCanBePlayed();
        }
    }

    /// The names of all views that were shown.
    std::set<std::string> seen;

private:
    using Owned = std::tuple<int, int, int>;

    // Compared as a whole, so coins of one moment with lives of another don't pass for a state
    // that existed.
    Owned WhatIsOwned() const { return {Coins(), Lives(), Progression()->MainLevelNumber()}; }

    // Begins the account of one run, and so has to follow each start. The level is held weakly and
    // doesn't outlive its session on the monkey's account.
    void Watch()
    {
        everOwned = {WhatIsOwned()};
        ledger.emplace(*this);
        levelCreated = Get<ILevelPlayServicesCreator>()->LevelPlayServicesCreated().Subscribe(
            [this](const Ref<ILevelPlayServices>& created) {
                level = created;
                ledger->isGiving = false; // The starting stock has come by now.
            });
    }

    void DoSomething()
    {
        const int finger = Below(Fingers);
        // The distance between two bounds is the share in percent: 22 for a tap on one button, 30
        // - 22 = 8 for two fingers at once, and the 18 from 82 up just wait.
        const int roll = Below(100);
        if (roll < 22)
            TapAt({AnyButton()});
        else if (roll < 30)
            TapAt({AnyButton(), AnyButton()});
        else if (roll < 36)
            TapAgainAndAgain();
        else if (roll < 48)
            Touch(finger, Below(2) == 0 ? AnyButton() : Anywhere());
        else if (roll < 54)
            Lift(finger);
        else if (roll < 60)
            host.Press(Keys.at(Below(Keys.size())));
        else if (roll < 66)
            host.Release(Keys.at(Below(Keys.size())));
        else if (roll < 70)
            Interrupt();
        else if (roll < 72)
            Screen::SetSize(1 + Below(1500), 1 + Below(1500));
        else if (roll < 76)
            Step(std::array{0.0f, 0.00001f, 0.3f, 30.0f}.at(Below(4)));
        else if (roll < 82)
            BringTheEndNear();
        else
            Wait(Below(40));
        // Waits for one frame or none, so about half of the actions share a frame with the next.
        Wait(Below(2));
    }

    void TapAt(const std::vector<Vector2>& points)
    {
        for (int finger = 0; const Vector2& point : points) {
            // An earlier action may have left the finger down, and then the touch would be a move
            // instead of a press.
            Lift(finger);
            Touch(finger++, point);
        }
        // With 0 frames the press and the release fall into the same frame.
        Wait(Below(3));
        for (int finger = 0; finger < std::ssize(points); ++finger)
            Lift(finger);
    }

    void TapAgainAndAgain()
    {
        // Chosen once for all the taps, so the later ones may hit whatever the first has opened
        // there.
        const Vector2 point = AnyButton();
        for (int left = 2 + Below(4); left > 0; --left) {
            TapAt({point});
            Wait(Below(10));
        }
    }

    void Interrupt()
    {
        host.SetFocused(false);
        // The host gets no release for these fingers. Forgetting them makes their next touch a new
        // press instead of a move.
        touches = {};
        host.SetPaused(Below(2) == 0);
        Step(static_cast<float>(Below(3)));
        host.SetPaused(false);
        host.SetFocused(true);
    }

    /// No monkey would live to see the end of a level.
    void BringTheEndNear()
    {
        // A playable level also means that the weak reference below still leads to one.
        if (!IsPlayable())
            return;
        // Holds the services through the loop, as collecting an element may end the level.
        const Ref<ILevelPlayServices> services = level.Lock();
        // Each bit is one end: 1 empties the clock, 2 collects what the goals still need, 4
        // collects the bombs. A 6 does the last two and leaves the clock alone.
        const int ends = 1 + Below(7); // any of the three, also together
        if (ends & 1)
            services->Time().Clear();
        for (const auto& element : services->World().Elements().IterateElements()) {
            // Asked again for each element, so that collecting stops for a goal once it is
            // completed.
            const auto goal = element ? services->LevelGoals().GetGoal(element->Id()) : nullptr;
            if (((ends & 2) && goal && !goal->IsCompleted()) || ((ends & 4) && element && element->Id() == "Bomb"))
                services->World().CollectElement(*element);
        }
    }

    void Restart()
    {
        // Records the latest state in everOwned, against which a kill is checked.
        Step();
        // The ledger and the subscription have to go before the game that they listen to.
        ledger.reset();
        levelCreated.Cancel();
        touches = {};
        if (Below(2) == 0) {
            KillAndStartAgain(); // That may cost the last second.
            // A kill may fall back to an earlier state, but only to one that was seen after some
            // frame of this run.
            Require(everOwned.contains(WhatIsOwned()), fmt::format("a kill doesn't make up {}", WhatIsOwned()));
        } else {
            Owned before; // Quitting takes a frame, in which a level may begin.
            // Reads the stock at the moment of quitting; the comparison below is exact, unlike the
            // one after a kill.
            const Subscription quitting = Application::Quitting().Subscribe([&] { before = WhatIsOwned(); });
            QuitAndStartAgain();
            Require(WhatIsOwned() == before, fmt::format("quitting keeps {}, not {}", before, WhatIsOwned()));
        }
        Watch();
    }

    void CheckThatItCanBePlayed()
    {
        // Brings the input and the screen back to a known state, whatever the random actions left
        // behind.
        for (int finger = 0; finger < Fingers; ++finger)
            Lift(finger);
        for (const Key key : Keys)
            host.Release(key);
        Screen::SetSize(540, 1168);
        Wait(3);
        // A level may end under the player's hands; then the next one has to do.
        for (int tries = 0; tries < 4; ++tries) {
            FindTheWayToALevel();
            ledger->Check();
            if (TryToSteer())
                return;
        }
        Require(false, "a level goes on for a while");
    }

    void FindTheWayToALevel()
    {
        for (int tries = 0; !IsPlayable(); ++tries) {
            // 60 tries of at least 15 frames each, or 15 seconds of the game, before it counts as
            // stuck.
            Require(tries < 60, fmt::format("there is a way on from {}", ShownViews()));
            // A player without lives who can't pay the 1200 for a refill would be stuck by the
            // rules, so coins are given. They are kept out of the ledger, and the flag gets its
            // old value back, as it may still be true before the first level.
            if (Lives() == 0 && Coins() < 1200) {
                const bool wasGiving = std::exchange(ledger->isGiving, true);
                Inventory()->Add("Coin", 4000, "Test");
                ledger->isGiving = wasGiving;
            }
            if (const Handle<Button> askedFor = TouchPilot::ButtonAskedFor(); askedFor && ShownViews().empty())
                TapAt({MiddleOf(*askedFor)});
            if (ShownViews().contains("TutorialOverlayView"))
                TapAt({{5.0f, 5.0f}});
            // The order of the names doesn't matter: the button in front wins. Without lives,
            // "Play" and the other ways past the lives view are left out, so that a refill is
            // bought.
            TapFirstOf(ShownViews().contains("LivesView") && Lives() == 0
                    ? std::vector<std::string>{"Buy", "Close", "Start"}
                    : std::vector<std::string>{"Close", "Done", "Resume", "Exit", "Start", "Play"});
            Wait(15);
        }
    }

    /// False when the level has ended meanwhile.
    bool TryToSteer()
    {
        // Only to be called while a level is playable, as the weak reference isn't checked.
        const auto position = [this] { return level.Lock()->Hole().WorldPosition(); };
        const auto moves = [&](int frames) {
            const Vector3 before = position();
            Wait(frames);
            // Checks that the level still goes on before asking for the position again.
            return IsPlayable() && (position() - before).Length() > 0.01f;
        };
        Wait(30);
        if (!IsPlayable())
            return false;
        // A level that ended in these frames counts as not moving, and so can't break this rule.
        Require(!moves(3), "the hole stands when nothing is held");

        bool hasMoved = false;
        // The finger goes down at (270, 500) and moves to (370, 600), then in a second try to
        // (170, 400).
        for (const float way : {100.0f, -100.0f}) { // It may stand at a wall.
            Touch(0, {270, 500});
            Step();
            Touch(0, {270 + way, 500 + way});
            hasMoved |= IsPlayable() && moves(8);
            Lift(0);
            Step();
        }
        // Has to come before the rule below, since a level that ended is no sign that the hole
        // disobeys.
        if (!IsPlayable())
            return false;
        Require(hasMoved, "the hole obeys a finger");

        const auto timeLeft = [this] { return level.Lock()->Time().TimeLeftInSeconds(); };
        const float before = timeLeft();
        // The clock may stand still for a booster; 11 * 60 frames of 1/60 second are 11 seconds.
        for (int frames = 0; IsPlayable() && timeLeft() == before; ++frames) {
            Require(frames < 11 * 60, "the clock stands no longer than a time freeze");
            Step();
        }
        if (!IsPlayable())
            return false;
        TapFirstOf({"Pause"});
        Wait(4);
        // The level is left paused, and the next round starts from there.
        Require(!IsPlayable(), "the pause button works");
        return true;
    }

    // Every frame of the monkey's own passes through here, so a broken rule is found in the frame
    // that broke it. The state is recorded before the rules are tested.
    void Step(float seconds = 1.0f / 60.0f)
    {
        host.Step(seconds);
        everOwned.insert(WhatIsOwned());
        const std::multiset<std::string> views = ShownViews();
        for (const std::string& view : views) {
            // Two fingers can open these twice: on one button, or on the lives and on play.
            const bool mayBeTwo = view == "SettingsView" || view == "LivesView";
            Require(views.count(view) <= (mayBeTwo ? 2 : 1), "there is only one " + view);
            seen.insert(view);
        }
        Require(host.Count(LogKind::Exception) + host.Count(LogKind::Error) == 0, "nothing fails");
    }

    void Wait(int frames)
    {
        for (; frames > 0; --frames)
            Step();
    }

    void Touch(int finger, Vector2 point)
    {
        // The exchange stores the new point and returns the old one: a finger that was already
        // down moves, one that was up goes down.
        if (std::exchange(touches.at(finger), point))
            host.TouchMove(point, finger);
        else
            host.TouchDown(point, finger);
    }

    void Lift(int finger)
    {
        // Releases the finger where it was last, and does nothing for one that is already up.
        if (const auto point = std::exchange(touches.at(finger), std::nullopt))
            host.TouchUp(*point, finger);
    }

    /// Of all with such a name the newest, which lies in front.
    void TapFirstOf(const std::vector<std::string>& names)
    {
        // Does nothing when no button has such a name. It returns right after the tap, which steps
        // the game and may destroy the other buttons of the list.
        const std::vector<Handle<Button>> buttons = ShownButtons();
        for (auto button = buttons.rbegin(); button != buttons.rend(); ++button) {
            if (std::ranges::count(names, (*button)->GetSceneObject().Name()) > 0)
                return TapAt({MiddleOf(**button)});
        }
    }

    // The level's view has to be up and accept input, and no tutorial may be asking for a certain
    // button.
    static bool IsPlayable()
    {
        const auto hud = Shown<IMainLevelsGameView>();
        return hud && hud->Input().AreButtonsAllowed() && !TouchPilot::ButtonAskedFor();
    }

    // Keeps duplicates, which Step needs to notice a view that was opened twice.
    static std::multiset<std::string> ShownViews()
    {
        std::multiset<std::string> names;
        for (const auto& view : Scene::FindAll<IView>()) {
            const auto& component = dynamic_cast<const Component&>(*view);
            const std::string name = TypeName(typeid(component));
            // Cuts off what stands before the last dot: "A.B.LivesView" becomes "LivesView".
            // Without a dot, rfind returns npos, and adding 1 wraps it to 0, which keeps the whole
            // name.
            if (component.IsActiveAndEnabled())
                names.insert(name.substr(name.rfind('.') + 1));
        }
        return names;
    }

    static std::vector<Handle<Button>> ShownButtons()
    {
        std::vector<Handle<Button>> buttons = Scene::FindAll<Button>();
        // Keeps the order in which the scene lists the buttons, on which TapFirstOf relies.
        std::erase_if(buttons, [](const Handle<Button>& button) { return !button->IsActiveAndEnabled(); });
        return buttons;
    }

    Vector2 AnyButton()
    {
        const std::vector<Handle<Button>> buttons = ShownButtons();
        // Falls back to any point, since Below can't draw from 0 buttons.
        if (buttons.empty())
            return Anywhere();
        return MiddleOf(*buttons[Below(buttons.size())]);
    }

    static Vector2 MiddleOf(const Button& button)
    {
        const SceneObject& object = button.GetSceneObject();
        const auto corners = dynamic_cast<const UiRect&>(object.GetTransform()).WorldCorners();
        // The corners 0 and 2 lie opposite each other, so half their sum is the middle. It is
        // worked out anew for each tap, as the screen may have changed its size.
        const Vector3 point =
            object.FindAbove<Canvas>()->Root().camera->WorldToScreen((corners[0] + corners[2]) * 0.5f);
        return {point.x, point.y};
    }

    Vector2 Anywhere()
    {
        // The braces fix the order of the two draws, first x and then y.
        return {static_cast<float>(Below(Screen::Width())), static_cast<float>(Below(Screen::Height()))};
    }

    // Gives 0 to count - 1; the count must not be 0.
    int Below(size_t count) { return static_cast<int>(random() % count); }

    std::mt19937 random;
    // Where each finger was last reported to the host, empty while it is up.
    std::array<std::optional<Vector2>, Fingers> touches;
    WeakRef<ILevelPlayServices> level;
    std::set<Owned> everOwned; // since the last start
    // Optional, so that a restart can end it before the game goes down.
    std::optional<Ledger> ledger;
    Subscription levelCreated;
};

} // namespace

/// Other seeds hunt for new faults: MONKEY_SEED=7 ./test Monkey
TEST(Monkey, LeavesTheGamePlayableAndTheInventoryRight)
{
    const char* const seed = std::getenv("MONKEY_SEED");
    Monkey monkey(seed ? std::stoul(seed) : 1);
    EXPECT_NO_THROW(monkey.Play(20));
    fmt::print("Seen: {}\n", fmt::join(monkey.seen, " "));
    // Shows that the default run got as far as these views. Another seed takes another way and may
    // miss them, so there they aren't demanded.
    EXPECT_TRUE(seed || monkey.seen.contains("MainLevelsPreGameView"));
    EXPECT_TRUE(seed || monkey.seen.contains("TutorialOverlayView"));
    EXPECT_EQ(monkey.host.Count(LogKind::Error), 0u);
}
