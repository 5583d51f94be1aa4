#include "engine/ui/Canvas.h"

#include "engine/device/Screen.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

void Collect(const SceneObject& object, std::vector<Graphic*>& graphics)
{
    for (const Handle<Graphic>& graphic : object.FindAll<Graphic>()) {
        if (graphic->IsActiveAndEnabled())
            graphics.push_back(graphic.Get());
    }
    for (const auto& child : object.Children()) {
        if (child->IsActiveInScene() && child->IsAlive())
            Collect(*child, graphics);
    }
}

} // namespace

float Canvas::PixelsPerUnit() const
{
    const auto width = static_cast<float>(Screen::Width());
    const auto height = static_cast<float>(Screen::Height());
    // Mixed by powers: half way between twice and half as large lies the same size.
    const float byWidth = std::log2(std::max(width, 1.0f) / referenceSize.x);
    const float byHeight = std::log2(std::max(height, 1.0f) / referenceSize.y);
    return std::exp2(Lerp(byWidth, byHeight, matchHeight));
}

Vector2 Canvas::Size() const
{
    const Vector2 pixels{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    return pixels / PixelsPerUnit();
}

bool Canvas::IsSeen() const
{
    return IsActiveAndEnabled() && camera && camera->IsActiveAndEnabled();
}

std::vector<Graphic*> Canvas::Graphics() const
{
    std::vector<Graphic*> graphics;
    if (IsSeen())
        Collect(GetSceneObject(), graphics);
    return graphics;
}

std::vector<Canvas*> Canvas::DrawnThrough(const Camera& camera)
{
    std::vector<Canvas*> canvases;
    for (Canvas* canvas : UserInterface::Current().state->canvases) {
        if (canvas->camera.Get() == &camera && canvas->IsActiveAndEnabled())
            canvases.push_back(canvas);
    }
    return canvases;
}

Canvas::View Canvas::FilledView() const
{
    View view;
    view.size = Size();
    if (!camera)
        return view;
    const Transform& eye = camera->GetTransform();
    view.isSeen = true;
    view.center = eye.Position() + eye.Forward() * planeDistance;
    view.rotation = eye.Rotation();
    const float halfHeight = camera->orthographic
        ? camera->orthographicSize.value_or(view.size.y * 0.5f)
        : std::tan(camera->fieldOfView * 0.5f * DegreesToRadians) * planeDistance;
    view.scale = halfHeight * 2.0f / view.size.y;
    return view;
}

void Canvas::Enabled()
{
    UserInterface::Current().state->canvases.push_back(this);
}

void Canvas::Disabled()
{
    std::erase(UserInterface::Current().state->canvases, this);
}

void Canvas::Describe(TypeDescription<Canvas>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&Canvas::camera>("camera", Optional)
        .Stored<&Canvas::planeDistance>("planeDistance")
        .Stored<&Canvas::referenceSize>("referenceSize")
        .Stored<&Canvas::matchHeight>("matchHeight");
}

} // namespace Engine
