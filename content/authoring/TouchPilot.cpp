/*
 * Plays a level through posted finger events, as a hand on the screen would. Each call of Steer
 * either drags the joystick where the LevelPilot wants to go or, while the joystick is off, taps
 * the button that a tutorial message waits for. Between calls, the finger member holds the place
 * where the finger is down and is empty when it is up, so that a press can be followed by its
 * lift.
 */
#include "content/authoring/TouchPilot.h"

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiRect.h"
#include "level/steering/JoystickController.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/MainWorld.h"
#include "meta/hud/InGameBoosterButton.h"
#include "presentation/tutorials/TutorialMessageBoxes.h"

namespace Client::Quarlow {

using namespace KorvaneModules::Quarlow;
using Engine::Input;
using Engine::Scene;
using Engine::Screen;

namespace {

constexpr int Finger = 0;
constexpr Vector2 FirstTouch = {0.72f, 0.24f}; // parts of the screen: where a right thumb rests

} // namespace

TouchPilot::TouchPilot(LevelPilot pilot)
    : pilot(std::move(pilot))
{
}

bool TouchPilot::CanSteer()
{
    const Handle<JoystickController> joystick = Scene::FindAny<JoystickController>();
    return joystick && (joystick->IsInputEnabled() || ButtonAskedFor());
}

// The booster's box goes first, and counts only once it has a button.
Handle<Engine::Button> TouchPilot::ButtonAskedFor()
{
    if (const auto box = Scene::FindAny<MessageBoxTutorial_Booster>(); box && box->BoosterButton())
        return box->BoosterButton()->button;
    if (const auto box = Scene::FindAny<MessageBoxTutorial_Bomb>(); box && box->IsActiveAndEnabled())
        return box->continueButton;
    return nullptr;
}

Ref<ILevelPlayServices> TouchPilot::RunningLevel()
{
    const Handle<MainWorld> world = Scene::FindAny<MainWorld>();
    if (!world)
        return nullptr;
    // The services are reached through an element, so a world without elements counts as no
    // running level.
    const std::vector<Handle<Element>> elements = world->Elements().IterateElements();
    return elements.empty() ? nullptr : elements.front()->LevelPlayServices();
}

bool TouchPilot::Steer()
{
    if (!CanSteer()) {
        LetGo();
        return false;
    }
    const Handle<JoystickController> joystick = Scene::FindAny<JoystickController>();
    if (!joystick->IsInputEnabled()) {
        // CanSteer was true though the joystick is off, so there is a button to dereference.
        Tap(*ButtonAskedFor());
        return true;
    }
    const auto width = static_cast<float>(Screen::Width());
    const Vector2 middle = {FirstTouch.x * width, FirstTouch.y * static_cast<float>(Screen::Height())};
    if (!joystick->HasActiveTouch()) {
        LetGo(); // The joystick may have dropped the finger.
        Input::Current().PostFingerDown(Finger, middle);
    }
    // Half the joystick's width, from canvas units to pixels: 200 units on a canvas 1000 wide and
    // a screen of 2000 pixels make a full drag of 200 pixels.
    const float fullDrag = joystick->joystickSize.x * 0.5f * width / joystick->canvasRectTransform->Size().x;
    const Ref<ILevelPlayServices> level = RunningLevel();
    // Without a level the finger rests where it went down, which asks for no direction.
    finger = level ? middle + pilot.Steer(*level) * fullDrag : middle;
    Input::Current().PostFingerMove(Finger, *finger);
    return true;
}

// A tap takes two calls, one to press and one to lift. A finger still down from steering is lifted
// first, and the button is pressed on the call after.
void TouchPilot::Tap(const Engine::Button& button)
{
    if (finger)
        return LetGo();
    finger = Engine::MiddleOnScreen(button.GetSceneObject());
    if (finger)
        Input::Current().PostFingerDown(Finger, *finger);
}

void TouchPilot::LetGo()
{
    // The exchange empties the member while its last place is posted, so a second call does
    // nothing.
    if (finger)
        Input::Current().PostFingerUp(Finger, *std::exchange(finger, std::nullopt));
}

} // namespace Client::Quarlow
