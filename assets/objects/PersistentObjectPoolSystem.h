/*
 * Offers the pool cache and the tracking objects to the rest of the program as one composed
 * system. The members are set during construction and exposed by name through Describe.
 */
#pragma once

#include "assets/objects/IPersistentObjectPool.h"
#include "assets/objects/PersistentObjectPoolTracker.h"
#include "composition/ISystemComposer.h"

namespace KorvaneModules::PersistentObjectPooling {

/// Fills pools when the game starts.
class IPersistentPoolsSessionInitializer {
public:
    virtual ~IPersistentPoolsSessionInitializer() = default;
    // Runs inside the constructor of PersistentObjectPoolSystem, so it can use the cache it is
    // given but not the system itself.
    virtual void InitializeGameSession(IPersistentObjectPoolsCache& poolsCache) = 0;
};

class PersistentObjectPoolSystem final : public SystemComposition::ISystemComposer {
public:
    // The initializer is needed only during the call and isn't kept.
    explicit PersistentObjectPoolSystem(const Ref<IPersistentPoolsSessionInitializer>& gameSessionPoolsInitializer);

    Ref<IPersistentObjectPoolsCache> persistentObjectPoolsCache;
    Ref<IPersistentObjectPoolTrackingStatus> poolTrackingStatus;
    Ref<IPersistentObjectPoolTrackingDataMap> poolTrackingDataMap;
    Ref<IPersistentObjectPoolTracker> poolTracker;

    static void Describe(TypeDescription<PersistentObjectPoolSystem>& type);
};

} // namespace KorvaneModules::PersistentObjectPooling
