#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <functional>
#include <optional>
#include <vector>

class WaterArea;

namespace Engine {
class Animator;
}

namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
}

namespace Client {

class CharacterMotor;
class DuckSettings;

/// One flight of a duck, from choosing a place to arriving there. The duck owns it.
class DuckScaredLogic {
public:
    DuckScaredLogic(Transform& duckTransform, Handle<CharacterMotor> characterMotor, Handle<Engine::Animator> animator,
        float animationTransitionTime, Ref<DuckSettings> settings,
        Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
        std::function<bool()> isSizeConditionForCollectionSatisfied);

    /// None on land. A flight goes on, with the pose that fits.
    void SetWaterArea(Handle<WaterArea> value) { waterArea = value; }
    /// Ends at once when there is nowhere to go.
    Fibers::Routine ScaredLogic();
    /// The middle of a cell: away from the hole if it can be, else in any direction. The way there stays on the level's
    /// cells, and clear of ducklings if it can: they are small, and would be hidden. It ends where another duck stands
    /// or is heading only when there is no other place.
    std::optional<Vector3> FindRandomFleePositionInRadius(int maxSamples, float holeSize) const;

private:
    void ShowFlight() const;
    std::vector<Vector3> DucklingsWithin(float distance) const;
    std::vector<Vector3> PlacesOfOtherDucks() const;
    /// From the duck.
    Vector3 GetRandomPositionInCone(float radius, float maxAngleInDegrees) const;

    Transform& duckTransform;
    Handle<CharacterMotor> characterMotor;
    Handle<Engine::Animator> animator;
    float animationTransitionTime;
    Ref<DuckSettings> settings;
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices;
    std::function<bool()> isSizeConditionForCollectionSatisfied;
    Handle<WaterArea> waterArea;
};

} // namespace Client
