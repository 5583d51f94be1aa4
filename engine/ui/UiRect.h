#pragma once

#include "engine/math/Rect.h"
#include "engine/scene/Transform.h"

#include <array>
#include <optional>

namespace Engine {

class Canvas;

/// The transform of things on a canvas: a rectangle held to its parent's by anchors. Right at once whenever asked.
class UiRect final : public Transform {
public:
    /// Where the corners are held, as parts 0..1 of the parent's rectangle from the bottom left.
    Vector2 anchorMin = {0.5f, 0.5f};
    Vector2 anchorMax = {0.5f, 0.5f};
    /// The point of this rectangle that `anchoredPosition` places, as parts of its size.
    Vector2 pivot = {0.5f, 0.5f};
    /// Size beyond that of the anchors' rectangle.
    Vector2 sizeDelta = {100.0f, 100.0f};
    /// The pivot's place from the anchors' reference point.
    Vector2 anchoredPosition;

    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    Vector2 Pivot() const { return pivot; }
    Vector2 SizeDelta() const { return sizeDelta; }
    Vector2 AnchoredPosition() const;
    void SetAnchors(Vector2 min, Vector2 max);
    void SetPivot(Vector2 value);
    void SetSizeDelta(Vector2 value);
    void SetAnchoredPosition(Vector2 value);
    /// Distance of the lower left corner from the lower left anchor, and of the upper right one from its anchor.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsets(Vector2 min, Vector2 max);
    /// Covers the parent's whole rectangle.
    void FillParent();
    /// Whatever the anchors say.
    void SetSize(Vector2 size);

    /// Around the pivot, which lies at the origin of the object's own space.
    Rect GetRect() const;
    Vector2 Size() const { return GetRect().Size(); }
    /// In the world: lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

    /// Where a pixel of the screen lies in its own space; its pivot when it isn't seen or has shrunk to nothing.
    Vector2 ScreenToLocal(Vector2 screenPoint) const;
    /// The same for one who knows its outermost canvas, with none instead of the pivot.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint, const Canvas& canvas) const;

    /// The outermost canvas on or above this object; none in the world.
    Handle<Canvas> GetCanvas() const;

    /// Moves the anchored position to match; z stays free.
    void SetLocalPosition(Vector3 position) override;

    /// A promise that no rectangle is changed while it lives, so that each is worked out once, not at every question.
    class Standstill {
    public:
        Standstill();
        ~Standstill();
        Standstill(const Standstill&) = delete;

    private:
        uint64_t outer;
    };

    static void Describe(TypeDescription<UiRect>& type);

protected:
    void BringUpToDate() const override;

private:
    /// The nearest ancestor with a rectangle, null at the top.
    const UiRect* Above() const;
    /// The parent's rectangle in its own space; empty at the top and below plain objects.
    Rect ParentRect() const;
    Vector2 AnchorPoint() const;
    /// A canvas at the top fills the view of its camera.
    void FillView(const Canvas& canvas);

    Rect rect; // as of the last time that somebody asked
    mutable uint64_t workedOutIn = 0; // the number of a standstill
};

} // namespace Engine
