/*
 * Works out rectangles from their anchors when they are read, not when they are set: the setters
 * for anchors, pivot, size and offsets only store values. `BringUpToDate` first does the same for
 * the rectangle above, then derives this one's `rect` and local position from its parent's. A top
 * rectangle with a canvas takes its size and place from the camera's view instead. A `Standstill`
 * limits this work to once for each rectangle while nothing changes.
 */
#include "engine/ui/UiRect.h"

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"

#include <cmath>
#include <utility>

namespace Engine {

namespace {

// Numbers are never used twice, so a stamp left by an earlier standstill can't pass for the
// current one.
uint64_t standstillCount = 0;
uint64_t currentStandstill = 0; // 0: none

Vector2 PointIn(const Rect& rect, Vector2 parts)
{
    return rect.Min() + rect.Size() * parts;
}

} // namespace

// Standstills may nest. If 6 starts within 5, a rectangle stamped 6 is worked out once more when
// it is asked again under 5. They must end in the reverse order of their start, as locals do.
UiRect::Standstill::Standstill()
    : outer(std::exchange(currentStandstill, ++standstillCount))
{
}

UiRect::Standstill::~Standstill()
{
    currentStandstill = outer;
}

// Passes over plain transforms in between, whereas `ParentRect` looks at the direct parent only.
// So a rectangle below a plain object has an empty parent rectangle, but the ancestors it hangs
// from are still brought up to date.
const UiRect* UiRect::Above() const
{
    for (const Transform* above = Parent(); above; above = above->Parent()) {
        if (const auto* const found = dynamic_cast<const UiRect*>(above))
            return found;
    }
    return nullptr;
}

Rect UiRect::ParentRect() const
{
    const auto* const parent = dynamic_cast<const UiRect*>(Parent());
    return parent ? parent->rect : Rect();
}

// Lies between the two anchors in proportion to the pivot. With a parent from -100 to 100, anchors
// 0 and 1 and a pivot of 0.25, it is at -50. When both anchors are the same, the pivot makes no
// difference. Reads the parent's stored `rect`, which must be up to date.
Vector2 UiRect::AnchorPoint() const
{
    const Rect parent = ParentRect();
    const Vector2 from = PointIn(parent, anchorMin);
    return from + (PointIn(parent, anchorMax) - from) * pivot;
}

void UiRect::BringUpToDate() const
{
    // Outside a standstill every question works the rectangle out anew. Within one, the first
    // question leaves the stamp and does the work, and later ones return here.
    if (currentStandstill != 0 && std::exchange(workedOutIn, currentStandstill) == currentStandstill)
        return;
    // Everything here follows from the authored values and the surroundings, so it may be worked out while reading.
    auto& self = const_cast<UiRect&>(*this);
    if (const UiRect* const above = Above()) {
        // Must come first, since `ParentRect` reads what this call stores.
        above->BringUpToDate();
    } else if (const Handle<Canvas> canvas = GetSceneObject().Find<Canvas>()) {
        self.FillView(*canvas);
        return;
    }
    const Rect parent = ParentRect();
    // A parent 400 wide, anchors 0.25 and 0.75 and a `sizeDelta` of 20 give 200 + 20 = 220; with
    // the pivot in the middle, `rect` runs from -110 to 110.
    const Vector2 size = parent.Size() * (anchorMax - anchorMin) + sizeDelta;
    self.rect = {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
    const Vector2 place = AnchorPoint() + anchoredPosition;
    // Marked as moved only on a real change, since this runs at nearly every reading.
    if (place.x != localPosition.x || place.y != localPosition.y) {
        self.localPosition = {place.x, place.y, localPosition.z};
        self.MarkMoved();
    }
}

void UiRect::FillView(const Canvas& canvas)
{
    const Canvas::View view = canvas.FilledView();
    rect = {-view.size.x * 0.5f, -view.size.y * 0.5f, view.size.x, view.size.y};
    // The size is kept up even for an unseen canvas, but its transform stays where it was.
    if (!view.isSeen)
        return;
    const Transform* const parent = Parent();
    // The view is given in the world, so position, rotation and scale are each turned into the
    // parent's space.
    const Vector3 position = parent ? parent->ToLocal(view.center) : view.center;
    const Quaternion rotation = parent ? parent->Rotation().Inverse() * view.rotation : view.rotation;
    const Vector3 above = parent ? parent->WorldScale() : Vector3::One;
    const Vector3 scale = {view.scale / above.x, view.scale / above.y, view.scale / above.z};
    if (position == localPosition && rotation == localRotation && scale == localScale)
        return;
    localPosition = position;
    localRotation = rotation;
    localScale = scale;
    MarkMoved();
}

Handle<Canvas> UiRect::GetCanvas() const
{
    const Handle<Canvas> nearest = GetSceneObject().FindAbove<Canvas>();
    return nearest ? Handle<Canvas>(nearest->Root()) : nullptr;
}

Vector2 UiRect::ScreenToLocal(Vector2 screenPoint) const
{
    const Handle<Canvas> canvas = GetCanvas();
    return canvas ? ScreenToLocal(screenPoint, *canvas).value_or(Vector2::Zero) : Vector2::Zero;
}

// Sends a ray through the pixel's point on the canvas and finds where it meets this rectangle's
// own plane, which may be turned away from the canvas.
std::optional<Vector2> UiRect::ScreenToLocal(Vector2 screenPoint, const Canvas& canvas) const
{
    const Canvas::View view = canvas.FilledView();
    if (!view.isSeen)
        return std::nullopt;
    const Vector2 parts = {
        screenPoint.x / static_cast<float>(Screen::Width()), screenPoint.y / static_cast<float>(Screen::Height())};
    const Vector2 onCanvas = (parts - Vector2{0.5f, 0.5f}) * view.size * view.scale;
    const Vector3 point = view.center + view.rotation * Vector3{onCanvas.x, onCanvas.y, 0.0f};
    // Rays of an orthographic camera are parallel; those of a perspective one spread from its
    // position.
    const Vector3 direction = canvas.camera->orthographic ? view.rotation * Vector3::Forward
                                                          : point - canvas.camera->GetTransform().Position();

    const Vector3 right = LocalToWorld().TransformDirection(Vector3::Right);
    const Vector3 up = LocalToWorld().TransformDirection(Vector3::Up);
    const float facing = Dot(Cross(right, up), direction);
    // Zero when the plane is seen edge on or an axis has no length. Written as a negation so that
    // NaN ends here too.
    if (!(std::abs(facing) > 0.0f))
        return std::nullopt;
    const Vector3 fromPivot = point - Position();
    // Solves x * right + y * up = fromPivot + t * direction. The products with `direction` make t
    // drop out, so it needn't be worked out.
    return Vector2{Dot(Cross(fromPivot, up), direction), Dot(Cross(right, fromPivot), direction)} / facing;
}

Vector2 UiRect::AnchoredPosition() const
{
    return anchoredPosition;
}

void UiRect::SetAnchors(Vector2 min, Vector2 max)
{
    anchorMin = min;
    anchorMax = max;
}

void UiRect::SetPivot(Vector2 value)
{
    pivot = value;
}

void UiRect::SetSizeDelta(Vector2 value)
{
    sizeDelta = value;
}

void UiRect::SetAnchoredPosition(Vector2 value)
{
    anchoredPosition = value;
}

// With a position of 10, a `sizeDelta` of 40 and a pivot of 0.25, the offsets are 0 and 40.
// `SetOffsets` turns these back into 40 and 10.
Vector2 UiRect::OffsetMin() const
{
    return anchoredPosition - sizeDelta * pivot;
}

Vector2 UiRect::OffsetMax() const
{
    return anchoredPosition + sizeDelta * (Vector2::One - pivot);
}

void UiRect::SetOffsets(Vector2 min, Vector2 max)
{
    sizeDelta = max - min;
    anchoredPosition = min + sizeDelta * pivot;
}

void UiRect::FillParent()
{
    SetAnchors(Vector2::Zero, Vector2::One);
    SetOffsets(Vector2::Zero, Vector2::Zero);
}

void UiRect::SetSize(Vector2 size)
{
    // `sizeDelta` counts from the anchors' rectangle, so only the difference is added: at size 220
    // with a delta of 20, asking for 300 makes the delta 100.
    sizeDelta += size - Size();
}

Rect UiRect::GetRect() const
{
    BringUpToDate();
    return rect;
}

std::array<Vector3, 4> UiRect::WorldCorners() const
{
    const Rect own = GetRect();
    return {ToWorld({own.XMin(), own.YMin(), 0.0f}), ToWorld({own.XMin(), own.YMax(), 0.0f}),
        ToWorld({own.XMax(), own.YMax(), 0.0f}), ToWorld({own.XMax(), own.YMin(), 0.0f})};
}

void UiRect::SetLocalPosition(Vector3 position)
{
    // `AnchorPoint` needs the parent's present rectangle. With an old one, the next reading would
    // put the object somewhere else than asked.
    BringUpToDate();
    anchoredPosition = Vector2{position.x, position.y} - AnchorPoint();
    Transform::SetLocalPosition(position);
}

void UiRect::Describe(TypeDescription<UiRect>& type)
{
    type.Is<Transform>()
        .Stored<&UiRect::anchorMin>("anchorMin")
        .Stored<&UiRect::anchorMax>("anchorMax")
        .Stored<&UiRect::pivot>("pivot")
        .Stored<&UiRect::sizeDelta>("sizeDelta")
        .Stored<&UiRect::anchoredPosition>("anchoredPosition");
}

} // namespace Engine
