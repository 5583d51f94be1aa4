#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {

class ICollectionEventInfo;

/// Drops the special items into the level when play begins, away from the hole, the walls and the bombs. One that finds
/// no place is left out.
class CollectionEventElementSpawnerSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    /// For each item.
    static constexpr int ATTEMPT_TO_FIND_POSITION = 20;
    /// Along the ground.
    static constexpr float MIN_RANGE_TO_HOLE = 5.0f;
    static constexpr float MIN_RANGE_TO_EDGE = 1.25f;
    /// From where the item starts to fall.
    static constexpr float MIN_RANGE_TO_POISON = 5.0f;
    static constexpr const char* WALLS_LAYER_NAME = "MovementPhysics";
    static constexpr float MIN_SCALE_MULTIPLIER = 1.1f;
    static constexpr float MAX_SCALE_MULTIPLIER = 2.4f;

    CollectionEventElementSpawnerSystem(
        Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices, Ref<ICollectionEventInfo> info);

    void Start() override;

private:
    void PlaceItem() const;
    bool IsFree(Vector3 point) const;
    void Drop(Vector3 point) const;

    const Ref<KorvaneModules::Quarlow::ILevelPlayServices> services;
    const Ref<ICollectionEventInfo> info;
    std::vector<Vector3> losingElements; // where they are at the start
};

} // namespace Client
