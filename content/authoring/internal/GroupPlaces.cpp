/*
 * Computes where the things of a group stand for shapes that need no randomness. Things are first
 * listed in order with their measured sizes, then a step between neighbours is derived, and the
 * shape turns counts and step into spots. Most shapes share that path and can stack several things
 * on a spot; pyramids and walls build floor by floor, and pictures read their own rows and legend.
 * The order of the list decides who stands where, so listing and placing must agree on it.
 */
#include "content/authoring/internal/GroupPlaces.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"
#include "level/world/IElementsDatabase.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <span>
#include <stdexcept>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::IElementsDatabase;

namespace {

/// A place on the ground, and how what stands there is turned with the shape.
struct Spot {
    Vector2 place;
    float turn = 0.0f;
};

float Ratio(int a, int b)
{
    // A lone item would divide by zero in count - 1; it gets 0 and stands at the start.
    return b == 0 ? 0.0f : static_cast<float>(a) / static_cast<float>(b);
}

/// Degrees clockwise from the far side.
Spot OnCircle(Vector2 middle, float radius, float degrees)
{
    const float angle = degrees * Engine::DegreesToRadians;
    // Sine goes to x and cosine to z, so 0 degrees points to +z and 90 to +x.
    return {middle + Vector2{std::sin(angle), std::cos(angle)} * radius, degrees};
}

Vector2 InGrid(Vector2 middle, Vector2 step, Vector2 cell, Vector2 cells)
{
    // Centres the cells on the middle: three cells lie at -1, 0 and 1 steps, four at -1.5 to 1.5.
    const Vector2 offset = cell - (cells - Vector2::One) * 0.5f;
    return middle + Vector2{offset.x * step.x, offset.y * step.y};
}

Vector2 Pair(int x, int y)
{
    return {static_cast<float>(x), static_cast<float>(y)};
}

/// From one place to the next, along x and z.
Vector2 StepOf(const RecipeGroup& group, const std::vector<Thing>& things)
{
    // A given spacing replaces sizes and gap altogether.
    if (group.spacing)
        return Vector2::One * *group.spacing;
    // Side by side they may stand as close as their sides; turned, they need their circles.
    const bool areSquare = group.turn == 0.0f && group.turnBy.value_or(0.0f) == 0.0f && group.shape != GroupShape::Disc
        && group.shape != GroupShape::Spiral;
    Vector2 widest;
    for (const Thing& thing : things) {
        const Vector2 size = areSquare ? Vector2{thing.size.x, thing.size.z} : Vector2::One * (thing.radius * 2.0f);
        // Each axis takes its own maximum, so the two may come from different things.
        widest = {std::max(widest.x, size.x), std::max(widest.y, size.y)};
    }
    return widest + Vector2::One * group.gap;
}

std::vector<Spot> SpotsOf(const RecipeGroup& group, int count, Vector2 step)
{
    std::vector<Spot> spots;
    if (group.shape == GroupShape::Row) {
        for (int i = 0; i < count; ++i)
            spots.push_back({group.at + (group.to - group.at) * Ratio(i, count - 1)});
    } else if (group.shape == GroupShape::Ring) {
        for (int i = 0; i < count; ++i) {
            // An arc divides by count - 1 to reach both its ends. A full circle divides by count,
            // or the last would fall on the first: four stand at 0, 90, 180 and 270 degrees.
            spots.push_back(OnCircle(group.at, group.radius,
                group.arc ? Engine::Lerp(group.arc->x, group.arc->y, Ratio(i, count - 1)) : 360.0f * Ratio(i, count)));
        }
    } else if (group.shape == GroupShape::Disc) {
        spots.push_back({group.at});
        for (int ring = 1; std::ssize(spots) < count; ++ring) {
            // Ring n holds 6n, which keeps neighbours on a full ring at least one step apart. The
            // outermost takes what is left and spreads it evenly: ten things make 1, 6 and 3.
            const int inRing = std::min(6 * ring, count - static_cast<int>(spots.size()));
            for (int i = 0; i < inRing; ++i)
                spots.push_back(OnCircle(group.at, step.x * static_cast<float>(ring), 360.0f * Ratio(i, inRing)));
        }
    } else if (group.shape == GroupShape::Spiral) {
        float degrees = 0.0f;
        for (int i = 0; i < count; ++i) {
            // The radius grows by `widening` with each full turn.
            const float radius = group.radius + group.widening * degrees / 360.0f;
            spots.push_back(OnCircle(group.at, radius, degrees));
            // The angle that covers one step along the arc: a step of 1 at radius 2 is 0.5
            // radians, about 29 degrees.
            degrees += step.x / radius * Engine::RadiansToDegrees;
        }
    } else {
        const int columns =
            group.columns > 0 ? group.columns : static_cast<int>(std::ceil(std::sqrt(static_cast<float>(count))));
        // Rounds up: ten things get 4 columns and 3 rows, the last with two.
        const int rows = (count + columns - 1) / columns;
        for (int i = 0; i < count; ++i) {
            const int row = i / columns;
            const int inRow = std::min(columns, count - row * columns); // the last one stands in the middle
            spots.push_back({InGrid(group.at, step, Pair(i % columns, row), Pair(inRow, rows))});
        }
    }
    return spots;
}

std::vector<Thing> ListThings(const RecipeGroup& group, IElementsDatabase& database)
{
    if (group.layers.empty())
        return MixThings(group, database);
    std::vector<Thing> things;
    for (size_t i = 0; i < group.layers.size(); ++i) {
        // The lowest layer comes first. Three layers make 3, 2, 1 things in a wall and 9, 4, 1
        // otherwise, as PlacePyramid counts them; on a disc they make rings of 1, 6 and 12, as in
        // SpotsOf.
        const size_t side = group.layers.size() - i;
        const size_t onFloor = group.shape == GroupShape::Wall ? side : side * side;
        const size_t inRing = std::max<size_t>(6 * i, 1);
        things.insert(
            things.end(), group.shape == GroupShape::Disc ? inRing : onFloor, Thing(group.layers[i], database));
    }
    return things;
}

void Stack(std::span<const Thing> things, Spot spot, std::vector<PlacedThing>& placed)
{
    float height = 0.0f;
    for (const Thing& thing : things) {
        placed.push_back({thing, spot.place, height, spot.turn});
        // The next thing stands at the top of this one, so the first in the span is the lowest.
        height += thing.size.y;
    }
}

std::vector<PlacedThing> PlacePyramid(const RecipeGroup& group, const std::vector<Thing>& things)
{
    const auto depthOf = [&](int side) { return group.shape == GroupShape::Wall ? 1 : side; };
    int side = 0;
    int held = 0;
    // Adds floors from the tip down until all things fit. Only full floors are accepted: a pyramid
    // takes 1, 5 or 14, so ten things throw. No things leave side at 0 and give an empty result.
    while (held < std::ssize(things)) {
        ++side;
        held += side * depthOf(side);
    }
    if (held != std::ssize(things))
        throw std::invalid_argument(fmt::format("{} floors take {} things, not {}", side, held, things.size()));

    const Vector2 step = StepOf(group, things);
    std::vector<PlacedThing> placed;
    for (float height = 0.0f; side > 0; --side) {
        for (int i = 0; i < side * depthOf(side); ++i) {
            // The number already placed is the index of the next thing, so the list fills the
            // floors from the bottom up.
            placed.push_back({things[placed.size()],
                InGrid(group.at, step, Pair(i % side, i / side), Pair(side, depthOf(side))), height});
        }
        // Without a given rise, the thing placed last on the floor sets the height of the next
        // one.
        height += group.rise.value_or(placed.back().thing.size.y);
    }
    return placed;
}

std::vector<PlacedThing> PlacePicture(const RecipeGroup& group, IElementsDatabase& database)
{
    OrderedMap<char, std::vector<Thing>> stacks;
    std::vector<Thing> all;
    for (const auto& [letter, ids] : group.legend) {
        // `all` gathers the things of every stack, so that one step fits them all.
        for (const std::string& id : ids)
            stacks[letter.at(0)].push_back(all.emplace_back(id, database));
    }
    const Vector2 step = StepOf(group, all);
    const int rows = static_cast<int>(group.rows.size());
    std::vector<PlacedThing> placed;
    for (int row = 0; row < rows; ++row) {
        // The rows are drawn with the far one first, so the near row 0 is the last string.
        const std::string& letters = group.rows[static_cast<size_t>(rows - 1 - row)];
        const int columns = static_cast<int>(letters.size());
        for (int column = 0; column < columns; ++column) {
            const char letter = letters[static_cast<size_t>(column)];
            if (const std::vector<Thing>* const stack = stacks.Find(letter))
                Stack(*stack, {InGrid(group.at, step, Pair(column, row), Pair(columns, rows))}, placed);
            else if (letter != '.')
                throw std::invalid_argument(fmt::format("the legend doesn't say what \"{}\" is", letter));
        }
    }
    return placed;
}

} // namespace

Thing::Thing(const std::string& id, IElementsDatabase& database)
    : id(id)
{
    const Ref<Element> element = database.GetPrefab(id);
    if (!element)
        throw std::invalid_argument(fmt::format("there is no element \"{}\"", id));
    const Vector3 scale = element->GetTransform().LocalScale();
    const Vector3 bounds = element->bounds.Size();
    radius = element->xzBoundingCircle.radius * std::max(scale.x, scale.z);
    // The height is measured from the element's origin to its top, not over the whole box: one
    // that reaches from -0.5 to 1.5 counts as 1.5 high.
    size = {bounds.x * scale.x, element->bounds.Max().y * scale.y, bounds.z * scale.z};
}

std::vector<Thing> MixThings(const RecipeGroup& group, IElementsDatabase& database)
{
    std::vector<std::pair<double, Thing>> places; // 0..1 of the sequence
    for (const auto& [id, count] : group.things) {
        const Thing thing(id, database);
        for (int i = 0; i < count; ++i)
            places.emplace_back((i + 0.5) / count, thing);
    }
    // Kinds with equal places, such as two single things at 0.5, keep the order of the group.
    std::ranges::stable_sort(places, {}, &std::pair<double, Thing>::first);
    std::vector<Thing> things;
    things.reserve(places.size());
    for (const auto& [at, thing] : places)
        things.push_back(thing);
    return things;
}

std::vector<PlacedThing> PlaceThings(const RecipeGroup& group, IElementsDatabase& database)
{
    if (group.shape == GroupShape::Picture)
        return PlacePicture(group, database);
    const std::vector<Thing> things = ListThings(group, database);
    if (group.shape == GroupShape::Pyramid || group.shape == GroupShape::Wall)
        return PlacePyramid(group, things);

    std::vector<PlacedThing> placed;
    if (things.empty())
        return placed;
    const auto stacked = static_cast<size_t>(std::max(1, group.stacked));
    // Rounds up: seven things in stacks of three need three spots, the last with one.
    const auto count = static_cast<int>((things.size() + stacked - 1) / stacked);
    for (const Spot& spot : SpotsOf(group, count, StepOf(group, things)))
        Stack(std::span(things).subspan(placed.size(), std::min(stacked, things.size() - placed.size())), spot, placed);
    return placed;
}

} // namespace Client::Quarlow
