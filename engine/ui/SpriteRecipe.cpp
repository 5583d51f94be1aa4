/*
 * Draws simple shapes into a square picture from signed distances: how far a pixel's middle lies
 * from a shape's edge, below 0 inside. SpriteShape::Distance chooses the formula for the kind of
 * shape, and Draw turns the result into coverage and mixes the colours, first the outline, then
 * the shapes in their order. Shapes are measured in hundredths of the side, so the same recipe can
 * be drawn at different sizes.
 */
#include "engine/ui/SpriteRecipe.h"

#include "engine/math/Numbers.h"
#include "engine/render/Texture.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace Engine {

namespace {

constexpr float Side = 100.0f;
constexpr int32_t SmallestPicture = 8;
constexpr int32_t LargestPicture = 1024;

// Counterclockwise with y upwards: {0, 1} by 90 degrees gives {-1, 0}.
Vector2 Turned(Vector2 vector, float degrees)
{
    const float sine = std::sin(degrees * DegreesToRadians);
    const float cosine = std::cos(degrees * DegreesToRadians);
    return {vector.x * cosine - vector.y * sine, vector.x * sine + vector.y * cosine};
}

float ToSegment(Vector2 point, Vector2 from, Vector2 to)
{
    const Vector2 along = to - from;
    // This is the squared length, which turns the dot product straight into a share of the way.
    // From {0, 0} to {10, 0}, the point {5, 3} gives 50 / 100, so the distance is 3. A segment of
    // no length counts as its first point.
    const float length = along.SquaredLength();
    const float part = length > 0.0f ? Clamp01(Dot(point - from, along) / length) : 0.0f;
    return (point - (from + along * part)).Length();
}

float ToBox(Vector2 point, Vector2 size, float radius)
{
    // Measures to a box that is smaller by the radius, which is taken off again at the end; that
    // rounds the corners. For a box of 40 by 20 with radius 4, {20, 0} gives 4 - 4 = 0, on the
    // edge, and the middle gives -6 - 4 = -10.
    const Vector2 outside = {std::abs(point.x) - size.x * 0.5f + radius, std::abs(point.y) - size.y * 0.5f + radius};
    const Vector2 corner = {std::max(outside.x, 0.0f), std::max(outside.y, 0.0f)};
    return corner.Length() + std::min(std::max(outside.x, outside.y), 0.0f) - radius;
}

float ToPolygon(Vector2 point, const std::vector<Vector2>& corners)
{
    float distance = std::numeric_limits<float>::max();
    bool isInside = false;
    // `previous` starts at the last corner, which closes the outline.
    for (size_t i = 0, previous = corners.size() - 1; i < corners.size(); previous = i++) {
        const Vector2 a = corners[i];
        const Vector2 b = corners[previous];
        distance = std::min(distance, ToSegment(point, a, b));
        // Counts the edges to the right of the point; an odd number means inside. The first test
        // also leaves out level edges, for which the division would be by zero, and counts a
        // corner shared by two rising edges once.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (b.x - a.x) * (point.y - a.y) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside ? -distance : distance;
}

float ToArc(Vector2 point, float radius, float fromAngle, float toAngle)
{
    // With x before y, the angle runs clockwise from the top. Taken relative to `fromAngle`, an
    // arc may cross the top: from 350 to 380, a point at 10 degrees gives 20, which is within 30.
    // So `toAngle` has to be the larger number.
    const float angle = Repeat(std::atan2(point.x, point.y) * RadiansToDegrees - fromAngle, 360.0f);
    if (angle <= toAngle - fromAngle)
        return std::abs(point.Length() - radius);
    const auto end = [&](float degrees) { return Turned({0.0f, radius}, -degrees); };
    // Beside the arc the nearer end counts, which gives the stroke round ends.
    return std::min((point - end(fromAngle)).Length(), (point - end(toAngle)).Length());
}

/// Puts a colour over what is there, both with plain alpha.
void PaintOver(Color& below, Color color, float coverage)
{
    const float alpha = color.a * coverage;
    const float total = alpha + below.a * (1.0f - alpha);
    if (total <= 0.0f)
        return;
    // Over an opaque colour, a half covering one takes a share of 0.5. Over one with alpha 0 it
    // takes all of it, so the hidden colour below doesn't show in the mixture.
    const float part = alpha / total;
    below = {
        LerpFree(below.r, color.r, part), LerpFree(below.g, color.g, part), LerpFree(below.b, color.b, part), total};
}

uint8_t ToByte(float value)
{
    return static_cast<uint8_t>(Clamp01(value) * 255.0f + 0.5f);
}

} // namespace

float SpriteShape::Distance(Vector2 point) const
{
    // So far away that a shape without points covers nothing.
    if (points.empty())
        return std::numeric_limits<float>::max();
    // The first point is the centre of the turn. Turning the point counterclockwise makes the
    // shape appear turned clockwise. Polygons and lines add the first point again, because their
    // points are not relative to it.
    const Vector2 local = turn == 0.0f ? point - points.front() : Turned(point - points.front(), turn);
    float distance = 0.0f;
    switch (kind) {
    case SpriteShapeKind::Circle:
        distance = local.Length() - radius;
        break;
    case SpriteShapeKind::Box:
        // A radius above half the shorter side would turn the box inside out; held there, it gives
        // fully round ends.
        distance = ToBox(local, size, std::min({radius, size.x * 0.5f, size.y * 0.5f}));
        break;
    case SpriteShapeKind::Polygon:
        // The radius moves the edge outwards, so a rounded polygon is larger than its points.
        distance = ToPolygon(local + points.front(), points) - radius;
        break;
    case SpriteShapeKind::Line:
        distance = std::numeric_limits<float>::max();
        for (size_t i = 0; i + 1 < points.size(); ++i)
            distance = std::min(distance, ToSegment(local + points.front(), points[i], points[i + 1]));
        // Lines and arcs are strokes already and must not go through the hollowing at the end.
        return distance - width * 0.5f;
    case SpriteShapeKind::Arc:
        return ToArc(local, radius, fromAngle, toAngle) - width * 0.5f;
    }
    // The stroke lies half on either side of the edge: with a width of 4, a distance of -1 becomes
    // -1, still covered, and -3 becomes 1, outside.
    return width > 0.0f ? std::abs(distance) - width * 0.5f : distance;
}

void SpriteShape::Describe(TypeDescription<SpriteShape>& type)
{
    type.Stored<&SpriteShape::kind>("kind")
        .Stored<&SpriteShape::points>("points")
        .Stored<&SpriteShape::size>("size")
        .Stored<&SpriteShape::radius>("radius")
        .Stored<&SpriteShape::width>("width")
        .Stored<&SpriteShape::turn>("turn")
        .Stored<&SpriteShape::fromAngle>("fromAngle")
        .Stored<&SpriteShape::toAngle>("toAngle")
        .Stored<&SpriteShape::softness>("softness")
        .Stored<&SpriteShape::color>("color")
        .Stored<&SpriteShape::colorBelow>("colorBelow", Optional);
}

Ref<Texture> SpriteRecipe::Draw() const
{
    const int32_t side = std::clamp(pixels, SmallestPicture, LargestPicture);
    const float pixelSize = Side / static_cast<float>(side);
    const auto coverage = [pixelSize](float distance, float softness) {
        // The fade is centred on the edge and at least a pixel wide. With a softness of 10 it runs
        // from full at -5 through a half at 0 to nothing at 5.
        const float part = Clamp01(0.5f - distance / std::max(pixelSize, softness));
        return softness > 0.0f ? part * part * (3.0f - 2.0f * part) : part;
    };
    // What is left free has the colour of the edge next to it: smaller pictures mix the two.
    const Color ground = outlineWidth > 0.0f ? outlineColor : shapes.empty() ? Color::White : shapes.front().color;

    std::vector<uint8_t> bytes;
    bytes.reserve(static_cast<size_t>(side) * static_cast<size_t>(side) * 4);
    std::vector<float> distances(shapes.size());
    // From pixel to pixel a distance changes by a pixel's size at most, so far from an edge the last one will do.
    std::vector<float> goodUntil(shapes.size());
    for (int32_t y = 0; y < side; ++y) {
        // The saved distances hold along one row only. The first pixel's middle lies above 0, so
        // each row starts by measuring.
        std::ranges::fill(goodUntil, 0.0f);
        for (int32_t x = 0; x < side; ++x) {
            const Vector2 point = {
                (static_cast<float>(x) + 0.5f) * pixelSize, (static_cast<float>(y) + 0.5f) * pixelSize};
            float nearest = std::numeric_limits<float>::max();
            for (size_t i = 0; i < shapes.size(); ++i) {
                if (point.x > goodUntil[i]) {
                    distances[i] = shapes[i].Distance(point);
                    const float nearEdge = std::max(outlineWidth, 0.0f) + std::max(pixelSize, shapes[i].softness);
                    // With pixels of size 1, no outline and no softness, a distance of 30 at x =
                    // 10 holds until 39: before that, no edge can come near enough to change the
                    // coverage.
                    goodUntil[i] = point.x + std::abs(distances[i]) - nearEdge;
                }
                // Soft shapes get no outline.
                if (shapes[i].softness <= 0.0f)
                    nearest = std::min(nearest, distances[i]);
            }
            Color color = ground.WithAlpha(0.0f);
            // Painted under the shapes as one filled area round the nearest of them, so no outline
            // runs between shapes that touch. It shows through shapes that are partly clear.
            if (outlineWidth > 0.0f)
                PaintOver(color, outlineColor, coverage(nearest - outlineWidth, 0.0f));
            for (size_t i = 0; i < shapes.size(); ++i) {
                const SpriteShape& shape = shapes[i];
                const float covered = coverage(distances[i], shape.softness);
                if (covered <= 0.0f)
                    continue;
                // The blend runs over the height of the sprite, not of the shape: at y = 25 a
                // quarter of `color` is mixed in.
                const Color own = shape.colorBelow ? Lerp(*shape.colorBelow, shape.color, point.y / Side) : shape.color;
                PaintOver(color, own, covered);
            }
            for (const float channel : {color.r, color.g, color.b, color.a})
                bytes.push_back(ToByte(channel));
        }
    }
    const Ref<Texture> texture = MakeRef<Texture>(side, side, true);
    texture->SetPixels(std::move(bytes));
    texture->Apply();
    return texture;
}

void SpriteRecipe::Describe(TypeDescription<SpriteRecipe>& type)
{
    type.Stored<&SpriteRecipe::pixels>("pixels")
        .Stored<&SpriteRecipe::outlineColor>("outlineColor")
        .Stored<&SpriteRecipe::outlineWidth>("outlineWidth")
        .Stored<&SpriteRecipe::shapes>("shapes");
}

void Describe(TypeDescription<SpriteShapeKind>& type)
{
    type.Value(SpriteShapeKind::Circle, "Circle")
        .Value(SpriteShapeKind::Box, "Box")
        .Value(SpriteShapeKind::Polygon, "Polygon")
        .Value(SpriteShapeKind::Line, "Line")
        .Value(SpriteShapeKind::Arc, "Arc");
}

} // namespace Engine
