/*
 * Implements the pool interfaces with empty bodies and fixed results. The cache answers with a
 * mock pool, and that pool answers requests for a copy with null, so code that uses it must cope
 * with getting no object.
 */
#pragma once

#include "assets/objects/PersistentObjectPoolSystem.h"

namespace KorvaneModules::PersistentObjectPooling {

// Pools that hold nothing and do nothing, for whoever has to hand one over and needs no copies.

class MockedPersistentObjectPool final : public IPersistentObjectPool {
public:
    using IPersistentObjectPool::GetInstance;

    const std::string& Id() const override { return id; }
    Handle<SceneObject> GetInstance(const Ref<SceneObject>&, int, Transform*, bool = false) override { return nullptr; }
    void Release(SceneObject&) override { }
    void RemoveUnusedInstances() override { }
    void ReturnAllInstancesToPersistedLocation() override { }
    void SetBlockUsageState(SceneObject&, bool) override { }
    void AddInstanceToPool(const Ref<SceneObject>&, bool) override { }
    int GetAmountOfTemplateInstancesInPool(const Ref<SceneObject>&) const override { return 0; }

private:
    // The same for every mock pool, whatever id the cache was asked for.
    const std::string id = "mock";
};

class MockedPersistedObjectPoolsCache final : public IPersistentObjectPoolsCache {
public:
    Ref<IPersistentObjectPool> GetOrCreate(const std::string&, Ref<IPersistentObjectFactory>) override
    {
        // Id and factory are ignored, and two calls with one id give two different pools. Callers
        // can't rely on identity here, unlike with PersistentObjectPoolsCache.
        return MakeRef<MockedPersistentObjectPool>();
    }
};

class MockedPersistentObjectPoolsSessionInitializer final : public IPersistentPoolsSessionInitializer {
public:
    void InitializeGameSession(IPersistentObjectPoolsCache&) override { }
};

} // namespace KorvaneModules::PersistentObjectPooling
