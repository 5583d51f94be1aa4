/*
 * Keeps each graphic's geometry and rebuilds it only when it is asked for and something it depends
 * on has changed. Setters merely mark it dirty; Geometry compares that mark, the rectangle, the
 * pixel size and the source revision with the last build and calls the subclass's Build. Enabled
 * graphics also stand in a shared list, from which InWorld takes those without a canvas.
 */
#include "engine/ui/Graphic.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>

namespace Engine {

namespace {

Rect BoundsOf(const UiGeometry& geometry)
{
    // minmax must not be given an empty range.
    if (geometry.vertices.empty())
        return {};
    const auto [left, right] =
        std::ranges::minmax(geometry.vertices, {}, [](const UiVertex& vertex) { return vertex.position.x; });
    const auto [bottom, top] =
        std::ranges::minmax(geometry.vertices, {}, [](const UiVertex& vertex) { return vertex.position.y; });
    return Rect::FromMinMax({left.position.x, bottom.position.y}, {right.position.x, top.position.y});
}

// Doesn't ask whether the canvas is enabled, so the graphics of a switched-off canvas don't turn
// up in the world instead.
bool IsOnCanvas(const SceneObject& object)
{
    const auto isCanvas = [](const auto& component) { return dynamic_cast<const Canvas*>(component.get()) != nullptr; };
    return std::ranges::any_of(object.Components(), isCanvas) || (object.Parent() && IsOnCanvas(*object.Parent()));
}

} // namespace

// Corners go lower left, upper left, upper right, lower right, and two triangles share the first
// and third. Indices are offset by the vertices already there: a second quad gets 4, 5, 6 and 4,
// 6, 7.
void UiGeometry::AddQuad(const Rect& rect, const Rect& textureRect, Color color)
{
    const auto first = static_cast<uint32_t>(vertices.size());
    vertices.push_back({{rect.XMin(), rect.YMin(), 0.0f}, color, {textureRect.XMin(), textureRect.YMin()}});
    vertices.push_back({{rect.XMin(), rect.YMax(), 0.0f}, color, {textureRect.XMin(), textureRect.YMax()}});
    vertices.push_back({{rect.XMax(), rect.YMax(), 0.0f}, color, {textureRect.XMax(), textureRect.YMax()}});
    vertices.push_back({{rect.XMax(), rect.YMin(), 0.0f}, color, {textureRect.XMax(), textureRect.YMin()}});
    for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
        indices.push_back(first + corner);
}

// Geometry clears the flag, while the count only moves on, so a reader can compare it with the
// value it saw last. Rebuilds for a new rectangle, pixel size or source revision don't count.
void Graphic::MarkDirty()
{
    dirty = true;
    ++changes;
}

void Graphic::SetColor(Color value)
{
    if (color == value)
        return;
    color = value;
    MarkDirty();
}

void Graphic::SetTint(Color value, float newGreyness)
{
    // A button sets its pressed or off tint each frame; without this the geometry would be rebuilt
    // each time.
    if (tint == value && greyness == newGreyness)
        return;
    tint = value;
    greyness = newGreyness;
    MarkDirty();
}

// The weights add up to 1, so white stays white. Pure red at greyness 0.9 becomes (0.37, 0.27,
// 0.27), and the tint is multiplied in after that. Greying leaves alpha alone; the tint may lower
// it.
Color Graphic::Tinted(Color own) const
{
    const float grey = own.r * 0.3f + own.g * 0.59f + own.b * 0.11f;
    return Lerp(own, {grey, grey, grey, own.a}, greyness) * tint;
}

UiRect& Graphic::GetUiRect() const
{
    // Throws std::bad_cast on any other transform; Describe requires a UiRect for this reason.
    return dynamic_cast<UiRect&>(GetTransform());
}

const UiGeometry& Graphic::Geometry()
{
    const Handle<Canvas> canvas = GetUiRect().GetCanvas();
    return Geometry(canvas ? 1.0f / canvas->PixelsPerUnit() : 0.0f);
}

const UiGeometry& Graphic::Geometry(float pixelSize)
{
    const Rect rect = GetUiRect().GetRect();
    if (dirty || rect != builtRect || pixelSize != builtPixelSize || SourceRevision() != builtRevision) {
        // Cleared before Build, so that a MarkDirty during the build still leads to another one.
        dirty = false;
        builtRect = rect;
        // Has to be set before Build, which may read it through PixelSize().
        builtPixelSize = pixelSize;
        geometry.vertices.clear();
        geometry.indices.clear();
        Build(geometry);
        geometryBounds = BoundsOf(geometry);
        builtRevision = SourceRevision(); // Building may have moved it on.
    }
    return geometry;
}

std::vector<Graphic*> Graphic::InWorld()
{
    std::vector<Graphic*> graphics;
    for (Graphic* graphic : UserInterface::Current().state->graphics) {
        if (graphic->IsActiveAndEnabled() && !IsOnCanvas(graphic->GetSceneObject()))
            graphics.push_back(graphic);
    }
    return graphics;
}

void Graphic::Enabled()
{
    UserInterface::Current().state->graphics.push_back(this);
}

void Graphic::Disabled()
{
    std::erase(UserInterface::Current().state->graphics, this);
}

void Graphic::Describe(TypeDescription<Graphic>& type)
{
    type.Is<Component>()
        .Requires<UiRect>()
        .Stored<&Graphic::color>("color")
        .Stored<&Graphic::material>("material", Optional)
        .Stored<&Graphic::isTouchTarget>("isTouchTarget");
}

} // namespace Engine
