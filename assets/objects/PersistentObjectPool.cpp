/*
 * Keeps copies of templates for reuse instead of making one for each request. GetInstance takes an
 * idle copy or lets Add make one, Release only switches a copy off, and the record of each copy
 * decides whether it is ready or can be removed. Parking moves copies below an object that is kept
 * across scenes. Blocked records are listed a second time in objectsBlockedForUsage, which has to
 * stay in step with the records.
 */
#include "assets/objects/PersistentObjectPool.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace KorvaneModules::PersistentObjectPooling {

Transform& PersistentObjectPoolLocations::GetLocation(const std::string& id)
{
    // A new id gets a null handle here, so the test below covers both a first call and a location
    // that is gone.
    Handle<SceneObject>& location = locations[id];
    if (!location) {
        location = Engine::Scene::Create("[PersistentObjectPool_ " + id + "]");
        location->KeepAcrossScenes();
    }
    return location->GetTransform();
}

PersistentObjectPool::PersistentObjectPool(std::string id, Ref<IPersistentObjectFactory> factory,
    Ref<IPersistentObjectPoolLocations> locations, Ref<IPersistentObjectPoolTracker> tracker)
    : id(std::move(id))
    , factory(std::move(factory))
    , locations(std::move(locations))
    , tracker(std::move(tracker))
{
}

Handle<SceneObject> PersistentObjectPool::GetInstance(
    const Ref<SceneObject>& objectTemplate, int layer, Transform* parent, bool forceNewInstance)
{
    Records& records = pool[objectTemplate];
    Ref<IPersistentObject> record;
    // TakeIdle drops the records of destroyed copies as it searches. A forced new copy skips that
    // search, so they are dropped here.
    if (forceNewInstance)
        std::erase_if(records, [](const Ref<IPersistentObject>& old) { return !old->Instance(); });
    else
        record = TakeIdle(records);
    if (record) {
        record->Instance()->SetActive(true);
        record->Reset();
    } else {
        // Not Reset like a reused copy, since Add has just initialized its record.
        record = Add(objectTemplate, false);
    }
    SceneObject& instance = *record->Instance();
    // A layer out of range, such as -1, leaves the copy's layers as they are.
    if (layer >= 0 && layer < SceneObject::LayerCount)
        instance.SetLayerOfSubtree(layer);
    // Only the position is set to zero; local rotation and scale are kept. Without a parent the
    // copy isn't moved here, so a parked one stays below the pool's location.
    if (parent) {
        instance.SetParent(&parent->GetSceneObject(), Engine::Keep::LocalPlacement);
        instance.GetTransform().SetLocalPosition(Vector3::Zero);
    }
    return instance;
}

Ref<IPersistentObject> PersistentObjectPool::TakeIdle(Records& records)
{
    // Going backwards finds the newest first, and erasing at i doesn't move the records still to
    // come. The search stops at the first ready copy, so dead records older than that one wait for
    // a later call.
    for (size_t i = records.size(); i-- > 0;) {
        if (!records[i]->Instance())
            records.erase(records.begin() + static_cast<std::ptrdiff_t>(i));
        else if (records[i]->IsReady())
            return records[i];
    }
    return nullptr;
}

Ref<IPersistentObject> PersistentObjectPool::Add(const Ref<SceneObject>& objectTemplate, bool keepThroughoutGameSession)
{
    SceneObject& instance = Engine::Scene::Copy(objectTemplate);
    Ref<IPersistentObject> record = factory->Create(keepThroughoutGameSession);
    record->Initialize(instance);
    // Added at the end, which keeps the records oldest first, as TakeIdle expects.
    pool[objectTemplate].push_back(record);
    tracker->RecordInstanceCreated(id, *objectTemplate);
    return record;
}

void PersistentObjectPool::Release(SceneObject& instance)
{
    // The copy keeps its parent. Only Park takes it back to the pool's location.
    instance.SetActive(false);
}

void PersistentObjectPool::RemoveUnusedInstances()
{
    // Emptied templates are collected and removed after the loop, because removing them inside it
    // would change the map being walked.
    std::vector<Ref<SceneObject>> emptied;
    for (auto& [objectTemplate, records] : pool) {
        for (size_t i = records.size(); i-- > 0;) {
            if (!records[i]->CanBeRemoved())
                continue;
            // Comes before Destroy, since the key is the handle of the object that is about to go.
            objectsBlockedForUsage.Remove(records[i]->Instance());
            Engine::Scene::Destroy(records[i]->Instance());
            records.erase(records.begin() + static_cast<std::ptrdiff_t>(i));
            tracker->RecordInstanceDestroyed(id, *objectTemplate);
        }
        if (records.empty())
            emptied.push_back(objectTemplate);
    }
    for (const Ref<SceneObject>& objectTemplate : emptied)
        pool.Remove(objectTemplate);
}

void PersistentObjectPool::Park(IPersistentObject& record)
{
    // Leaves objectsBlockedForUsage alone. ReturnAllInstancesToPersistedLocation clears it
    // afterwards, and a copy fresh from Add isn't in it.
    record.SetBlockUsage(false);
    if (const Handle<SceneObject> instance = record.Instance()) {
        instance->SetParent(&locations->GetLocation(id).GetSceneObject());
        instance->SetActive(false);
    }
}

void PersistentObjectPool::ReturnAllInstancesToPersistedLocation()
{
    for (const auto& [objectTemplate, records] : pool) {
        for (const Ref<IPersistentObject>& record : records)
            Park(*record);
    }
    objectsBlockedForUsage.Clear();
}

void PersistentObjectPool::SetBlockUsageState(SceneObject& instance, bool blockUsage)
{
    if (!blockUsage) {
        // A blocked copy is found here without searching the pool. If it isn't listed, the search
        // below still clears the state in its record.
        if (const Ref<IPersistentObject>* const blocked = objectsBlockedForUsage.Find(instance)) {
            (*blocked)->SetBlockUsage(false);
            // Done last, because blocked points into this map.
            objectsBlockedForUsage.Remove(instance);
            return;
        }
    }
    for (const auto& [objectTemplate, records] : pool) {
        // An object that has no record in this pool is ignored.
        const auto record = std::find_if(records.rbegin(), records.rend(),
            [&](const Ref<IPersistentObject>& r) { return r->Instance() == Handle<SceneObject>(instance); });
        if (record == records.rend())
            continue;
        (*record)->SetBlockUsage(blockUsage);
        if (blockUsage)
            objectsBlockedForUsage.Set(instance, *record);
        return;
    }
}

void PersistentObjectPool::AddInstanceToPool(const Ref<SceneObject>& objectTemplate, bool keepThroughoutGameSession)
{
    Park(*Add(objectTemplate, keepThroughoutGameSession));
}

int PersistentObjectPool::GetAmountOfTemplateInstancesInPool(const Ref<SceneObject>& objectTemplate) const
{
    const Records* const records = pool.Find(objectTemplate);
    // Copies in use count as well, and a destroyed one counts until its record is dropped.
    return records ? static_cast<int>(records->size()) : 0;
}

PersistentObjectPoolsCache::PersistentObjectPoolsCache(
    Ref<IPersistentObjectPoolLocations> locations, Ref<IPersistentObjectPoolTracker> tracker)
    : locations(std::move(locations))
    , tracker(std::move(tracker))
{
}

Ref<IPersistentObjectPool> PersistentObjectPoolsCache::GetOrCreate(
    const std::string& id, Ref<IPersistentObjectFactory> persistentObjectFactory)
{
    // The factory of the first call stays in use; one passed later with the same id is ignored.
    if (const Ref<IPersistentObjectPool>* const present = pools.Find(id))
        return *present;
    return pools.Set(id, MakeRef<PersistentObjectPool>(id, std::move(persistentObjectFactory), locations, tracker));
}

} // namespace KorvaneModules::PersistentObjectPooling
