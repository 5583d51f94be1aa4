#include "engine/ui/UiRect.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Canvas.h"

namespace Engine {

namespace {

Vector2 PointIn(const Rect& rect, Vector2 parts)
{
    return rect.Min() + rect.Size() * parts;
}

} // namespace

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

Vector2 UiRect::AnchorPoint() const
{
    const Rect parent = ParentRect();
    const Vector2 from = PointIn(parent, anchorMin);
    return from + (PointIn(parent, anchorMax) - from) * pivot;
}

void UiRect::BringUpToDate() const
{
    // Everything here follows from the authored values and the surroundings, so it may be worked out while reading.
    auto& self = const_cast<UiRect&>(*this);
    if (const UiRect* const above = Above()) {
        above->BringUpToDate();
    } else if (const Handle<Canvas> canvas = GetSceneObject().Find<Canvas>()) {
        self.FillView(*canvas);
        return;
    }
    const Rect parent = ParentRect();
    const Vector2 size = parent.Size() * (anchorMax - anchorMin) + sizeDelta;
    self.rect = {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
    const Vector2 place = AnchorPoint() + anchoredPosition;
    if (place.x != localPosition.x || place.y != localPosition.y) {
        self.localPosition = {place.x, place.y, localPosition.z};
        self.MarkMoved();
    }
}

void UiRect::FillView(const Canvas& canvas)
{
    const Canvas::View view = canvas.FilledView();
    rect = {-view.size.x * 0.5f, -view.size.y * 0.5f, view.size.x, view.size.y};
    if (!view.isSeen)
        return;
    const Transform* const parent = Parent();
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
    return GetSceneObject().FindAbove<Canvas>();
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
