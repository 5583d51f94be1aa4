#include "engine/ui/HitTester.h"

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

bool TakesTouches(const Canvas& canvas)
{
    if (!canvas.IsSeen())
        return false;
    const std::vector<Handle<HitTester>> testers = canvas.GetSceneObject().FindAll<HitTester>();
    return std::any_of(testers.begin(), testers.end(), [](const auto& tester) { return tester->IsActiveAndEnabled(); });
}

bool Covers(const Graphic& graphic, Vector3 point, Vector3 direction)
{
    const UiRect& rect = graphic.GetUiRect();
    // Its sides in the world. One that has shrunk to nothing covers nothing.
    const Matrix4& placement = rect.LocalToWorld();
    const Vector3 right = placement.TransformDirection(Vector3::Right);
    const Vector3 up = placement.TransformDirection(Vector3::Up);
    const float facing = Dot(Cross(right, up), direction);
    if (!(std::abs(facing) > 0.0f))
        return false;
    const Vector3 fromPivot = point - rect.Position();
    return rect.GetRect().Contains(
        {Dot(Cross(fromPivot, up), direction) / facing, Dot(Cross(right, fromPivot), direction) / facing});
}

} // namespace

std::vector<Handle<Graphic>> HitTester::UnderPoint(Vector2 screenPoint)
{
    std::vector<Canvas*> canvases;
    for (Canvas* canvas : UserInterface::Current().state->canvases) {
        if (TakesTouches(*canvas))
            canvases.push_back(canvas);
    }
    // The one that is drawn last lies in front.
    std::reverse(canvases.begin(), canvases.end());
    std::stable_sort(canvases.begin(), canvases.end(),
        [](const Canvas* a, const Canvas* b) { return a->camera->depth > b->camera->depth; });

    std::vector<Handle<Graphic>> found;
    const Vector2 parts = {
        screenPoint.x / static_cast<float>(Screen::Width()), screenPoint.y / static_cast<float>(Screen::Height())};
    for (const Canvas* canvas : canvases) {
        const Canvas::View view = canvas->FilledView();
        const Vector2 onCanvas = (parts - Vector2{0.5f, 0.5f}) * view.size * view.scale;
        const Vector3 point = view.center + view.rotation * Vector3{onCanvas.x, onCanvas.y, 0.0f};
        const Vector3 direction = canvas->camera->orthographic ? view.rotation * Vector3::Forward
                                                               : point - canvas->camera->GetTransform().Position();
        const std::vector<Graphic*> graphics = canvas->Graphics();
        for (auto graphic = graphics.rbegin(); graphic != graphics.rend(); ++graphic) {
            if ((*graphic)->isTouchTarget && Covers(**graphic, point, direction))
                found.emplace_back(**graphic);
        }
    }
    return found;
}

void HitTester::Describe(TypeDescription<HitTester>& type)
{
    type.Is<Component>();
}

} // namespace Engine
