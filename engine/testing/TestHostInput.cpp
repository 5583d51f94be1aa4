/*
 * Passes a test's touches, keys and focus changes on to the current input and the application;
 * only Tap also runs frames, two for each call.
 */
#include "engine/scene/SceneObject.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/testing/TestHost.h"

#include <stdexcept>

namespace Engine {

void TestHost::TouchDown(Vector2 position, int finger)
{
    Input::Current().PostFingerDown(finger, position);
}

void TestHost::TouchMove(Vector2 position, int finger)
{
    Input::Current().PostFingerMove(finger, position);
}

void TestHost::TouchUp(Vector2 position, int finger)
{
    Input::Current().PostFingerUp(finger, position);
}

void TestHost::Press(Key key)
{
    Input::Current().PostKey(key, true);
}

void TestHost::Release(Key key)
{
    Input::Current().PostKey(key, false);
}

void TestHost::SetFocused(bool focused)
{
    // CancelAll runs before the event is raised, so listeners hear of the lost focus when it is
    // done. Gaining the focus cancels nothing.
    if (!focused)
        Input::Current().CancelAll();
    Application::FocusChanged().Raise(focused);
}

void TestHost::Tap(SceneObject& object)
{
    const std::optional<Vector2> middle = MiddleOnScreen(object);
    if (!middle)
        throw std::logic_error("No camera shows the object that is to be tapped: " + object.Path());
    // The press gets a whole Step before the release is posted. The place is worked out once, so
    // an object that moves in between is still released where it was pressed.
    TouchDown(*middle);
    Step();
    TouchUp(*middle);
    Step();
}

} // namespace Engine
