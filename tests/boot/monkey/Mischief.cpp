/*
 * Wreaks random havoc on a running game, one action per call, with the choices drawn through the
 * phone. DoSomething may leave fingers and keys down and the screen at an odd size, so LetGo has
 * to run before anyone plays in earnest. The service is upset separately: UpsetTheService and
 * CalmTheService share the flag that says it has been killed, and the service is started again
 * before it gets another order.
 */
#include "tests/boot/monkey/Mischief.h"

#include "engine/device/Alert.h"
#include "engine/device/Screen.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "tests/boot/monkey/Phone.h"

#include <fmt/format.h>

namespace MonkeyPlay {

using Engine::Key;

namespace {

constexpr std::array Keys = {Key::Left, Key::Right, Key::Up, Key::Down, Key::Escape, Key::Space, Key::Enter};
constexpr std::array OddFrames = {0.0f, 0.00001f, 0.3f, 30.0f}; // seconds
/// Seconds: a glance at a message; a life; a session; an entry of the collection event.
constexpr std::array Absences = {0.0f, 1.0f, 2.0f, 2.0f, 1800.0f, 4000.0f, 270'000.0f};

constexpr std::array Paths = {"/", "/", "/store", "/store/buy", "/store/buy", "/store/deliveries", "/collect", "/game",
    "/devices", "/users", "/user-settings"};
/// A frame waits for half a second, so a slow answer comes some frames late.
constexpr std::array Orders = {"mute", "slow 0.6", "rubbish", "rubbish", "status 404", "status 500", "code -7",
    "code -8", "code -9", "code -10", "code -11", "code -13", "code -1000"};

} // namespace

Mischief::Mischief(Phone& phone)
    : news(phone)
    , phone(phone)
{
}

void Mischief::DoSomething()
{
    if (const auto alert = Engine::Alert::Front(); alert && phone.OneIn(3))
        alert->Press(phone.Below(alert->Buttons().size()));

    const int finger = phone.Below(Phone::Fingers);
    // The limits add up: 22 rolls in 100 tap one button, the next 8 tap two, and 79 to 99 just
    // wait. A new case shifts all limits below it.
    const int roll = phone.Below(100);
    if (roll < 22)
        phone.TapAt({phone.AnyButton()});
    else if (roll < 30)
        phone.TapAt({phone.AnyButton(), phone.AnyButton()});
    else if (roll < 35)
        TapAgainAndAgain();
    else if (roll < 39)
        TurnBack();
    else if (roll < 40)
        news.Arrive();
    else if (roll < 48)
        phone.Touch(finger, phone.OneIn(2) ? phone.AnyButton() : phone.Anywhere());
    else if (roll < 54)
        phone.Lift(finger);
    else if (roll < 60)
        phone.game.host.Press(phone.AnyOf(Keys));
    else if (roll < 66)
        phone.game.host.Release(phone.AnyOf(Keys));
    else if (roll < 69)
        Interrupt();
    else if (roll < 71)
        Engine::Screen::SetSize(1 + phone.Below(1500), 1 + phone.Below(1500));
    else if (roll < 75)
        phone.Step(phone.AnyOf(OddFrames));
    else if (roll < 79)
        BringTheEndNear();
    else
        phone.Wait(phone.Below(40));
    phone.Wait(phone.Below(2));
}

void Mischief::LetGo()
{
    // Nobody records what is held, so this goes through all fingers and all keys that DoSomething
    // can press.
    for (int finger = 0; finger < Phone::Fingers; ++finger)
        phone.Lift(finger);
    for (const Key key : Keys)
        phone.game.host.Release(key);
    // Monkey::TryToSteer counts on this size: its swipes start at 270, the middle of this width.
    Engine::Screen::SetSize(540, 1168);
    phone.Wait(3);
}

void Mischief::TapAgainAndAgain()
{
    // The point is chosen once, so later taps land there even when the button has gone and
    // something else has taken its place.
    const Engine::Vector2 point = phone.AnyButton();
    for (int left = 2 + phone.Below(4); left > 0; --left) {
        phone.TapAt({point});
        phone.Wait(phone.Below(10));
    }
}

/// Presses something, and thinks better of it at once.
void Mischief::TurnBack()
{
    phone.TapAt({phone.AnyButton()});
    phone.Wait(phone.Below(30));
    phone.TapFirstOf({"Exit", "Back", "Close", "Done", "Quit"});
}

void Mischief::Interrupt()
{
    if (phone.OneIn(2))
        return phone.StayAway(phone.AnyOf(Absences));
    phone.LoseFocus();
    phone.Step(static_cast<float>(phone.Below(3)));
    phone.game.host.SetFocused(true);
}

/// No monkey would live to see the end of a level.
void Mischief::BringTheEndNear()
{
    if (!Phone::IsPlayable())
        return;
    auto& level = phone.game.Level();
    // Bit 1 clears the time, bit 2 collects for open goals, bit 4 takes bombs. A 5 thus clears the
    // time and takes bombs; 0 can't come up.
    const int ends = 1 + phone.Below(7); // any of the three, also together
    if (ends & 1)
        level.Time().Clear();
    for (const auto& element : level.World().Elements().IterateElements()) {
        // Asked anew for each element, so a goal that is completed during the loop takes no more.
        const auto goal = element ? level.LevelGoals().GetGoal(element->Id()) : nullptr;
        if (((ends & 2) && goal && !goal->IsCompleted()) || ((ends & 4) && element && element->Id() == "Bomb"))
            level.World().CollectElement(*element);
    }
}

void Mischief::UpsetTheService()
{
    const int roll = phone.Below(10);
    // A dead service is revived by the next call, whatever the roll. A living one is calmed by 2
    // rolls in 10, killed by 1, and given an order by 7.
    if (isServiceDead || roll < 2) {
        CalmTheService();
    } else if (roll < 3) {
        phone.service.Kill();
        isServiceDead = true;
        ++phone.reached["death of the service"];
    } else {
        GiveAnOrder();
    }
}

void Mischief::GiveAnOrder()
{
    const std::string path = phone.AnyOf(Paths);
    const std::string order = phone.AnyOf(Orders);
    // Each exchange that isn't answered at once costs half a second of real time.
    const bool takesTime = order == "mute" || order.starts_with("slow");
    // Makes, for example, "/store/buy status 404 --times 12"; slow and mute orders last for 3
    // exchanges at most.
    phone.service.Order(fmt::format("{} {} --times {}", path, order, 1 + phone.Below(takesTime ? 3 : 30)));
    ++phone.reached["order to the service"];
}

void Mischief::CalmTheService()
{
    // Reads and clears the flag in one step, so that calming a living service doesn't start it a
    // second time.
    if (std::exchange(isServiceDead, false))
        phone.service.Start();
    phone.service.Order("/ normal");
    phone.service.Run({"store", "release"});
}

} // namespace MonkeyPlay
