#include "engine/ui/UserInterface.h"

#include "engine/core/Guard.h"
#include "engine/core/NoneError.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/PointerHandler.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>

namespace Engine {

namespace {

UserInterface* currentInterface = nullptr;

bool Handles(const Handle<IPointerHandler>& handler)
{
    const auto* const component = dynamic_cast<const Component*>(handler.Get());
    return component && component->IsActiveAndEnabled();
}

/// The nearest object with a handler, from the frontmost touch target up; none when that reacts to nothing.
Handle<SceneObject> ReceiverAt(Vector2 position)
{
    const std::vector<Handle<Graphic>> hits = HitTester::UnderPoint(position);
    if (hits.empty())
        return nullptr;
    for (SceneObject* object = &hits.front()->GetSceneObject(); object; object = object->Parent()) {
        const std::vector<Handle<IPointerHandler>> handlers = object->FindAll<IPointerHandler>();
        if (std::any_of(handlers.begin(), handlers.end(), Handles))
            return *object;
    }
    return nullptr;
}

void Tell(const Handle<SceneObject>& receiver, void (IPointerHandler::*notice)(const PointerEvent&),
    const PointerEvent& event)
{
    if (!receiver)
        return;
    for (const Handle<IPointerHandler>& handler : receiver->FindAll<IPointerHandler>()) {
        if (Handles(handler))
            Guard::Run([&] { (*handler.*notice)(event); });
    }
}

void BringUpToDate(const SceneObject& object)
{
    object.GetTransform().LocalToWorld();
    for (const auto& child : object.Children()) {
        if (child->IsActiveInScene())
            BringUpToDate(*child);
    }
}

} // namespace

UserInterface::UserInterface()
    : state(std::make_unique<State>())
{
    currentInterface = this;
}

UserInterface::~UserInterface()
{
    currentInterface = nullptr;
}

UserInterface& UserInterface::Current()
{
    if (!currentInterface)
        ThrowNone(typeid(UserInterface));
    return *currentInterface;
}

void UserInterface::RouteTouches()
{
    for (const FingerNotice& notice : std::vector<FingerNotice>(Input::FingerNotices())) {
        const PointerEvent event = {notice.finger.id, notice.finger.position, notice.finger.cancelled};
        if (notice.change == FingerChange::Down) {
            const Handle<SceneObject> receiver = EventSystem::Current() ? ReceiverAt(event.position) : nullptr;
            if (receiver) {
                state->presses.push_back({event.finger, receiver});
                Tell(receiver, &IPointerHandler::PointerDown, event);
            }
        } else if (notice.change == FingerChange::Up) {
            const auto press = std::find_if(state->presses.begin(), state->presses.end(),
                [&](const State::Press& p) { return p.finger == event.finger; });
            if (press == state->presses.end())
                continue;
            const Handle<SceneObject> receiver = press->receiver;
            state->presses.erase(press);
            const bool isClick =
                !event.cancelled && EventSystem::Current() && receiver && ReceiverAt(event.position) == receiver;
            Tell(receiver, &IPointerHandler::PointerUp, event);
            if (isClick)
                Tell(receiver, &IPointerHandler::PointerClick, event);
        }
    }
}

void UserInterface::Layout()
{
    // Rectangles bring themselves up to date when they are asked; what is no rectangle follows them here.
    for (const Canvas* canvas : state->canvases)
        BringUpToDate(canvas->GetSceneObject());
}

void UserInterface::DrawRectangles() const
{
    for (const Canvas* canvas : state->canvases) {
        const auto onScreen = [canvas](Vector3 point) {
            const Vector3 pixel = canvas->camera->WorldToScreen(point);
            return Vector2{pixel.x, pixel.y};
        };
        for (const Graphic* graphic : canvas->Graphics()) {
            const std::array<Vector3, 4> corners = graphic->GetUiRect().WorldCorners();
            const Color color = graphic->isTouchTarget ? Color{1.0f, 0.3f, 0.2f, 1.0f} : Color{0.3f, 0.8f, 1.0f, 0.5f};
            for (size_t i = 0; i < corners.size(); ++i)
                DebugDraw::ScreenLine(onScreen(corners[i]), onScreen(corners[(i + 1) % corners.size()]), color);
        }
    }
}

} // namespace Engine
