/*
 * Declares the working pool, the cache that gives out one pool for each id, and the places where
 * idle copies are parked. The cache passes its own locations and tracker on to the pools it makes,
 * while the factory comes from whoever first asks for the id. Inside a pool, copies are grouped by
 * template and reached through their records.
 */
#pragma once

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentObjectPoolTracker.h"
#include "assets/objects/PersistentPooledObject.h"

#include <vector>

namespace KorvaneModules::PersistentObjectPooling {

class IPersistentObjectPoolLocations {
public:
    virtual ~IPersistentObjectPoolLocations() = default;
    /// Where the copies of that pool are parked; made at the first call.
    virtual Transform& GetLocation(const std::string& id) = 0;
};

class PersistentObjectPoolLocations final : public IPersistentObjectPoolLocations {
public:
    Transform& GetLocation(const std::string& id) override;

private:
    // A handle can be null, so GetLocation tests it at each call.
    OrderedMap<std::string, Handle<SceneObject>> locations;
};

class PersistentObjectPool final : public IPersistentObjectPool {
public:
    PersistentObjectPool(std::string id, Ref<IPersistentObjectFactory> factory,
        Ref<IPersistentObjectPoolLocations> locations, Ref<IPersistentObjectPoolTracker> tracker);

    const std::string& Id() const override { return id; }
    using IPersistentObjectPool::GetInstance;
    Handle<SceneObject> GetInstance(
        const Ref<SceneObject>& objectTemplate, int layer, Transform* parent, bool forceNewInstance = false) override;
    void Release(SceneObject& instance) override;
    void RemoveUnusedInstances() override;
    void ReturnAllInstancesToPersistedLocation() override;
    void SetBlockUsageState(SceneObject& instance, bool blockUsage) override;
    void AddInstanceToPool(const Ref<SceneObject>& objectTemplate, bool keepThroughoutGameSession) override;
    int GetAmountOfTemplateInstancesInPool(const Ref<SceneObject>& objectTemplate) const override;

private:
    using Records = std::vector<Ref<IPersistentObject>>; // oldest first

    /// The newest idle copy, or none. Forgets copies that somebody else destroyed.
    Ref<IPersistentObject> TakeIdle(Records& records);
    // Leaves placing the copy to the caller: GetInstance sets layer and parent, AddInstanceToPool
    // parks it.
    Ref<IPersistentObject> Add(const Ref<SceneObject>& objectTemplate, bool keepThroughoutGameSession);
    // If the copy has been destroyed, only the record is unblocked.
    void Park(IPersistentObject& record);

    // Also the key of the pool's location and of its counts in the tracker, so two pools with one
    // id would share both.
    std::string id;
    // A template stays here until RemoveUnusedInstances finds its list empty.
    OrderedMap<Ref<SceneObject>, Records> pool; // by template
    // A second way to records that are in pool too, so that unblocking needs no search.
    // RemoveUnusedInstances has to take a copy out of both.
    OrderedMap<Handle<SceneObject>, Ref<IPersistentObject>> objectsBlockedForUsage;
    Ref<IPersistentObjectFactory> factory;
    Ref<IPersistentObjectPoolLocations> locations;
    Ref<IPersistentObjectPoolTracker> tracker;
};

class PersistentObjectPoolsCache final : public IPersistentObjectPoolsCache {
public:
    PersistentObjectPoolsCache(
        Ref<IPersistentObjectPoolLocations> locations, Ref<IPersistentObjectPoolTracker> tracker);

    Ref<IPersistentObjectPool> GetOrCreate(
        const std::string& id, Ref<IPersistentObjectFactory> persistentObjectFactory) override;

private:
    // Nothing is taken out again, so an id keeps its pool as long as the cache lives.
    OrderedMap<std::string, Ref<IPersistentObjectPool>> pools;
    Ref<IPersistentObjectPoolLocations> locations;
    Ref<IPersistentObjectPoolTracker> tracker;
};

} // namespace KorvaneModules::PersistentObjectPooling
