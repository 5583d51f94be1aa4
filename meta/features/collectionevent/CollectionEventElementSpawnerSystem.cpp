/*
 * Scatters the event's items over the level once, when the system starts. Start asks whether the
 * event is active, notes where the elements stand that lose the level, and calls PlaceItem for
 * each item. PlaceItem draws random cells until IsFree accepts a point, and Drop creates the
 * element there, enlarges it and lets it fall.
 */
#include "meta/features/collectionevent/CollectionEventElementSpawnerSystem.h"

#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Transform.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"
#include "level/world/PhysicalElement.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"

#include <algorithm>
#include <array>

namespace Client {

using KorvaneModules::Quarlow::Element;

namespace {

constexpr float DropHeight = 5.0f;

Vector3 OnGround(Vector3 point)
{
    return {point.x, 0.0f, point.z};
}

} // namespace

CollectionEventElementSpawnerSystem::CollectionEventElementSpawnerSystem(
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices, Ref<ICollectionEventInfo> info)
    : services(std::move(levelPlayServices))
    , info(std::move(info))
{
}

void CollectionEventElementSpawnerSystem::Start()
{
    // Without cells there is nothing to draw from, so PlaceItem relies on this check.
    if (!info->IsEventActive() || services->World().WorldCoords().empty())
        return;
    // The positions are gathered once, before the first item drops, and serve every later call of
    // IsFree.
    losingElements.clear();
    for (const Handle<Element>& element : services->World().Elements().IterateElements()) {
        if (element->HasElementComponent<LoseLevelOnCollection>())
            losingElements.push_back(element->GetTransform().Position());
    }
    for (int item = 0; item < info->AmountToSpawn(); ++item)
        PlaceItem();
}

void CollectionEventElementSpawnerSystem::PlaceItem() const
{
    const std::vector<KorvaneModules::Quarlow::Coord>& cells = services->World().WorldCoords();
    // After 20 refused points the item is given up, so a crowded level gets fewer items instead of
    // an endless search.
    for (int attempt = 0; attempt < ATTEMPT_TO_FIND_POSITION; ++attempt) {
        const auto cell = static_cast<size_t>(Engine::Random::Range(0, static_cast<int32_t>(cells.size())));
        const Vector3 point = cells[cell].GetCenterAsVector3() + Vector3::Up * DropHeight;
        if (IsFree(point)) {
            Drop(point);
            return;
        }
    }
}

bool CollectionEventElementSpawnerSystem::IsFree(Vector3 point) const
{
    // Both points are flattened first, so the drop height doesn't add to the distance from the
    // hole.
    if (OnGround(point - services->Hole().WorldPosition()).Length() < MIN_RANGE_TO_HOLE)
        return false;
    // Room for a single hit is enough, as only whether there is a wall matters, not which one.
    std::array<Handle<Engine::Collider>, 1> wall;
    if (Engine::Physics::OverlapSphere(
            OnGround(point), MIN_RANGE_TO_EDGE, wall, Engine::Layers::Mask(WALLS_LAYER_NAME)))
        return false;
    return std::ranges::none_of(
        losingElements, [point](Vector3 losing) { return (point - losing).Length() < MIN_RANGE_TO_POISON; });
}

void CollectionEventElementSpawnerSystem::Drop(Vector3 point) const
{
    Element& item = services->World().CreateElement(info->ElementPrefabId(), point, Vector3::Zero);
    item.InjectLevelPlayServices(services);
    Transform& transform = item.GetTransform();
    // Multiplies the prefab's own scale: 0.5 ends up between 0.55 and 1.2. One factor for all axes
    // keeps the shape.
    transform.SetLocalScale(transform.LocalScale() * Engine::Random::Range(MIN_SCALE_MULTIPLIER, MAX_SCALE_MULTIPLIER));

    auto& physical = item.GetElementComponent<KorvaneModules::Quarlow::PhysicalElement>();
    physical.SetCanWakeUpOtherElements(false); // It mustn't bring down the tower that it lands on.
    // Comes last, when the size and the flag above are already set.
    physical.WakeUp();
}

} // namespace Client
