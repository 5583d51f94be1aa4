#pragma once

#include "foundation/EngineNames.h"
#include "level/records/Coord.h"

#include <limits>
#include <optional>
#include <vector>

namespace Client::Quarlow {

/// How far a hole has to go to each place of a level, on a grid of half cells.
class HoleDistances {
public:
    using Coord = KorvaneModules::Quarlow::Coord;

    /// For a hole of that radius, from where it is. Its edge keeps the margin to the middles of bombs.
    HoleDistances(const std::vector<Coord>& ground, Vector2 hole, float radius, const std::vector<Vector2>& bombs = {},
        float bombMargin = 0.0f);
    /// For the largest of these holes, from the nearest place where it has room: the first one gets there, and grows.
    static HoleDistances OfTheLargest(
        const std::vector<Coord>& ground, Vector2 start, const std::vector<float>& diameters);

    /// The free place from which the hole gets best at a point; none when all near it are barred.
    std::optional<Coord> Approach(Vector2 point);
    float To(Coord place) { return At(place)->distance; }
    std::vector<Vector2> WayBackFrom(Coord place);

private:
    struct Place {
        bool isGround = false;
        float toll = 0.0f; // for coming too near a wall or a bomb
        float distance = std::numeric_limits<float>::infinity();
        Coord before;
    };

    /// Null outside the rectangle round the ground.
    Place* At(Coord place);
    void Spread(Coord start);

    float radius;
    Coord first; // of the places
    Coord size;
    std::vector<Place> places;
};

} // namespace Client::Quarlow
