/*
 * Turns the cells of a level into a grid, finds out which way each border cell faces, and copies
 * pieces and props from the theme into the scene. `Build` runs in stages: the first pass over the
 * grid sets directions and collects circles for props, the second covers the border with pieces,
 * and the props come last. Later stages read what earlier ones stored in the grid and the area
 * lists. Random numbers come from one shared generator, so a change in the order or number of
 * draws changes the look of a seed.
 */
#include "content/ground/VisualLevelEdge.h"

#include "content/ground/internal/GroundQuads.h"
#include "engine/core/Log.h"
#include "engine/math/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <optional>
#include <stdexcept>

namespace Client::Quarlow {

using Engine::Random;
using KorvaneModules::Quarlow::Coord;

namespace {

constexpr int Margin = 2; // cells round the level that are looked at
constexpr int LongestLook = 9; // cells beside the first one that a piece may cover
constexpr float CellDiameter = 1.25f; // what outside props keep free round a cell
constexpr float Padding = 0.1f; // between two areas

// A value that the type's list lacks comes out as its number.
std::string NameOf(EdgeDirection direction)
{
    for (const auto& value : Engine::Types::Find(typeid(EdgeDirection))->values) {
        if (value.number == static_cast<int64_t>(direction))
            return value.name;
    }
    return std::to_string(static_cast<int>(direction));
}

/// Along the border, for pieces that cover several cells. None for corners.
Coord AlongEdge(EdgeDirection direction)
{
    // The grid is walked with x and y rising, so a piece reaches from its first cell towards cells
    // that are visited later.
    switch (direction) {
    case EdgeDirection::UpEdge:
    case EdgeDirection::DownEdge:
        return Coord::Right;
    case EdgeDirection::LeftEdge:
    case EdgeDirection::RightEdge:
        return Coord::Up;
    default:
        return Coord::Zero;
    }
}

/// Away from the level.
Vector3 GetOutsideItemSpawnAreaDirection(EdgeDirection direction)
{
    // Gives the diagonals length 1, like the straight directions, so that a distance means the
    // same for both.
    constexpr float Slant = 0.70710677f;
    switch (direction) {
    case EdgeDirection::UpEdge:
        return {0.0f, 0.0f, 1.0f};
    case EdgeDirection::DownEdge:
        return {0.0f, 0.0f, -1.0f};
    case EdgeDirection::LeftEdge:
        return {-1.0f, 0.0f, 0.0f};
    case EdgeDirection::RightEdge:
        return {1.0f, 0.0f, 0.0f};
    case EdgeDirection::UpLeftCorner:
    case EdgeDirection::InnerUpLeftCorner:
        return {-Slant, 0.0f, Slant};
    case EdgeDirection::UpRightCorner:
    case EdgeDirection::InnerUpRightCorner:
        return {Slant, 0.0f, Slant};
    case EdgeDirection::DownLeftCorner:
    case EdgeDirection::InnerDownLeftCorner:
        return {-Slant, 0.0f, -Slant};
    case EdgeDirection::DownRightCorner:
    case EdgeDirection::InnerDownRightCorner:
        return {Slant, 0.0f, -Slant};
    case EdgeDirection::Center:
        break;
    }
    return {};
}

/// Draws one of the candidates by weight. There is at least one.
template <class Candidate, class Weight>
const Candidate* Draw(const std::vector<const Candidate*>& candidates, const Weight& weight)
{
    // With weights 1 and 3 the total is 4. A drawn 2.5 passes the first sum, 1, and stops at the
    // second, 4. The result is null if no sum reaches the drawn number, so callers need a
    // fallback.
    float total = 0.0f;
    for (const Candidate* candidate : candidates)
        total += weight(*candidate);
    const float drawn = Random::Range(0.0f, total);
    float sum = 0.0f;
    for (const Candidate* candidate : candidates) {
        sum += weight(*candidate);
        if (sum >= drawn)
            return candidate;
    }
    return nullptr;
}

} // namespace

struct VisualLevelEdge::Grid {
    struct Cell {
        CellState state = CellState::Empty;
        std::optional<EdgeDirection> direction; // of cells of the border
        bool isVisited = false; // a piece covers it
    };

    explicit Grid(const std::vector<Coord>& levelCells)
    {
        const auto [min, max] = Meshes::CellRange(levelCells);
        // Shifts the lowest cell to place 2 or beyond. A lowest x of -1 gives an offset of 3; one
        // of 5 gives 0, and the grid then simply has more empty columns in front.
        offset = {std::max(0, Margin - min.x), std::max(0, Margin - min.y)};
        size = max + offset + Coord{Margin + 1, Margin + 1};
        cells.resize(static_cast<size_t>(size.x) * static_cast<size_t>(size.y));
        for (const Coord cell : levelCells)
            At(cell + offset).state = CellState::Level;
        for (const Coord cell : levelCells) {
            // Diagonal neighbours count as well, so the border closes round the corners. Level
            // cells are no longer empty and keep their state.
            for (int x = -1; x <= 1; ++x) {
                for (int y = -1; y <= 1; ++y) {
                    Cell& neighbour = At(cell + offset + Coord{x, y});
                    if (neighbour.state == CellState::Empty)
                        neighbour.state = CellState::Edge;
                }
            }
        }
    }

    Cell& At(Coord place)
    {
        // With a height of 10, place {2, 3} is at index 23. The place is not checked here, so
        // callers must stay inside the grid.
        return cells[static_cast<size_t>(place.x) * static_cast<size_t>(size.y) + static_cast<size_t>(place.y)];
    }
    Vector3 CenterOf(Coord place) const { return (place - offset).GetCenterAsVector3(); }
    /// A cell of the border that is still bare.
    bool IsFree(Coord place, EdgeDirection direction)
    {
        // The range has to be tested before `At`, because the search for room may step off the
        // grid. A cell without a direction matches none.
        return place.x >= 0 && place.x < size.x && place.y >= 0 && place.y < size.y && At(place).direction == direction
            && !At(place).isVisited;
    }
    Neighbourhood NeighbourhoodOf(Coord place)
    {
        Neighbourhood neighbourhood;
        for (int x = 0; x < 3; ++x) {
            for (int y = 0; y < 3; ++y) // Never beyond the grid: cells of the border lie a cell inside it.
                neighbourhood[static_cast<size_t>(x)][static_cast<size_t>(y)] = At(place + Coord{x - 1, y - 1}).state;
        }
        return neighbourhood;
    }
    int MaxAvailableTileLength(Coord place, EdgeDirection direction)
    {
        const Coord along = AlongEdge(direction);
        if (along == Coord::Zero)
            return 1;
        // Three bare cells ahead and one behind give 1 + 3 - 1 = 3. The result lies between 1 and
        // 10, the cell itself included.
        int ahead = 0;
        while (ahead < LongestLook && IsFree(place + along * (ahead + 1), direction))
            ++ahead;
        // Bare cells behind are those that no piece fitted; they make the room ahead count for less.
        int behind = 0;
        while (behind < LongestLook && IsFree(place - along * (behind + 1), direction))
            ++behind;
        return std::max(1, 1 + ahead - behind);
    }

    Coord offset; // from a cell of the map to its place here
    Coord size;
    std::vector<Cell> cells; // column by column
};

void VisualLevelEdge::SetSeed(int seed)
{
    // 0 is a seed like any other; only negative ones use the clock.
    if (seed >= 0)
        Random::Seed(seed);
    else
        Random::SeedFromClock();
}

void VisualLevelEdge::Build(const std::vector<Coord>& levelCells, const VisualLevelTheme& theme, int seed)
{
    if (levelCells.empty())
        return;
    SetSeed(seed);
    for (const AddedDirectionData& added : theme.AddedDirectionDatas()) {
        // The distances stay in the component after the build, so a second `Build` with the same
        // additions would throw here as well. This runs before anything is spawned.
        if (!addedSpawnDistances.TryAdd(added.direction, added.AddedDistanceVector())) {
            throw std::invalid_argument(
                "Level theme " + theme.Name() + " adds distances twice for " + NameOf(added.direction));
        }
    }

    Grid grid(levelCells);
    // Walks column by column, and upwards in each. Both passes draw random numbers on the way, so
    // this order belongs to the look of a seed.
    const auto forEachCell = [&grid](const auto& visit) {
        for (int x = 0; x < grid.size.x; ++x) {
            for (int y = 0; y < grid.size.y; ++y)
                visit(Coord{x, y}, grid.At({x, y}));
        }
    };
    // Has to finish before any piece is placed: the room for a piece depends on the directions of
    // the cells ahead, and props are checked against the circles of all cells.
    forEachCell([&](Coord place, Grid::Cell& cell) {
        if (cell.state == CellState::Empty)
            return;
        ignoreSpawnAreas.push_back({grid.CenterOf(place), CellDiameter});
        if (cell.state == CellState::Edge) {
            cell.direction = GetCellDirection(grid.NeighbourhoodOf(place));
            GenerateOutsideItemSpawnArea(grid.CenterOf(place), *cell.direction, theme);
        }
    });
    forEachCell([&](Coord place, const Grid::Cell& cell) {
        // Asked cell by cell during the walk, as a piece placed earlier may have covered this one.
        if (cell.direction && !cell.isVisited)
            TryPlacePrefab(grid, place, *cell.direction, theme);
    });
    SpawnOutsideEdgePrefabs(theme);
    Random::SeedFromClock(); // Whoever draws next shall not go on with the level's sequence.
}

EdgeDirection VisualLevelEdge::GetCellDirection(const Neighbourhood& neighbourhood)
{
    // Only empty cells count as outside. Level and border cells are treated alike.
    const auto isEmpty = [&](size_t x, size_t y) { return neighbourhood[x][y] == CellState::Empty; };
    const bool southWest = isEmpty(0, 0);
    const bool west = isEmpty(0, 1);
    const bool northWest = isEmpty(0, 2);
    const bool south = isEmpty(1, 0);
    const bool north = isEmpty(1, 2);
    const bool southEast = isEmpty(2, 0);
    const bool east = isEmpty(2, 1);
    const bool northEast = isEmpty(2, 2);
    const int count = southWest + west + northWest + south + north + southEast + east + northEast;

    // An outer corner has one whole side and the two remaining cells of an adjoining side empty: 3
    // + 2 = 5.
    if (count == 5) {
        if (southWest && west && northWest && north && northEast)
            return EdgeDirection::UpLeftCorner;
        if (southEast && east && northEast && north && northWest)
            return EdgeDirection::UpRightCorner;
        if (southWest && west && northWest && south && southEast)
            return EdgeDirection::DownLeftCorner;
        if (southEast && east && northEast && south && southWest)
            return EdgeDirection::DownRightCorner;
    }
    // At most one neighbour is empty here, so the order of these tests is free. An empty diagonal
    // names the opposite corner: south-east gives `InnerUpLeftCorner`. An empty side alone, or
    // none, gives `Center`.
    if (count < 2) {
        if (southEast)
            return EdgeDirection::InnerUpLeftCorner;
        if (southWest)
            return EdgeDirection::InnerUpRightCorner;
        if (northEast)
            return EdgeDirection::InnerDownLeftCorner;
        if (northWest)
            return EdgeDirection::InnerDownRightCorner;
        return EdgeDirection::Center;
    }
    // A side needs its middle neighbour and a diagonal next to it empty. Left and right win over
    // up and down: with only west, north-west and north empty, the cell is a `LeftEdge`.
    if (west && (southWest || northWest))
        return EdgeDirection::LeftEdge;
    if (east && (southEast || northEast))
        return EdgeDirection::RightEdge;
    if (north && (northWest || northEast))
        return EdgeDirection::UpEdge;
    if (south && (southWest || southEast))
        return EdgeDirection::DownEdge;
    return EdgeDirection::Center;
}

void VisualLevelEdge::GenerateOutsideItemSpawnArea(
    Vector3 cellCenter, EdgeDirection direction, const VisualLevelTheme& theme)
{
    Vector2 distances = {theme.MinDistanceFromEdgeToOutsideSpawning(), theme.MaxDistanceFromEdgeToOutsideSpawning()};
    if (const Vector2* const added = addedSpawnDistances.Find(direction))
        distances += *added;
    // Both are drawn for every cell, so that one area that doesn't fit changes nothing about the next.
    const float distance = Random::Range(distances.x, distances.y);
    const float diameter = Random::Range(theme.MinOutsideAreaDiameter(), theme.MaxOutsideAreaDiameter());
    // The distance reaches to the near rim of the circle, not to its centre. Distance 2 and
    // diameter 3 put the centre 2 + 1.5 = 3.5 from the cell's.
    const Area area = {
        cellCenter + GetOutsideItemSpawnAreaDirection(direction) * (distance + diameter * 0.5f), diameter};
    // The first circle to claim a spot keeps it; a later one that overlaps is dropped without
    // another try.
    if (!OverlapsAnySpawnArea(spawnAreas, area))
        spawnAreas.push_back(area);
}

bool VisualLevelEdge::OverlapsAnySpawnArea(const std::vector<Area>& areas, Area area)
{
    // Compares squares, which saves the root, and ignores height. Diameters 2 and 1 need 1 + 0.5 +
    // 0.1 = 1.6 between their centres.
    return std::any_of(areas.begin(), areas.end(), [&](const Area& other) {
        const Vector3 way = area.center - other.center;
        const float reach = area.diameter * 0.5f + other.diameter * 0.5f + Padding;
        return way.x * way.x + way.z * way.z < reach * reach;
    });
}

void VisualLevelEdge::TryPlacePrefab(Grid& grid, Coord cell, EdgeDirection direction, const VisualLevelTheme& theme)
{
    const int maxLength = grid.MaxAvailableTileLength(cell, direction);
    std::vector<const EdgePrefab*> candidates;
    for (const EdgePrefab& piece : theme.Prefabs()) {
        if (piece.TryGetSupportingEdgeDirectionData(direction, maxLength))
            candidates.push_back(&piece);
    }
    // The cell stays bare and unvisited, and so shortens the room that its successors along the
    // edge are given.
    if (candidates.empty()) {
        Engine::Log::Error("No suitable edge prefab found for direction: {}", NameOf(direction));
        return;
    }
    const EdgePrefab* piece = Draw(candidates, [](const EdgePrefab& candidate) { return candidate.randomWeight; });
    if (!piece)
        piece = candidates.front();

    // Asks with the same direction and length that made the piece a candidate, so there is an
    // answer to read.
    const EdgeDirectionData& data = *piece->TryGetSupportingEdgeDirectionData(direction, maxLength);
    const Coord along = AlongEdge(direction);
    // Moves a piece from its first cell to the middle of those it covers: 0 for one cell, 0.5 for
    // two, 1 for three.
    const float toMiddle = static_cast<float>(piece->tileLength - 1) * 0.5f;
    Spawn(piece->prefab, grid.CenterOf(cell) + along.ToVector3() * toMiddle + data.offset)
        .GetTransform()
        .SetLocalEulerAngles({0.0f, data.rotationAroundY, 0.0f});
    grid.At(cell).isVisited = true;
    // Relies on no candidate being longer than `maxLength`, since these places are not checked
    // against the grid.
    for (int i = 1; i < piece->tileLength; ++i)
        grid.At(cell + along * i).isVisited = true;
}

void VisualLevelEdge::SpawnOutsideEdgePrefabs(const VisualLevelTheme& theme)
{
    if (!theme.HasOutsideEdgePrefabs())
        return;
    for (const Area& area : spawnAreas) {
        // A chance of 1 skips no area. Areas that are skipped use up this one draw and no more.
        if (Random::Range(0.0f, 1.0f) > theme.ChanceOfSpawningInAnArea())
            continue;
        std::vector<const OutsideEdgePrefab*> candidates;
        for (const OutsideEdgePrefab& prop : theme.OutsideEdgePrefabs()) {
            if (prop.size <= area.diameter)
                candidates.push_back(&prop);
        }
        if (candidates.empty())
            continue;
        const OutsideEdgePrefab* prop =
            Draw(candidates, [](const OutsideEdgePrefab& candidate) { return candidate.randomWeight; });
        if (!prop)
            prop = &theme.OutsideEdgePrefabs().front();

        const float room = area.diameter - prop->size;
        // x is drawn before z; swapping the two would change the look of a seed.
        const float x = Random::Range(-room, room);
        const float z = Random::Range(-room, room);
        const Vector3 position = area.center + Vector3{x, 0.0f, z};
        // Tests the area's full diameter rather than the prop's size. A prop that comes too near
        // the level or its border is left out, and its rotation is then not drawn.
        if (OverlapsAnySpawnArea(ignoreSpawnAreas, {position, area.diameter}))
            continue;
        Spawn(prop->prefab, position)
            .GetTransform()
            .SetLocalEulerAngles({0.0f, Random::Range(prop->minRotationAroundY, prop->maxRotationAroundY), 0.0f});
    }
}

SceneObject& VisualLevelEdge::Spawn(const Ref<SceneObject>& prefab, Vector3 position)
{
    SceneObject& object = Engine::Scene::Copy(prefab, &GetSceneObject());
    object.GetTransform().SetPosition(position);
    return object;
}

void VisualLevelEdge::Describe(TypeDescription<VisualLevelEdge>& type)
{
    type.Is<Component>();
}

} // namespace Client::Quarlow
