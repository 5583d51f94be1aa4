#pragma once

#include "engine/ui/Graphic.h"

#include <vector>

namespace Engine {

/// The edge of a shape without dents, against the clock. Its geometry ends in a strip that fades over one pixel, so
/// that it is smooth without smoothing of the whole picture.
class Outline {
public:
    static Outline RoundRect(const Rect& rect, float radius, float pixelSize);

    const std::vector<Vector2>& Points() const { return points; }
    Outline Moved(Vector2 distance) const;
    /// What lies in both.
    Outline CommonWith(const Outline& other) const;

    /// `textureRect` is laid over `rect`.
    void AddTo(UiGeometry& geometry, float softness, const Rect& rect, const Rect& textureRect, Color color) const;
    /// Only the part `amount` of a whole turn, clockwise from the top.
    void AddSector(UiGeometry& geometry, float amount, float softness, const Rect& rect, const Rect& textureRect,
        Color color) const;

private:
    /// Away from the shape; at corners as long as keeps both edges at distance 1.
    Vector2 Outwards(size_t position) const;

    std::vector<Vector2> points;
};

} // namespace Engine
