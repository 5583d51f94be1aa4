/*
 * Spreads booster items in a circle round the hole, one after another. `PlaceBoosterObjects` draws
 * an angle for each item, lets `FindAngleWithGround` correct it against the map, and has
 * `PlaceBoosterObject` create the element above that spot.
 */
#include "level/boosters/BoosterObjectPlacement.h"

#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/BoosterItem.h"
#include "level/boosters/IBoosterObjects.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

#include <cmath>
#include <optional>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::ILevelPlayServices;
using KorvaneModules::Quarlow::IWorld;

namespace {

constexpr float HalfWidth = 0.4f; // of an item
// Half a turn in 36 steps makes 5 degrees for each.
constexpr int StepsToTry = 36; // to each side

Vector3 Outwards(float angle)
{
    return {std::cos(angle), 0.0f, std::sin(angle)};
}

/// The nearest angle at which there is ground under all of an item and all the way there, or none.
std::optional<float> FindAngleWithGround(const IWorld& world, Vector3 hole, float wanted)
{
    // To the item's outer edge: 1.95 + 0.4 = 2.35 from the middle of the hole.
    constexpr float reach = BoosterObjectPlacement::DISTANCE_FROM_HOLE + HalfWidth;
    for (int step = 0; step <= StepsToTry; ++step) {
        const float turn = Engine::Pi * static_cast<float>(step) / StepsToTry;
        // Tries the wanted angle, then 5 degrees to either side, then 10, up to the opposite
        // point, so the first hit is the nearest within a step.
        for (const float angle : {wanted + turn, wanted - turn}) {
            const Vector3 way = Outwards(angle);
            // The hole itself may stand at a wall.
            if (world.IsWayOnMap(hole + way * HalfWidth, hole + way * reach, HalfWidth))
                return angle;
        }
    }
    return std::nullopt;
}

} // namespace

BoosterObjectPlacement::BoosterObjectPlacement(
    KorvaneModules::Quarlow::IHole& hole, Ref<IBoosterObjects> boosterObjects)
    : hole(hole)
    , boosterObjects(std::move(boosterObjects))
{
}

// A coroutine: the list and the services are taken by value so that they live in its frame across
// the waits. References to a caller's locals could be gone by then.
Fibers::Routine BoosterObjectPlacement::PlaceBoosterObjects(
    std::vector<std::string> idsToSpawn, float delayBetweenSpawns, Ref<ILevelPlayServices> levelPlayServices)
{
    for (size_t i = 0; i < idsToSpawn.size(); ++i) {
        const float sector = 2.0f * Engine::Pi / static_cast<float>(idsToSpawn.size());
        // With three items each share is 120 degrees, and the second is drawn between 120 and 240.
        // The search for ground may still move it out of its share.
        const float chosen = Engine::Random::Range(static_cast<float>(i) * sector, static_cast<float>(i + 1) * sector);
        // Read anew for each item, as the hole can move during the wait.
        const Vector3 middle = hole.WorldPosition();
        const std::optional<float> angle = FindAngleWithGround(levelPlayServices->World(), middle, chosen);
        const Vector3 offset = angle ? Outwards(*angle) * DISTANCE_FROM_HOLE : Vector3::Zero;
        PlaceBoosterObject(idsToSpawn[i], middle + offset, angle.value_or(chosen), levelPlayServices);
        co_yield FiberHelper::Wait(delayBetweenSpawns);
    }
}

void BoosterObjectPlacement::PlaceBoosterObject(std::string_view boosterId, Vector3 worldSpawnPosition,
    float angleInRadians, const Ref<ILevelPlayServices>& levelPlayServices)
{
    const Ref<Element> prefab = boosterObjects->GetPrefab(boosterId);
    Vector3 angles = prefab->GetTransform().EulerAngles();
    // Only the turn about the vertical axis is replaced; the prefab's other two angles stay. A
    // quarter turn round the circle gives -90.
    angles.y = -angleInRadians * Engine::RadiansToDegrees;
    Element& element =
        levelPlayServices->World().CreateElement(prefab, worldSpawnPosition + Vector3::Up * SPAWN_HEIGHT, angles);
    element.InjectLevelPlayServices(levelPlayServices);
    // The result is used unchecked, so each booster's prefab has to carry a `BoosterItem`.
    element.GetElementComponent<BoosterItem>().InitializeItem();
}

} // namespace Client::Quarlow
