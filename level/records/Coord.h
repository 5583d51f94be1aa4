/*
 * Integer arithmetic on map cells, with conversions to engine vectors and a hash for unordered
 * containers. The stored y becomes z in the world, so Up points along +z and not into the air.
 * Sums, differences and products stay whole numbers; floats come in with the length and the
 * vectors.
 */
#pragma once

#include "foundation/EngineNames.h"

#include <cstddef>
#include <functional>
#include <string>

namespace KorvaneModules::Quarlow {

/// One cell of the map: covers the world from x to x + 1 and, as z, from y to y + 1.
struct Coord {
    int x = 0;
    int y = 0;

    static const Coord Zero;
    static const Coord Up; // towards world +z
    static const Coord Down;
    static const Coord Left;
    static const Coord Right;

    // Index 0 gives x and any other index gives y; there is no range check.
    int& operator[](int index) { return index == 0 ? x : y; }
    int operator[](int index) const { return index == 0 ? x : y; }
    float Magnitude() const;
    Vector2 ToVector2() const;
    /// On the ground.
    Vector3 ToVector3() const;
    Vector3 GetCenterAsVector3() const;
    /// "[x,y]"
    std::string ToString() const;

    friend Coord operator+(Coord a, Coord b) { return {a.x + b.x, a.y + b.y}; }
    friend Coord operator-(Coord a, Coord b) { return {a.x - b.x, a.y - b.y}; }
    friend Coord operator-(Coord a) { return {-a.x, -a.y}; }
    friend Coord operator*(Coord a, int factor) { return {a.x * factor, a.y * factor}; }
    bool operator==(const Coord&) const = default;

    static void Describe(TypeDescription<Coord>& type);
};

inline constexpr Coord Coord::Zero = {0, 0};
inline constexpr Coord Coord::Up = {0, 1};
inline constexpr Coord Coord::Down = {0, -1};
inline constexpr Coord Coord::Left = {-1, 0};
inline constexpr Coord Coord::Right = {1, 0};

} // namespace KorvaneModules::Quarlow

template <> struct std::hash<KorvaneModules::Quarlow::Coord> {
    size_t operator()(const KorvaneModules::Quarlow::Coord& coord) const
    {
        // Equal cells get equal hashes. Multiplication comes before the xor: (2, 3) gives 2 * 397
        // = 794, then 794 ^ 3 = 793. Negative coordinates wrap around as unsigned numbers, which
        // is well defined.
        return static_cast<size_t>(coord.x) * 397 ^ static_cast<size_t>(coord.y);
    }
};
