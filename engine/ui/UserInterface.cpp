/*
 * Runs the interface for a frame: it passes finger notices to the touch router, rebuilds changed
 * layouts and then brings all active objects below the canvases up to date. The constructor makes
 * the instance the current one and the destructor clears that, so `Current` throws when there is
 * none.
 */
#include "engine/ui/UserInterface.h"

#include "engine/core/NoneError.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/internal/UserInterfaceState.h"

namespace Engine {

namespace {

UserInterface* currentInterface = nullptr;

// Asks for the matrix only for its effect. Parents go before their children, and an inactive child
// is left out with all below it.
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
    // Goes through a copy, so the loop holds even if handling a notice changes the list.
    for (const FingerNotice& notice : std::vector<FingerNotice>(Input::FingerNotices()))
        state->touches.Route(notice);
}

void UserInterface::Layout()
{
    // Comes before the standstill, because layouts may change rectangles and the standstill
    // promises that none changes.
    Engine::Layout::RebuildChanged();

    // Rectangles bring themselves up to date when they are asked; what is no rectangle follows them here.
    const UiRect::Standstill standstill;
    for (const Canvas* canvas : state->canvases)
        BringUpToDate(canvas->GetSceneObject());
}

void UserInterface::DrawRectangles() const
{
    for (const Canvas* canvas : state->canvases) {
        if (!canvas->IsSeen() || canvas->IsNested())
            continue;
        const auto onScreen = [canvas](Vector3 point) {
            const Vector3 pixel = canvas->camera->WorldToScreen(point);
            return Vector2{pixel.x, pixel.y};
        };
        for (const Graphic* graphic : canvas->Graphics()) {
            const std::array<Vector3, 4> corners = graphic->GetUiRect().WorldCorners();
            // Touch targets are red, other graphics a half transparent blue.
            const Color color = graphic->isTouchTarget ? Color{1.0f, 0.3f, 0.2f, 1.0f} : Color{0.3f, 0.8f, 1.0f, 0.5f};
            // The remainder joins the last corner to the first.
            for (size_t i = 0; i < corners.size(); ++i)
                DebugDraw::ScreenLine(onScreen(corners[i]), onScreen(corners[(i + 1) % corners.size()]), color);
        }
    }
}

} // namespace Engine
