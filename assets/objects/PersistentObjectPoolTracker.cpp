/*
 * Counts the copies made and destroyed in each pool, but only while the shared status says that
 * tracking is on.
 */
#include "assets/objects/PersistentObjectPoolTracker.h"

#include "engine/scene/SceneObject.h"

namespace KorvaneModules::PersistentObjectPooling {

void PersistentObjectPoolTrackingStatus::StartTracking()
{
    // Set before the event, so a listener that asks IsTracking gets true.
    isTracking = true;
    trackingStarted.Raise();
}

PersistentObjectPoolTracker::PersistentObjectPoolTracker(Ref<IPersistentObjectPoolTrackingStatus> status)
    : status(std::move(status))
{
}

void PersistentObjectPoolTracker::RecordInstanceCreated(const std::string& poolId, const SceneObject& objectTemplate)
{
    if (status->IsTracking())
        ++records[poolId][objectTemplate.Name()].instanceCount;
}

void PersistentObjectPoolTracker::RecordInstanceDestroyed(const std::string& poolId, const SceneObject& objectTemplate)
{
    if (!status->IsTracking())
        return;
    // Looked up with Find, so destroying a copy never adds an entry. A template with nothing
    // recorded since tracking began, or since ClearRecords, is passed over.
    auto* const pool = records.Find(poolId);
    auto* const data = pool ? pool->Find(objectTemplate.Name()) : nullptr;
    if (!data)
        return;
    --data->instanceCount;
    ++data->destroyedAmount;
}

} // namespace KorvaneModules::PersistentObjectPooling
