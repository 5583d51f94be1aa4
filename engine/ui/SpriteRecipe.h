#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/types/TypeDescription.h"

#include <optional>
#include <vector>

namespace Engine {

class Texture;

enum class SpriteShapeKind {
    Circle, // `radius` round the first point
    Box, // `size` round the first point
    Polygon, // through the points
    Line, // from point to point, as thick as `width`
    Arc, // part of a ring round the first point, from `fromAngle` to `toAngle`
};

void Describe(TypeDescription<SpriteShapeKind>& type);

/// One shape of a drawn sprite. Lengths are in hundredths of the sprite's side, points from its lower left corner.
struct SpriteShape {
    SpriteShapeKind kind = SpriteShapeKind::Circle;
    std::vector<Vector2> points;
    Vector2 size;
    /// Of a circle or an arc; how round the corners of a box or polygon are.
    float radius = 0.0f;
    /// Above 0: only a line of this width along the edge.
    float width = 0.0f;
    /// Degrees, clockwise round the first point.
    float turn = 0.0f;
    /// Degrees, clockwise from the top.
    float fromAngle = 0.0f;
    float toAngle = 360.0f;
    /// How far the edge fades, for shadows and gleams.
    float softness = 0.0f;
    Color color = Color::White;
    /// At the sprite's lower edge, when it is to run from one colour into another.
    std::optional<Color> colorBelow;

    /// Below 0 inside the shape.
    float Distance(Vector2 point) const;

    static void Describe(TypeDescription<SpriteShape>& type);
};

/// A square picture made of simple shapes, later ones over earlier ones, with one outline round them all.
struct SpriteRecipe {
    int32_t pixels = 128;
    Color outlineColor = Color::Clear;
    float outlineWidth = 0.0f;
    std::vector<SpriteShape> shapes;

    Ref<Texture> Draw() const;

    static void Describe(TypeDescription<SpriteRecipe>& type);
};

} // namespace Engine
