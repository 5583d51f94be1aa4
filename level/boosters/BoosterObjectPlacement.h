#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::Quarlow {
class IHole;
class ILevelPlayServices;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class IBoosterObjects;

/// Drops booster items round the hole. One for each level; its routines have to end before the level is torn down.
class BoosterObjectPlacement final {
public:
    static constexpr float DISTANCE_FROM_HOLE = 1.95f;
    static constexpr float SPAWN_HEIGHT = 0.5f;

    BoosterObjectPlacement(KorvaneModules::Quarlow::IHole& hole, Ref<IBoosterObjects> boosterObjects);

    /// One after another, each somewhere in its own share of the circle; waits the delay, in seconds, after each. One
    /// that would find no ground there lies at the nearest angle that has some, or falls into the hole if none has.
    Fibers::Routine PlaceBoosterObjects(std::vector<std::string> idsToSpawn, float delayBetweenSpawns,
        Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices);
    /// The position is on the ground; the item falls from a little above.
    void PlaceBoosterObject(std::string_view boosterId, Vector3 worldSpawnPosition, float angleInRadians,
        const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& levelPlayServices);

private:
    KorvaneModules::Quarlow::IHole& hole;
    Ref<IBoosterObjects> boosterObjects;
};

} // namespace Client::Quarlow
