/*
 * Mirrors a level's elements as entities and copies their poses into the entity world. Entities
 * come and go with the level's events, while `Tick` compares poses and writes the changed ones.
 * The map from element to entity is the shared state, and the world is a plain pointer, so `Stop`
 * has to run before that world is destroyed.
 */
#include "content/grid/EcsElementsBridge.h"

#include "content/grid/ElementCellOccupier.h"
#include "engine/scene/Transform.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"

namespace Client {

EcsElementsBridge::EcsElementsBridge(KorvaneModules::Quarlow::IElements& elements, EntityWorld& world)
    : world(&world)
{
    for (const Handle<Element>& element : elements.IterateElements()) {
        if (element)
            CreateEntity(*element);
    }
    // The callbacks hold `this`, so the bridge must stay at its address while subscribed.
    elementAdded = elements.ElementAdded().Subscribe([this](Element& element) { CreateEntity(element); });
    elementRemoved = elements.ElementRemoved().Subscribe([this](Element& element) { RemoveEntity(element); });
}

void EcsElementsBridge::CreateEntity(Element& element)
{
    if (!world || entitiesForElements.Contains(element))
        return;
    const Entity entity = world->CreateEntity("Element");
    world->transforms.Set(entity);
    // An empty list, but needed: `Vacate` looks it up with `At`, which throws without a row.
    world->occupiedCells.Set(entity);
    entitiesForElements.Set(element, {entity});
}

void EcsElementsBridge::RemoveEntity(const Handle<Element>& element)
{
    const EntityInfo* const info = entitiesForElements.Find(element);
    if (!info)
        return;
    // Before the entity goes, since destroying it removes the list of cells that `Vacate` reads;
    // the cells would go on naming a dead entity.
    if (world->Exists(info->Entity))
        Occupiers::ElementCellOccupier::Vacate(*world, info->Entity);
    world->DestroyEntity(info->Entity);
    entitiesForElements.Remove(element);
}

void EcsElementsBridge::Tick()
{
    std::vector<Handle<Element>> destroyed; // without having left the level first
    for (auto& [element, info] : entitiesForElements) {
        if (!element) {
            destroyed.push_back(element);
            continue;
        }
        const Transform& transform = element->GetTransform();
        if (!ShouldUpdateEntity(info, transform))
            continue;
        info.LastPosition = transform.Position();
        info.LastRotation = transform.Rotation();
        // The fields left out fall back to zeros, the last processed pose among them, so the
        // `ElementCellOccupier` sees this pose as new. The extents are picked up only together
        // with a new pose.
        if (TransformData* const data = world->transforms.Find(info.Entity))
            *data = {
                .Position = info.LastPosition, .Rotation = info.LastRotation, .HalfExtents = element->bounds.extents};
    }
    // After the loop, as removing changes the map that it walks through.
    for (const Handle<Element>& element : destroyed)
        RemoveEntity(element);
}

// Compares with the pose last written, not that of the last tick, so slow drift adds up until it
// counts as a change.
bool EcsElementsBridge::ShouldUpdateEntity(const EntityInfo& info, const Transform& transform)
{
    return transform.Position() != info.LastPosition || transform.Rotation() != info.LastRotation;
}

void EcsElementsBridge::Stop()
{
    // Callbacks go first. With the map emptied and the world null, later calls of `CreateEntity`,
    // `RemoveEntity` and `Tick` do nothing.
    elementAdded = {};
    elementRemoved = {};
    entitiesForElements.Clear();
    world = nullptr;
}

} // namespace Client
