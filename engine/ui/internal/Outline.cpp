/*
 * Builds convex outlines and turns them into triangles with soft edges. `RoundRect` lists its
 * points counterclockwise, with y upwards, and the rest depends on that: `CommonWith` takes the
 * left of each edge as inside, and `Outwards` takes the right as the way out. `AddTo` fills the
 * whole shape, `AddSector` a clockwise part of it that starts at the top. Both append through a
 * `Painter`, whose indices count from the start of the geometry, so several shapes can share one.
 */
#include "engine/ui/internal/Outline.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Points closer than this count as one, since an edge without length has no direction for
// `Outwards`.
constexpr float SmallestStep = 1e-3f;

float CrossOf(Vector2 a, Vector2 b)
{
    // Above 0 when `b` points to the left of `a`.
    return a.x * b.y - a.y * b.x;
}

class Painter {
public:
    Painter(UiGeometry& geometry, const Rect& rect, const Rect& textureRect, Color color)
        : geometry(geometry)
        , rect(rect)
        , textureRect(textureRect)
        , color(color)
    {
    }

    uint32_t Add(Vector2 point, float alpha)
    {
        // The rectangle needs a width and a height above 0. Points beyond it, such as those of a
        // soft rim, get coordinates beyond `textureRect` in proportion.
        const Vector2 part = {(point.x - rect.x) / rect.width, (point.y - rect.y) / rect.height};
        geometry.vertices.push_back({{point.x, point.y, 0.0f}, color.WithAlpha(color.a * alpha),
            textureRect.Min() + textureRect.Size() * part});
        return static_cast<uint32_t>(geometry.vertices.size() - 1);
    }
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c) { geometry.indices.insert(geometry.indices.end(), {a, b, c}); }

private:
    UiGeometry& geometry;
    const Rect& rect;
    const Rect& textureRect;
    Color color;
};

} // namespace

Outline Outline::RoundRect(const Rect& rect, float radius, float pixelSize)
{
    Outline outline;
    // A radius of more than half the shorter side is reduced to that half, which makes a square a
    // circle.
    const float round = std::min({radius, rect.width * 0.5f, rect.height * 0.5f});
    if (round <= 0.0f) {
        outline.points = {rect.Min(), {rect.XMax(), rect.YMin()}, rect.Max(), {rect.XMin(), rect.YMax()}};
        return outline;
    }
    // As many steps as keep the corner within a quarter of a pixel of its arc.
    const float pixels = pixelSize > 0.0f ? round / pixelSize : 100.0f;
    // A radius of 16 pixels gives 1.2 * 4 = 4.8, so 5 steps and 6 points for each corner. Above
    // 400 pixels the limit of 24 takes over.
    const int steps = std::clamp(static_cast<int>(std::ceil(1.2f * std::sqrt(pixels))), 2, 24);
    // Top right, top left, bottom left, bottom right, each a quarter turn after the one before, so
    // `quarter` fits the centre.
    const Vector2 centers[] = {{rect.XMax() - round, rect.YMax() - round}, {rect.XMin() + round, rect.YMax() - round},
        {rect.XMin() + round, rect.YMin() + round}, {rect.XMax() - round, rect.YMin() + round}};
    float quarter = 0.0f;
    for (const Vector2 center : centers) {
        for (int i = 0; i <= steps; ++i) {
            const float angle = (quarter + static_cast<float>(i) / static_cast<float>(steps)) * Pi * 0.5f;
            const Vector2 point = center + Vector2{std::cos(angle), std::sin(angle)} * round;
            if (outline.points.empty() || (point - outline.points.back()).Length() > SmallestStep)
                outline.points.push_back(point);
        }
        quarter += 1.0f;
    }
    // Where a side has no straight part, neighbouring arcs meet in one point. The loop drops such
    // doubles except between the last arc and the first.
    if ((outline.points.front() - outline.points.back()).Length() <= SmallestStep)
        outline.points.pop_back();
    return outline;
}

Outline Outline::Moved(Vector2 distance) const
{
    Outline moved = *this;
    for (Vector2& point : moved.points)
        point += distance;
    return moved;
}

Outline Outline::CommonWith(const Outline& other) const
{
    Outline common = *this;
    for (size_t i = 0; i < other.points.size(); ++i) {
        const Vector2 from = other.points[i];
        const Vector2 edge = other.points[(i + 1) % other.points.size()] - from;
        // Each edge of the other outline cuts what the edges before it left. A vector that was
        // moved from has no certain content, hence the `clear`.
        const std::vector<Vector2> whole = std::move(common.points);
        common.points.clear();
        const auto add = [&common](Vector2 point) {
            if (common.points.empty() || (point - common.points.back()).Length() > SmallestStep)
                common.points.push_back(point);
        };
        for (size_t k = 0; k < whole.size(); ++k) {
            const Vector2 a = whole[k];
            const Vector2 b = whole[(k + 1) % whole.size()];
            const float sideOfA = CrossOf(edge, a - from);
            const float sideOfB = CrossOf(edge, b - from);
            if (sideOfA >= 0.0f)
                add(a);
            // The edge from `a` to `b` crosses the line here. One side is below 0 and the other
            // isn't, so the divisor can't be 0.
            if ((sideOfA >= 0.0f) != (sideOfB >= 0.0f))
                add(a + (b - a) * (sideOfA / (sideOfA - sideOfB)));
        }
        while (common.points.size() > 1 && (common.points.front() - common.points.back()).Length() <= SmallestStep)
            common.points.pop_back();
        // Less than a triangle has no area. The result is then empty, and `AddTo` draws nothing
        // for it.
        if (common.points.size() < 3) {
            common.points.clear();
            break;
        }
    }
    return common;
}

Vector2 Outline::Outwards(size_t position) const
{
    const size_t count = points.size();
    const auto normal = [this, count](size_t from) {
        const Vector2 edge = (points[(from + 1) % count] - points[from]).Normalized();
        return Vector2{edge.y, -edge.x};
    };
    const Vector2 before = normal((position + count - 1) % count);
    const Vector2 after = normal(position);
    // Long enough that both edges move by 1: normals (1, 0) and (0, 1) give (1, 1), and two equal
    // ones give themselves. The lower limit of 0.3 keeps very sharp corners from shooting far out.
    return (before + after) / std::max(1.0f + Dot(before, after), 0.3f);
}

void Outline::AddTo(UiGeometry& geometry, float softness, const Rect& rect, const Rect& textureRect, Color color) const
{
    if (points.size() < 3)
        return;
    Painter painter(geometry, rect, textureRect, color);
    std::vector<uint32_t> inner;
    std::vector<uint32_t> outer;
    for (size_t i = 0; i < points.size(); ++i) {
        // Half of the softness goes inwards and half outwards, so alpha is one half on the outline
        // itself.
        const Vector2 step = softness > 0.0f ? Outwards(i) * (softness * 0.5f) : Vector2::Zero;
        inner.push_back(painter.Add(points[i] - step, 1.0f));
        if (softness > 0.0f)
            outer.push_back(painter.Add(points[i] + step, 0.0f));
    }
    // A fan from the first point, which fills the shape only because it is convex. All triangles
    // run clockwise, those of the rim as well.
    for (size_t i = 1; i + 1 < points.size(); ++i)
        painter.AddTriangle(inner[0], inner[i + 1], inner[i]);
    for (size_t i = 0; i < outer.size(); ++i) {
        const size_t next = (i + 1) % outer.size();
        painter.AddTriangle(inner[i], inner[next], outer[next]);
        // A soft rectangle has 8 vertices and 10 triangles, 2 inside and 8 in the rim. Without
        // softness `outer` is empty and there is no rim.
        painter.AddTriangle(inner[i], outer[next], outer[i]);
    }
}

void Outline::AddSector(
    UiGeometry& geometry, float amount, float softness, const Rect& rect, const Rect& textureRect, Color color) const
{
    const Vector2 center = rect.Center();
    const auto turnOf = [center](Vector2 point) {
        // With x before y the turn is 0 at the top, 0.25 on the right and 0.5 at the bottom.
        // `Repeat` brings the negative angles of the left half to between 0.5 and 1.
        return Repeat(std::atan2(point.x - center.x, point.y - center.y) / (2.0f * Pi), 1.0f);
    };
    /// A place on the edge with the way out.
    struct Place {
        float turn;
        Vector2 point;
        Vector2 outwards;
    };
    std::vector<Place> places;
    for (size_t i = 0; i < points.size(); ++i)
        places.push_back({turnOf(points[i]), points[i], Outwards(i)});
    // The outline runs counterclockwise from its own first point, but the sector needs clockwise
    // order from the top.
    std::sort(places.begin(), places.end(), [](const Place& a, const Place& b) { return a.turn < b.turn; });
    const auto placeAt = [&](float turn) {
        const auto after = std::find_if(places.begin(), places.end(), [turn](const Place& p) { return p.turn > turn; });
        // Wraps around at the top, where the neighbours are the last place and the first. This
        // needs an outline that has points.
        const Place& to = after == places.end() ? places.front() : *after;
        const Place& from = after == places.begin() ? places.back() : *(after - 1);
        // Where the ray from the centre crosses the edge between the two.
        const Vector2 ray = {std::sin(turn * 2.0f * Pi), std::cos(turn * 2.0f * Pi)};
        const float sideOfFrom = CrossOf(ray, from.point - center);
        const float sideOfTo = CrossOf(ray, to.point - center);
        const float part = sideOfFrom == sideOfTo ? 0.0f : Clamp01(sideOfFrom / (sideOfFrom - sideOfTo));
        return Place{turn, Lerp(from.point, to.point, part), Lerp(from.outwards, to.outwards, part)};
    };
    std::vector<Place> edge = {placeAt(0.0f)};
    for (const Place& place : places) {
        // Places exactly at the two ends are left out, as `placeAt` supplies those. For an amount
        // of 0.25, a square with sharp corners gives the middle of the top, the corner at 0.125
        // and the middle of the right side.
        if (place.turn > 0.0f && place.turn < amount)
            edge.push_back(place);
    }
    edge.push_back(placeAt(amount));

    Painter painter(geometry, rect, textureRect, color);
    const uint32_t middle = painter.Add(center, 1.0f);
    uint32_t lastInner = 0;
    uint32_t lastOuter = 0;
    for (size_t i = 0; i < edge.size(); ++i) {
        const Vector2 step = edge[i].outwards * (softness * 0.5f);
        const uint32_t inner = painter.Add(edge[i].point - step, 1.0f);
        // Without softness both points coincide, and the rim triangles below have no area. The two
        // straight sides at the centre have no rim and stay hard.
        const uint32_t outer = painter.Add(edge[i].point + step, softness > 0.0f ? 0.0f : 1.0f);
        if (i > 0) {
            painter.AddTriangle(middle, lastInner, inner);
            painter.AddTriangle(lastInner, lastOuter, outer);
            painter.AddTriangle(lastInner, outer, inner);
        }
        lastInner = inner;
        lastOuter = outer;
    }
}

} // namespace Engine
