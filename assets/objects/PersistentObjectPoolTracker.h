/*
 * Separates switching the tracking on, recording, and reading the counts into three interfaces.
 * The tracker implements the last two over one map and asks the status at each record, so
 * switching takes effect at once for every pool that reports to it.
 */
#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::PersistentObjectPooling {

struct PersistentObjectPoolTrackingData {
    // Copies made less copies destroyed while tracking was on, not the number alive: 3 made and 1
    // destroyed give 2 here and 1 below.
    int instanceCount = 0;
    int destroyedAmount = 0;
};

class IPersistentObjectPoolTrackingStatus {
public:
    virtual ~IPersistentObjectPoolTrackingStatus() = default;

    virtual Event<>& TrackingStarted() = 0;
    virtual bool IsTracking() const = 0;
    virtual void StartTracking() = 0;
    virtual void StopTracking() = 0;
};

/// Counts what pools make and destroy, while somebody wants to know.
class IPersistentObjectPoolTracker {
public:
    virtual ~IPersistentObjectPoolTracker() = default;

    virtual void RecordInstanceCreated(const std::string& poolId, const SceneObject& objectTemplate) = 0;
    virtual void RecordInstanceDestroyed(const std::string& poolId, const SceneObject& objectTemplate) = 0;
    virtual void ClearRecords() = 0;
};

/// By pool and by name of template.
class IPersistentObjectPoolTrackingDataMap {
public:
    using Map = OrderedMap<std::string, OrderedMap<std::string, PersistentObjectPoolTrackingData>>;

    virtual ~IPersistentObjectPoolTrackingDataMap() = default;
    // Templates of the same name in one pool share an entry, since the name is the key.
    virtual const Map& PoolNameToTrackingDataMap() const = 0;
};

class PersistentObjectPoolTrackingStatus final : public IPersistentObjectPoolTrackingStatus {
public:
    Event<>& TrackingStarted() override { return trackingStarted; }
    bool IsTracking() const override { return isTracking; }
    // Raises the event at every call, even if tracking is already on.
    void StartTracking() override;
    // Raises no event, and the counts so far stay readable.
    void StopTracking() override { isTracking = false; }

private:
    bool isTracking = false;
    Event<> trackingStarted;
};

class PersistentObjectPoolTracker final : public IPersistentObjectPoolTracker,
                                          public IPersistentObjectPoolTrackingDataMap {
public:
    explicit PersistentObjectPoolTracker(Ref<IPersistentObjectPoolTrackingStatus> status);

    void RecordInstanceCreated(const std::string& poolId, const SceneObject& objectTemplate) override;
    void RecordInstanceDestroyed(const std::string& poolId, const SceneObject& objectTemplate) override;
    // Doesn't touch the status, so counting goes on from nothing if tracking is on.
    void ClearRecords() override { records.Clear(); }
    // The live map, not a copy: later records change what the caller sees, and ClearRecords
    // empties it.
    const Map& PoolNameToTrackingDataMap() const override { return records; }

private:
    Ref<IPersistentObjectPoolTrackingStatus> status;
    Map records;
};

} // namespace KorvaneModules::PersistentObjectPooling
