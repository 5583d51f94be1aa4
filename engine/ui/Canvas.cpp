/*
 * Works out which canvas is outermost, how large its units are, where it lies before its camera
 * and which graphics it shows. Enabled canvases stand in a list in the shared interface state,
 * which DrawnThrough filters by camera. Size, scale and view are computed anew at each call, so
 * they follow the screen and the camera without being told.
 */
#include "engine/ui/Canvas.h"

#include "engine/device/Screen.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/resources/internal/ProjectTables.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/DrawingOrder.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Climbs from canvas to canvas until none lies above. The search begins at the parent object, so
// it can't find this canvas again.
Canvas& Canvas::Root() const
{
    const SceneObject* const parent = GetSceneObject().Parent();
    const Handle<Canvas> above = parent ? parent->FindAbove<Canvas>() : nullptr;
    return above ? above->Root() : const_cast<Canvas&>(*this);
}

// Pairs compare by layer first: order 5 in the third layer gives {2, 5} and lies before {1, 100}.
// Without a layer name or a table the place is 0, the same as for the first layer.
std::pair<int, int> Canvas::Rank() const
{
    const Ref<ProjectTables> tables =
        sortingLayer.empty() ? nullptr : Resources::LoadAny(ProjectTables::Path).As<ProjectTables>();
    if (!tables)
        return {0, sortingOrder};
    const auto found = std::ranges::find(tables->sortingLayers, sortingLayer);
    const auto place = found == tables->sortingLayers.end() ? 0 : found - tables->sortingLayers.begin();
    return {static_cast<int>(place), sortingOrder};
}

// With `matchHeight` 1 only the height counts: 1389 pixels for a reference of 2778 give log2(0.5)
// = -1, so half a pixel per unit, and Size() is 2778 units high again.
float Canvas::PixelsPerUnit() const
{
    const auto width = static_cast<float>(Screen::Width());
    const auto height = static_cast<float>(Screen::Height());
    // Mixed by powers: half way between twice and half as large lies the same size.
    const float byWidth = std::log2(std::max(width, 1.0f) / referenceSize.x);
    // At least one pixel, as the logarithm of 0 is minus infinity and would leave Size() without a
    // usable number.
    const float byHeight = std::log2(std::max(height, 1.0f) / referenceSize.y);
    return std::exp2(Lerp(byWidth, byHeight, matchHeight));
}

Vector2 Canvas::Size() const
{
    const Vector2 pixels{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    return pixels / PixelsPerUnit();
}

bool Canvas::HasCamera() const
{
    return camera && !camera->GetSceneObject().IsBelow(GetSceneObject());
}

bool Canvas::IsSeen() const
{
    // The camera of the root decides; one set on a nested canvas is not looked at.
    const Canvas& root = Root();
    return IsActiveAndEnabled() && root.IsEnabled() && root.HasCamera() && root.camera->IsActiveAndEnabled();
}

std::vector<Graphic*> Canvas::Graphics() const
{
    std::vector<Graphic*> graphics;
    if (!IsSeen())
        return graphics;
    // The order is made for the root's whole camera and then sifted, so that the graphics of a
    // nested canvas keep the order they have in the full picture.
    const DrawingOrder order(*Root().camera);
    for (const DrawingOrder::Entry& entry : order.Entries()) {
        if (entry.graphic->GetSceneObject().IsBelow(GetSceneObject()))
            graphics.push_back(entry.graphic);
    }
    return graphics;
}

// Goes by the order of enabling: a canvas switched off and on again moves to the end, which can
// change whose height counts as the first.
std::vector<Canvas*> Canvas::DrawnThrough(const Camera& camera)
{
    std::vector<Canvas*> canvases;
    for (Canvas* canvas : UserInterface::Current().state->canvases) {
        if (canvas->camera.Get() == &camera && canvas->IsActiveAndEnabled() && !canvas->IsNested())
            canvases.push_back(canvas);
    }
    return canvases;
}

Canvas::View Canvas::FilledView() const
{
    View view;
    view.size = Size();
    if (!HasCamera())
        return view;
    const Transform& eye = camera->GetTransform();
    // Says only that a camera counts, not that it is enabled; IsSeen() asks for that too.
    view.isSeen = true;
    view.center = eye.Position() + eye.Forward() * planeDistance;
    view.rotation = eye.Rotation();
    // Half of what the camera sees at the canvas's distance. An orthographic camera without a size
    // takes half the canvas height, which makes the scale 1. A perspective one with 60 degrees at
    // distance 10 sees tan(30°) * 10 = 5.77, so a canvas 2778 high gets the scale 11.55 / 2778 =
    // 0.0042.
    const float halfHeight = camera->orthographic
        ? camera->orthographicSize.value_or(view.size.y * 0.5f)
        : std::tan(camera->fieldOfView * 0.5f * DegreesToRadians) * planeDistance;
    view.scale = halfHeight * 2.0f / view.size.y;
    return view;
}

void Canvas::Enabled()
{
    // The list holds plain pointers, so each Enabled needs its Disabled before the canvas goes
    // away.
    UserInterface::Current().state->canvases.push_back(this);
}

void Canvas::Disabled()
{
    std::erase(UserInterface::Current().state->canvases, this);
}

std::vector<std::string> Canvas::Faults() const
{
    // No camera at all is allowed. With one set, HasCamera can only fail because it lies below the
    // canvas.
    if (!camera || HasCamera())
        return {};
    return {"its camera lies below it"};
}

void Canvas::Describe(TypeDescription<Canvas>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&Canvas::camera>("camera", Optional)
        .Stored<&Canvas::planeDistance>("planeDistance")
        .Stored<&Canvas::referenceSize>("referenceSize")
        .Stored<&Canvas::matchHeight>("matchHeight")
        .Stored<&Canvas::overridesSorting>("overridesSorting")
        .Stored<&Canvas::sortingLayer>("sortingLayer")
        .Stored<&Canvas::sortingOrder>("sortingOrder");
}

} // namespace Engine
