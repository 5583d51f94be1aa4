/*
 * Divides the shadow map's square into a grid and remembers which tiles are out of date. Spoil
 * marks tiles, and TakeDue moves the marked ones in view from spoilt to due; the others stay
 * marked until they are seen. IsDue asks about the latest TakeDue, and Cover must have set the
 * grid before.
 */
#include "engine/render/internal/ShadowTiles.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

/// From where to where the shape between the points reaches along x, between two heights. Reversed when it doesn't.
std::pair<float, float> Reach(std::span<const Vector2> points, float bottom, float top)
{
    float left = std::numeric_limits<float>::max();
    float right = -left;
    for (const Vector2 low : points) {
        for (const Vector2 high : points) {
            if (low.y > high.y || low.y > top || high.y < bottom)
                continue;
            // Each pair is cut to the band: from (0, 0) to (4, 8) between heights 2 and 4, x runs
            // from 1 to 2. Level pairs skip the division by zero.
            for (const float y : {std::max(low.y, bottom), std::min(high.y, top)}) {
                const float x = high.y > low.y ? low.x + (high.x - low.x) * (y - low.y) / (high.y - low.y) : low.x;
                left = std::min(left, x);
                right = std::max(right, x);
            }
        }
    }
    return {left, right};
}

} // namespace

void ShadowTiles::Cover(const Rect& square)
{
    origin = square.Min();
    tileSize = square.width / PerSide;
    spoilt.fill(Row().set());
}

std::pair<size_t, size_t> ShadowTiles::Between(float from, float to) const
{
    const auto tile = [this](float distance) { return std::clamp(distance / tileSize, 0.0f, float{PerSide}); };
    // Rounds outwards, with the end excluded: 3 to 5 at tile size 2 gives tiles 1 and 2.
    return {FloorToInt(tile(from)), CeilToInt(tile(to))};
}

std::pair<size_t, size_t> ShadowTiles::Rows(const Rect& part) const
{
    return Between(part.YMin() - origin.y, part.YMax() - origin.y);
}

ShadowTiles::Row ShadowTiles::Columns(float left, float right) const
{
    const auto [first, end] = Between(left - origin.x, right - origin.x);
    // For first 2 and end 5, three ones are moved to bits 2 to 4. A reversed span from Reach gives
    // no columns.
    return first < end ? Row().set() >> (PerSide - (end - first)) << first : Row();
}

void ShadowTiles::Spoil(const Rect& part)
{
    const Row columns = Columns(part.XMin(), part.XMax());
    for (auto [row, end] = Rows(part); row < end; ++row)
        spoilt[row] |= columns;
}

std::vector<ShadowTiles::Run> ShadowTiles::TakeDue(std::span<const Vector2> seen, float margin)
{
    std::vector<Run> runs;
    for (int row = 0; row < PerSide; ++row) {
        const float bottom = origin.y + static_cast<float>(row) * tileSize;
        const auto [left, right] = Reach(seen, bottom - margin, bottom + tileSize + margin);
        const Row taken = spoilt[row] & Columns(left - margin, right + margin);
        due[row] = taken;
        spoilt[row] &= ~taken;
        if (taken.none())
            continue;
        for (int column = 0; column < PerSide; ++column) {
            if (!taken[column])
                continue;
            // Columns 3, 4, 5 and 9 become a run of three and a run of one.
            if (column > 0 && taken[column - 1])
                ++runs.back().length;
            else
                runs.push_back({row, column, 1});
        }
    }
    return runs;
}

bool ShadowTiles::IsDue(const Rect& part) const
{
    const Row columns = Columns(part.XMin(), part.XMax());
    const auto [first, end] = Rows(part);
    // max keeps the range from running backwards.
    return std::any_of(due.begin() + first, due.begin() + std::max(first, end),
        [&columns](const Row& row) { return (row & columns).any(); });
}

} // namespace Engine
