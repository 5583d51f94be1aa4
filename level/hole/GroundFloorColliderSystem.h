#pragma once

#include "engine/scene/Component.h"
#include "level/records/Coord.h"

#include <deque>
#include <vector>

namespace KorvaneModules::Quarlow {

/// Another ground than the game's `HoleGroundCollidersSystem`: a unit box under each cell near the hole, except where
/// the hole is. Further away there is nothing to stand on.
class GroundFloorColliderSystem final : public Component {
public:
    /// From the hole to the middle of a cell.
    float disableDistance = 0.0f;

    /// The pool grows when it has to.
    void Initialize(std::vector<Coord> cells, int maxPoolSize);
    void UpdateColliders(Vector2 holePosition, float holeRadius);

    void Destroyed() override;

    static void Describe(TypeDescription<GroundFloorColliderSystem>& type);

private:
    SceneObject& CreateTile(size_t number) const;

    OrderedMap<Coord, Handle<SceneObject>> activeTiles;
    std::deque<Handle<SceneObject>> colliderPool;
    std::vector<Coord> gridCells;
    Handle<SceneObject> tileParent;
};

} // namespace KorvaneModules::Quarlow
