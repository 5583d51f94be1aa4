#pragma once

#include "content/grid/ComponentTable.h"

#include <memory>
#include <string>
#include <vector>

namespace Client {

class EntityWorld;

/// Works on all entities that have its components, once in every update of the world that owns it.
class IEntitySystem {
public:
    virtual ~IEntitySystem() = default;
    virtual void Update(EntityWorld& world) = 0;
};

/// A level as plain data: its map, its cells, the boxes of its elements, and the agents' paths. Owned by the
/// `EcsWorldTicker`; everybody else refers to it weakly.
class EntityWorld {
public:
    template <class T> using BufferTable = ComponentTable<std::vector<T>>;

    ComponentTable<MapDataComponent> maps;
    BufferTable<CellBufferData> cellTables;
    ComponentTable<CellData> cells;
    BufferTable<OccupyingElementBufferData> occupyingElements;
    ComponentTable<TransformData> transforms;
    BufferTable<OccupiedCellBufferData> occupiedCells;
    ComponentTable<PathAgentData> agents;
    BufferTable<PathPositionBufferData> paths;

    explicit EntityWorld(std::string name);

    const std::string& Name() const { return name; }

    Entity CreateEntity(std::string entityName);
    /// With all its components. One that is gone already is left alone.
    void DestroyEntity(Entity entity);
    bool Exists(Entity entity) const;
    /// For those who debug. Throws for one that is gone.
    std::string& NameOf(Entity entity);
    /// Throws when there is none yet.
    Entity MapEntity();

    void AddSystem(std::unique_ptr<IEntitySystem> system) { systems.push_back(std::move(system)); }
    /// The clock, then the systems in the order of adding.
    void Update(float seconds);
    float DeltaTime() const { return deltaTime; }

private:
    struct Slot {
        int version = 0; // counts up when its entity is destroyed
        std::string name;
    };

    std::string name;
    float deltaTime = 0.0f;
    std::vector<Slot> slots;
    std::vector<int> freeSlots;
    std::vector<std::unique_ptr<IEntitySystem>> systems;
};

} // namespace Client
