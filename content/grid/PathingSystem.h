#pragma once

#include "content/grid/EntityWorld.h"
#include "content/grid/PathJobs.h"

#include <array>

namespace Client {

/// Once a second gives every agent a path round all that other elements occupy. A start or target that is blocked
/// moves to the nearest free cell; where there is none, the agent keeps the path that it has.
class PathingSystem final : public IEntitySystem {
public:
    static constexpr float TIME_BETWEEN_PATH_CALCULATIONS = 1.0f; // seconds

    explicit PathingSystem(EntityWorld& world);

    void Update(EntityWorld& world) override;

private:
    using Coord = KorvaneModules::Quarlow::Coord;

    void UpdateWalkability(EntityWorld& world);
    /// Frees the cells on which nothing but the agent stands, and gives their indexes.
    std::vector<size_t> MakeAgentCellsTemporarilyWalkable(EntityWorld& world, Entity agent);
    void MakeCellsUnwalkableAgain(const std::vector<size_t>& indexes);
    std::optional<Coord> FindWalkableNodeInProximity(Vector2 position) const;
    std::vector<PathPositionBufferData> FindPath(Coord start, Coord end) const;

    MapDataComponent map;
    std::vector<uint8_t> walkability;
    std::array<Simulation::GridPathfinder::Neighbour, 8> neighbours = {
        {{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}}};
};

} // namespace Client
