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

namespace Client::Quarlow {

using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::ILevelPlayServices;

BoosterObjectPlacement::BoosterObjectPlacement(
    KorvaneModules::Quarlow::IHole& hole, Ref<IBoosterObjects> boosterObjects)
    : hole(hole)
    , boosterObjects(std::move(boosterObjects))
{
}

Fibers::Routine BoosterObjectPlacement::PlaceBoosterObjects(
    std::vector<std::string> idsToSpawn, float delayBetweenSpawns, Ref<ILevelPlayServices> levelPlayServices)
{
    for (size_t i = 0; i < idsToSpawn.size(); ++i) {
        const float sector = 2.0f * Engine::Pi / static_cast<float>(idsToSpawn.size());
        const float angle = Engine::Random::Range(static_cast<float>(i) * sector, static_cast<float>(i + 1) * sector);
        const Vector3 offset = Vector3{std::cos(angle), 0.0f, std::sin(angle)} * DISTANCE_FROM_HOLE;
        PlaceBoosterObject(idsToSpawn[i], hole.WorldPosition() + offset, angle, levelPlayServices);
        co_yield FiberHelper::Wait(delayBetweenSpawns);
    }
}

void BoosterObjectPlacement::PlaceBoosterObject(std::string_view boosterId, Vector3 worldSpawnPosition,
    float angleInRadians, const Ref<ILevelPlayServices>& levelPlayServices)
{
    const Ref<Element> prefab = boosterObjects->GetPrefab(boosterId);
    Vector3 angles = prefab->GetTransform().EulerAngles();
    angles.y = -angleInRadians * Engine::RadiansToDegrees;
    Element& element =
        levelPlayServices->World().CreateElement(prefab, worldSpawnPosition + Vector3::Up * SPAWN_HEIGHT, angles);
    element.InjectLevelPlayServices(levelPlayServices);
    element.GetElementComponent<BoosterItem>().InitializeItem();
}

} // namespace Client::Quarlow
