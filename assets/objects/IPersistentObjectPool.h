#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::PersistentObjectPooling {

/// Copies of templates that outlive a level. An idle one is inactive.
class IPersistentObjectPool {
public:
    virtual ~IPersistentObjectPool() = default;

    virtual const std::string& Id() const = 0;
    /// The newest idle copy, else a new one. A layer outside 0..31 keeps the template's; with a parent the copy sits at
    /// its origin.
    virtual Handle<SceneObject> GetInstance(
        const Ref<SceneObject>& objectTemplate, int layer, Transform* parent, bool forceNewInstance = false) = 0;
    /// That component of the copy; none when the template has none.
    template <class T> Handle<T> GetInstance(const Ref<SceneObject>& objectTemplate, int layer, Transform* parent)
    {
        const Handle<SceneObject> instance = GetInstance(objectTemplate, layer, parent);
        return instance ? instance->Find<T>() : Handle<T>();
    }
    /// Switches it off; it keeps its place until it is taken again or parked.
    virtual void Release(SceneObject& instance) = 0;
    /// Counts a session without use for every copy, idle or not, and destroys those that have had too many.
    virtual void RemoveUnusedInstances() = 0;
    /// Parks every copy, in use or not.
    virtual void ReturnAllInstancesToPersistedLocation() = 0;
    /// A blocked copy is never handed out.
    virtual void SetBlockUsageState(SceneObject& instance, bool blockUsage) = 0;
    /// Makes a copy ahead of time and parks it.
    virtual void AddInstanceToPool(const Ref<SceneObject>& objectTemplate, bool keepThroughoutGameSession) = 0;
    virtual int GetAmountOfTemplateInstancesInPool(const Ref<SceneObject>& objectTemplate) const = 0;
};

class IPersistentObjectFactory;

class IPersistentObjectPoolsCache {
public:
    virtual ~IPersistentObjectPoolsCache() = default;

    /// The first user of an id makes the pool; later factories are passed over.
    virtual Ref<IPersistentObjectPool> GetOrCreate(
        const std::string& id, Ref<IPersistentObjectFactory> persistentObjectFactory) = 0;
};

} // namespace KorvaneModules::PersistentObjectPooling
