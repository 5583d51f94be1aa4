#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiRect.h"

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
    if (!focused)
        Input::Current().CancelAll();
    Application::FocusChanged().Raise(focused);
}

void TestHost::Tap(SceneObject& object)
{
    Vector3 middle = object.GetTransform().Position();
    if (const auto* const rect = dynamic_cast<const UiRect*>(&object.GetTransform())) {
        const auto corners = rect->WorldCorners();
        middle = (corners[0] + corners[2]) * 0.5f;
    }
    const Handle<Canvas> canvas = object.FindAbove<Canvas>();
    const Handle<Camera> camera = canvas ? canvas->Root().camera : Scene::FindAny<Camera>();
    if (!camera)
        throw std::logic_error("No camera shows the object that is to be tapped: " + object.Path());
    const Vector3 point = camera->WorldToScreen(middle);
    TouchDown({point.x, point.y});
    Step();
    TouchUp({point.x, point.y});
    Step();
}

} // namespace Engine
