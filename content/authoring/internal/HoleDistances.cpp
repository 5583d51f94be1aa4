/*
 * Finds the shortest ways for a round hole over the ground of a level. The constructor lays half
 * cells over the rectangle round the ground, marks what is ground, puts a toll on places too near
 * a wall or bomb, and then lets Spread work out distances from the start. Approach and WayBackFrom
 * only read that result, so a changed level needs a new object.
 */
#include "content/authoring/internal/HoleDistances.h"

#include "engine/math/Numbers.h"

#include <algorithm>
#include <queue>
#include <tuple>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::Coord;

namespace {

constexpr float NearestToWalls = 0.76f; // of the hole's radius: its edge slips under the border
constexpr int PerCell = 2;
// Far more than a plain way is meant to cost, so a distance below it means that no toll was paid
// on the way.
constexpr float Toll = 1000.0f;
constexpr Coord Sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};

// Rounds down, also below zero: -0.3 falls into place -1, not 0. MiddleOfPlace goes the other way:
// 1.75 is in place 3, whose middle is 1.75.
Coord PlaceOf(Vector2 point)
{
    return {Engine::FloorToInt(point.x * PerCell), Engine::FloorToInt(point.y * PerCell)};
}

Vector2 MiddleOfPlace(Coord place)
{
    return (place.ToVector2() + Vector2{0.5f, 0.5f}) * (1.0f / PerCell);
}

} // namespace

HoleDistances::HoleDistances(
    const std::vector<Coord>& ground, Vector2 hole, float radius, const std::vector<Vector2>& bombs, float bombMargin)
    : radius(radius)
{
    // The ground must have at least one cell, as `minmax` needs a range that isn't empty. Cells 2
    // to 4 give places from 4 up to but not including 10, so a size of 6.
    const auto [left, right] = std::ranges::minmax(ground, {}, &Coord::x);
    const auto [near, far] = std::ranges::minmax(ground, {}, &Coord::y);
    first = Coord{left.x, near.y} * PerCell;
    size = Coord{right.x + 1, far.y + 1} * PerCell - first;
    places.resize(static_cast<size_t>(size.x) * static_cast<size_t>(size.y));
    for (const Coord cell : ground) {
        for (const Coord part : {Coord::Zero, Coord::Up, Coord::Right, Coord{1, 1}})
            At(cell * PerCell + part)->isGround = true;
    }
    // Whole places only: a radius of 2 gives 3.04, so 3. The eight places that many steps away
    // stand for the hole's edge.
    const int reach = static_cast<int>(radius * NearestToWalls * PerCell);
    for (int x = first.x; x < first.x + size.x; ++x) {
        for (int y = first.y; y < first.y + size.y; ++y) {
            float& toll = At({x, y})->toll;
            for (const Coord side : Sides) {
                const Place* const beside = At(Coord{x, y} + side * reach);
                if (!beside || !beside->isGround)
                    toll = Toll;
            }
            for (const Vector2 bomb : bombs) {
                const float depth = radius + bombMargin - Distance(MiddleOfPlace({x, y}), bomb);
                // Walls cost the same however many sides touch them, but bombs add up and cost
                // more the deeper the hole is in. With a radius of 1, a margin of 0.2 and a bomb
                // 0.7 away, the depth is 0.5 and the toll 1500.
                if (depth > 0.0f)
                    toll += Toll * (1.0f + depth);
            }
        }
    }
    Spread(PlaceOf(hole));
}

// Both maps come from the same ground, so an index means the same place in each. Among places free
// for the last hole, the one that the first hole reaches by the shortest way becomes the new
// start. If it reaches none without a toll, the start stays. `diameters` must not be empty.
HoleDistances HoleDistances::OfTheLargest(
    const std::vector<Coord>& ground, Vector2 start, const std::vector<float>& diameters)
{
    const HoleDistances small(ground, start, diameters.front() * 0.5f);
    const HoleDistances large(ground, start, diameters.back() * 0.5f);
    float nearest = Toll;
    for (size_t i = 0; i < small.places.size(); ++i) {
        if (large.places[i].toll == 0.0f && small.places[i].distance < nearest) {
            nearest = small.places[i].distance;
            const auto index = static_cast<int>(i);
            start = MiddleOfPlace(small.first + Coord{index % small.size.x, index / small.size.x});
        }
    }
    return {ground, start, diameters.back() * 0.5f};
}

// Chooses by nearness to the point, not by the length of the way there. A place must be closer
// than the radius, free of toll, and reached without paying one.
std::optional<Coord> HoleDistances::Approach(Vector2 point)
{
    std::optional<Coord> best;
    float nearest = radius;
    const int reach = static_cast<int>(radius * PerCell) + 1;
    for (int x = -reach; x <= reach; ++x) {
        for (int y = -reach; y <= reach; ++y) {
            const Coord near = PlaceOf(point) + Coord{x, y};
            const Place* const place = At(near);
            const float distance = Distance(MiddleOfPlace(near), point);
            if (place && place->toll == 0.0f && place->distance < Toll && distance < nearest) {
                nearest = distance;
                best = near;
            }
        }
    }
    return best;
}

// Begins at the place and ends just before the start, whose distance is zero. The place must be
// one that Spread has reached, as those from Approach are.
std::vector<Vector2> HoleDistances::WayBackFrom(Coord place)
{
    std::vector<Vector2> way;
    for (; At(place)->distance > 0.0f; place = At(place)->before)
        way.push_back(MiddleOfPlace(place));
    return way;
}

HoleDistances::Place* HoleDistances::At(Coord place)
{
    const auto [x, y] = place - first;
    const bool isInside = x >= 0 && x < size.x && y >= 0 && y < size.y;
    return isInside ? &places[static_cast<size_t>(y * size.x + x)] : nullptr;
}

/// Only steps that lead further into a toll pay it: a hole that has grown into one gets out for free.
void HoleDistances::Spread(Coord start)
{
    if (!At(start))
        return;
    using Entry = std::tuple<float, int, int>;
    std::priority_queue<Entry, std::vector<Entry>, std::greater<>> open;
    At(start)->distance = 0.0f;
    open.emplace(0.0f, start.x, start.y);
    while (!open.empty()) {
        const auto [distance, x, y] = open.top();
        open.pop();
        const Place& from = *At({x, y});
        // Entries aren't removed when a shorter way is found, so outdated ones turn up here and
        // are dropped.
        if (distance > from.distance)
            continue;
        for (const Coord side : Sides) {
            Place* const next = At(Coord{x, y} + side);
            if (!next || !next->isGround)
                continue;
            // An equal toll is paid as well. Going from 1500 to 1200 costs just the step, but from
            // 1200 to 1200 costs 1200 more.
            const bool pays = next->toll > 0.0f && next->toll >= from.toll;
            const float further = distance + side.Magnitude() / PerCell + (pays ? next->toll : 0.0f);
            if (further < next->distance) {
                next->distance = further;
                next->before = {x, y};
                open.emplace(further, x + side.x, y + side.y);
            }
        }
    }
}

} // namespace Client::Quarlow
