#pragma once

#include "content/grid/EntityWorld.h"

namespace KorvaneModules::Quarlow {
class Element;
class IElements;
} // namespace KorvaneModules::Quarlow

namespace Client {

struct EntityInfo {
    Client::Entity Entity;
    /// The element's pose when it was last written. No element ever has the pose with which this begins.
    Vector3 LastPosition;
    Engine::Quaternion LastRotation = {0.0f, 0.0f, 0.0f, 0.0f};
};

/// Keeps an entity for every element of a level, and its pose in step. Belongs to the `EcsWorldTicker`.
class EcsElementsBridge {
public:
    using Element = KorvaneModules::Quarlow::Element;

    EcsElementsBridge(KorvaneModules::Quarlow::IElements& elements, EntityWorld& world);

    const OrderedMap<Handle<Element>, EntityInfo>& EntitiesForElements() const { return entitiesForElements; }
    /// Its pose is written by the next tick. One that has an entity keeps it.
    void CreateEntity(Element& element);
    /// Frees its cells too. One without an entity is left alone.
    void RemoveEntity(const Handle<Element>& element);

    /// Writes those that have moved or turned.
    void Tick();
    static bool ShouldUpdateEntity(const EntityInfo& info, const Transform& transform);
    /// Before the entity world goes: lets go of it and of all elements, for good.
    void Stop();

private:
    OrderedMap<Handle<Element>, EntityInfo> entitiesForElements;
    EntityWorld* world; // null once stopped
    Subscription elementAdded;
    Subscription elementRemoved;
};

} // namespace Client
