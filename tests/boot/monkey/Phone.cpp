/*
 * Moves the booted game on frame by frame and checks it on the way. Waiting, tapping and time in
 * the background all pass through Step, which runs the host, reads the new log lines, lets the
 * ledger and the career check the frame, and looks at the views now and then. Kill and Quit take
 * these watchers off the old game and put them on the new one. The points in `touches` decide
 * whether a finger goes down, moves or comes up.
 */
#include "tests/boot/monkey/Phone.h"

#include "boot/DevelopmentLogin.h"
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/device/Alert.h"
#include "engine/device/Screen.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/ui/Button.h"
#include "level/progression/LevelProgression.h"
#include "meta/features/completionist/CompletionistPersistableState.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/screens/IView.h"
#include "tests/boot/monkey/Scenery.h"

#include <algorithm>
#include <fmt/ranges.h>
#include <numeric>

namespace MonkeyPlay {

using Engine::Screen;
using Engine::Vector2;

namespace {

constexpr int FirstLevelWithEveryFeature = 20;
constexpr int FramesBetweenLooks = 10; // No view comes and goes faster.

} // namespace

// Members are built in the order in which the class declares them, which is why the service, the
// game, the tally and the presses stand before the career and the ledger that are given them.
Phone::Phone(uint32_t seed)
    : game({.seed = static_cast<int32_t>(seed)})
    , career(game, presses, reached)
    , ledger(game, service, presses, career, reached)
    , seed(seed)
    , random(seed)
{
    game.startsViewTutorials = true;
    // Seed 4 has every feature and no login, 5 is new without one, 6 has every feature and a
    // login, 7 is new with one.
    if (seed % 4 >= 2)
        DevelopmentLogin::SetWanted("monkey");
    game.Start();
    if (HasEveryFeature())
        OpenEveryFeature();
    Listen();
    if (HasEveryFeature()) {
        game.FinishBoot(); // Only then is the stock heard of.
        Wait(90);
    }
}

void Phone::Listen()
{
    // The old clicks, times and decisions belong to the game before, so they go before anything
    // listens to the new one.
    presses.Forget();
    career.Listen();
    ledger.Listen();
}

void Phone::StopListening()
{
    ledger.Close();
    career.Close();
}

void Phone::OpenEveryFeature()
{
    // Levels 20 to 33.
    game.Progression()->SetNextLevelToPlay(FirstLevelWithEveryFeature + Below(14));
    game.Inventory()->Add("Life", Below(6), "Test");
    game.Inventory()->Add("Coin", 1000 * Below(8), "Test");
    game.Inventory()->Add("Completionist", 1 + Below(5), "Test");

    // Replays begin after these, and so come to the creatures too.
    const auto settings = game.Get<Korvane::IUserSettings>();
    auto& cleared =
        settings->GetSettings<Client::Completionist::Data::CompletionistPersistableState>()->CompletedLevels;
    // At most 18 levels, counted from 0, so all of them lie before the level that is played next.
    // A draw of 3 gives 0, 1 and 2.
    cleared.resize(Below(FirstLevelWithEveryFeature - 1));
    std::iota(cleared.begin(), cleared.end(), 0);
    settings->SaveLocalSettings();
}

void Phone::Step(float seconds)
{
    game.host.Step(seconds);
    // The count goes on from frame to frame, so each line is judged once.
    for (const auto& lines = game.host.Lines(); linesRead < lines.size(); ++linesRead) {
        const Engine::LogMessage& line = lines[linesRead];
        Require(line.kind != Engine::LogKind::Exception && line.kind != Engine::LogKind::Error,
            "nothing fails, but the log says: " + line.text);
    }
    // The checks come before the clock of the presses moves on, and the look at the views after
    // it, so a look carries the time at the end of its frame.
    ledger.CheckFrame(seconds);
    career.CheckFrame();
    presses.Pass(seconds);
    if (++frames % FramesBetweenLooks == 0)
        LookAtViews();
}

void Phone::LookAtViews()
{
    const std::multiset<std::string> views = ShownViews();
    presses.Look(views);
    for (const std::string& view : views) {
        // This is why the views come as a multiset: a set would hide the second copy.
        Require(views.count(view) == 1, "there is only one " + view);
        seen.insert(view);
    }
}

void Phone::Wait(int frameCount)
{
    for (; frameCount > 0; --frameCount)
        Step();
}

void Phone::StayAway(float seconds)
{
    // The whole absence is one long step, taken while paused. Focus goes before the pause and
    // returns after it.
    LoseFocus();
    game.host.SetPaused(true);
    Step(seconds);
    game.host.SetPaused(false);
    game.host.SetFocused(true);
}

void Phone::Kill()
{
    StopListening();
    // A finger still noted as down would send its next touch as a move, though the new game never
    // saw it go down.
    touches = {};
    game.KillAndStartAgain();
    ledger.WriteOffKill();
    Listen();
    ++reached["kill"];
}

void Phone::Quit()
{
    const auto owned = [this] { return std::tuple(game.Coins(), game.Lives(), game.Progression()->MainLevelNumber()); };
    Step();
    std::tuple<int, int, int> before; // Quitting takes a frame, in which a level may begin.
    // Read at the signal itself, so that changes in the last frame count on both sides of the
    // comparison.
    const Engine::Subscription quitting = Engine::Application::Quitting().Subscribe([&] { before = owned(); });
    touches = {};
    game.host.QuitAndRestart();
    // Later than in Kill, so the watchers still hear what happens while the game quits.
    StopListening();
    game.Start();
    Require(owned() == before, fmt::format("quitting keeps {}, not {}", before, owned()));
    Listen();
    ++reached["quit"];
}

void Phone::BecomePoor()
{
    const auto inventory = game.Inventory();
    for (const char* const item : {"Life", "TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"})
        inventory->Consume(item, inventory->GetAmount(item), "Test");
    // Two times in three, at most 599 coins stay: of 3000 with a draw of 250, 2750 are spent. Who
    // has less than the draw keeps all.
    if (!OneIn(3))
        inventory->Consume("Coin", std::max(game.Coins() - Below(600), 0), "Test");
    Step();
}

void Phone::Touch(int finger, Vector2 point)
{
    // The exchange notes the new point and tells whether the finger was down already, in which
    // case it only moves. A finger beyond the last makes at() throw.
    if (std::exchange(touches.at(finger), point))
        return game.host.TouchMove(point, finger);
    presses.Expect();
    game.host.TouchDown(point, finger);
}

void Phone::Lift(int finger)
{
    if (const auto point = std::exchange(touches.at(finger), std::nullopt))
        game.host.TouchUp(*point, finger);
}

void Phone::TapAt(const std::vector<Vector2>& points)
{
    for (int finger = 0; const Vector2& point : points) {
        // A finger that still rests somewhere comes up first, or the tap would be a move. Each
        // point takes its own finger, so there can't be more than three.
        Lift(finger);
        Touch(finger++, point);
    }
    // Held for 0 to 2 frames; with 0, down and up fall between the same two frames.
    Wait(Below(3));
    for (int finger = 0; finger < std::ssize(points); ++finger)
        Lift(finger);
}

bool Phone::TapFirstOf(const std::vector<std::string>& names)
{
    const std::vector<Vector2> buttons = ShownButtons(names);
    if (!buttons.empty())
        TapAt({buttons.back()});
    return !buttons.empty();
}

void Phone::LoseFocus()
{
    game.host.SetFocused(false);
    // Forgotten without coming up, so the next touch of each finger is a new press.
    touches = {};
}

bool Phone::IsPlayable()
{
    const auto huds = FindActive<Client::Quarlow::IMainLevelsGameView>();
    return !huds.empty() && huds.front()->Input().AreButtonsAllowed() && !Client::Quarlow::TouchPilot::ButtonAskedFor()
        && !Engine::Alert::Front();
}

std::multiset<std::string> Phone::ShownViews()
{
    std::multiset<std::string> names;
    for (const auto& view : FindActive<KorvaneModules::ViewFramework::IView>()) {
        // FindActive leaves out only whole roots that aren't alive, so each view has to be asked
        // itself.
        if (dynamic_cast<const Engine::Component&>(*view).IsActiveAndEnabled())
            names.insert(NameOf(*view));
    }
    return names;
}

std::vector<Vector2> Phone::ShownButtons(const std::vector<std::string>& names)
{
    std::vector<Vector2> middles;
    for (const auto& button : FindActive<Engine::Button>()) {
        const Engine::SceneObject& object = button->GetSceneObject();
        if (!button->IsActiveAndEnabled() || (!names.empty() && std::ranges::count(names, object.Name()) == 0))
            continue;
        if (const std::optional<Vector2> middle = Engine::MiddleOnScreen(object))
            middles.push_back(*middle);
    }
    return middles;
}

Vector2 Phone::AnyButton()
{
    const std::vector<Vector2> buttons = ShownButtons();
    return buttons.empty() ? Anywhere() : AnyOf(buttons);
}

Vector2 Phone::Anywhere()
{
    return {static_cast<float>(Below(Screen::Width())), static_cast<float>(Below(Screen::Height()))};
}

} // namespace MonkeyPlay
