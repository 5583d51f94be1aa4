/*
 * Turns touches into a movement vector. Fingers that may steer are kept in freeFingers from touch
 * to release, and at most one of them is the movementFinger. A finger steers at once when it goes
 * down on a free spot, or later by being dragged far enough while none steers. SteerWith and Stop
 * begin and end the steering, set the visuals and raise the shown and hidden events. Enabled and
 * Disabled bound the time in which touches are heard.
 */
#include "level/steering/JoystickController.h"

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/PointerHandler.h"
#include "level/steering/JoystickVisuals.h"
#include "meta/levelflow/ILevelTransitionView.h"

#include <algorithm>

using Engine::Finger;
using Engine::Input;
using Engine::Vector2;

namespace {

/// What covers a level while it appears keeps touches from what lies below; but whoever touches it means the level.
bool IsOverInterface(Vector2 screenPosition)
{
    // Without an event system nothing can be tested, so the point counts as covered and doesn't
    // steer.
    if (!Engine::EventSystem::Current())
        return true;
    const auto touched = Engine::HitTester::UnderPoint(screenPosition);
    // The first hit alone decides: if it lies under a level transition view, the touch passes as
    // one on the level.
    return !touched.empty()
        && !touched.front()->GetSceneObject().FindAbove<Client::ViewControllers::ILevelTransitionView>();
}

bool IsOurs(const Finger& finger)
{
    return (!finger.isSimulated || JoystickController::TouchSimulationAllowedInEditor)
        && finger.position.x <= static_cast<float>(Engine::Screen::Width());
}

} // namespace

void JoystickController::Enabled()
{
    fingerDown = Input::FingerDown().Subscribe([this](const Finger& finger) { OnFingerDown(finger); });
    fingerMoved = Input::FingerMoved().Subscribe([this](const Finger& finger) { OnFingerMoved(finger); });
    fingerUp = Input::FingerUp().Subscribe([this](const Finger& finger) { OnFingerUp(finger); });
    // These fingers have had their down event already. They are listed without the interface test,
    // which OnFingerMoved makes up for before one of them may steer.
    for (const Finger& finger : Input::Touches()) { // It came while the level was being built.
        if (IsOurs(finger))
            freeFingers.push_back({finger.id, finger.position, finger.position});
    }
}

void JoystickController::Start()
{
    joystickVisuals->Ring().SetSize(joystickSize);
    if (!HasActiveTouch())
        Stop();
}

void JoystickController::Disabled()
{
    fingerDown = {};
    fingerMoved = {};
    fingerUp = {};
    freeFingers.clear();
    Stop(); // Nobody would tell that the finger goes up.
}

// freeFingers is kept, so a finger still held down can steer by a new drag once input is allowed
// again.
void JoystickController::BlockInput()
{
    isInputAllowed = false;
    Stop();
}

// Also runs when no finger steers, so listeners may get the hidden event without a shown one
// before it. movementValue is zero by the time they are called.
void JoystickController::Stop()
{
    movementFinger.reset();
    movementValue = Vector2::Zero;
    if (joystickVisuals) {
        joystickVisuals->Knob().SetAnchoredPosition(Vector2::Zero);
        joystickVisuals->SetVisualsActive(false);
    }
    joystickHidden.Raise();
}

// Scales by the share of the screen: x 250 on a screen 1000 wide becomes 125 on a canvas 500 wide.
Vector2 JoystickController::ScreenPositionToAnchoredPosition(Vector2 screenPosition) const
{
    const Vector2 canvas = canvasRectTransform->Size();
    return {screenPosition.x / static_cast<float>(Engine::Screen::Width()) * canvas.x,
        screenPosition.y / static_cast<float>(Engine::Screen::Height()) * canvas.y};
}

void JoystickController::SteerWith(const FreeFinger& finger)
{
    movementFinger = finger.id;
    movementValue = Vector2::Zero;
    joystickVisuals->SetVisualsActive(true);
    joystickVisuals->Ring().SetSize(joystickSize);
    // The ring goes to the resting place, not to where the finger is now, so a drag that starts
    // the steering has an offset from the ring at once.
    joystickVisuals->Ring().SetAnchoredPosition(ScreenPositionToAnchoredPosition(finger.restingPlace));
    joystickShown.Raise();
}

void JoystickController::OnFingerDown(const Finger& finger)
{
    if (!IsOurs(finger) || IsOverInterface(finger.position))
        return;
    // Listed even when it can't steer yet, so that it can take over later.
    freeFingers.push_back({finger.id, finger.position, finger.position});
    if (isInputAllowed && !movementFinger)
        SteerWith(freeFingers.back());
}

void JoystickController::OnFingerMoved(const Finger& finger)
{
    const auto free = std::ranges::find(freeFingers, finger.id, &FreeFinger::id);
    if (free == freeFingers.end())
        return;
    // Measured in screen heights: 100 pixels on a screen 2000 high are 0.05.
    const float way = Distance(free->restingPlace, finger.position) / static_cast<float>(Engine::Screen::Height());
    // While input is blocked or a finger steers, the resting place moves along. A finger therefore
    // has to be dragged the full threshold anew before it takes over.
    if (!isInputAllowed || movementFinger)
        free->restingPlace = finger.position;
    else if (way >= Engine::DragThreshold && !IsOverInterface(free->start))
        SteerWith(*free);
    // Tested after the block above, so a finger that has just begun to steer gets its value from
    // this same event.
    if (movementFinger != finger.id)
        return;
    const Vector2 offset =
        ScreenPositionToAnchoredPosition(finger.position) - joystickVisuals->Ring().AnchoredPosition();
    // With a ring 200 wide the radius is 100. An offset of 150 leaves the knob at the rim, at 100,
    // while the value's length is 1.5 or maxExtendedRange, whichever is less. An offset of 50
    // gives 0.5. The width must not be 0, as it divides.
    const float radius = joystickSize.x * 0.5f;
    const float range = offset.Length() / radius;
    joystickVisuals->Knob().SetAnchoredPosition(range <= 1.0f ? offset : offset.Normalized() * radius);
    movementValue = offset.Normalized() * std::min(range, maxExtendedRange);
}

void JoystickController::OnFingerUp(const Finger& finger)
{
    // Removes the finger whether it steered or not; the joystick stops just for the one that did.
    // Another finger still down doesn't take over until it is dragged.
    std::erase_if(freeFingers, [&](const FreeFinger& free) { return free.id == finger.id; });
    if (movementFinger == finger.id)
        Stop();
}

void JoystickController::Describe(Engine::TypeDescription<JoystickController>& type)
{
    type.Is<Engine::Component>()
        .Stored<&JoystickController::joystickVisuals>("joystickVisuals")
        .Stored<&JoystickController::maxExtendedRange>("maxExtendedRange")
        .Stored<&JoystickController::canvasRectTransform>("canvasRectTransform")
        .Stored<&JoystickController::joystickSize>("joystickSize");
}
