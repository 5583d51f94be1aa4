#pragma once

#include "engine/math/Rect.h"

#include <array>
#include <bitset>
#include <span>
#include <utility>
#include <vector>

namespace Engine {

/// Which squares of a shadow map are out of date. They are drawn when they come into view and no sooner, so a camera
/// on its way pays for a few in each frame. All places lie in the plane that the sun sees.
class ShadowTiles {
public:
    static constexpr int PerSide = 128;

    /// Tiles side by side in one row.
    struct Run {
        int row;
        int firstColumn;
        int length;
    };

    /// Lays the tiles over a square; all are out of date.
    void Cover(const Rect& square);
    void Spoil(const Rect& part);
    /// Those that are out of date and lie between the points, or within `margin` of that, are due now; afterwards
    /// they count as drawn.
    std::vector<Run> TakeDue(std::span<const Vector2> seen, float margin);
    /// Whether it reaches into what the last `TakeDue` gave.
    bool IsDue(const Rect& part) const;

private:
    using Row = std::bitset<PerSide>;

    /// The first tile and the one behind the last, for distances from the square's side.
    std::pair<size_t, size_t> Between(float from, float to) const;
    std::pair<size_t, size_t> Rows(const Rect& part) const;
    Row Columns(float left, float right) const;

    Vector2 origin;
    float tileSize = 1.0f;
    std::array<Row, PerSide> spoilt;
    std::array<Row, PerSide> due;
};

} // namespace Engine
