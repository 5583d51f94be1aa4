#pragma once

#include "services/sync/ICloudSynchronizable.h"

namespace KorvaneModules::CloudSynchronization {

/// Runs passes: one part after the other gets its turn with the web service.
class ICloudSynchronizer {
public:
    virtual ~ICloudSynchronizer() = default;

    /// Those with a lower authentication mode go first, then those with a higher priority, then those that came first.
    virtual void RegisterCloudSynchronizable(Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority) = 0;
    /// Leaves false when the pass is refused: another is under way, or there is no internet.
    virtual Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<bool>> enumeratorResult, bool isNewSession) = 0;
    /// Switching off also drops what the parts of mode `User` have brought and not been handed yet.
    virtual void ToggleSynchronizationForUserAuthenticatedSynchronisers(bool enabled) = 0;
    virtual bool IsSynchronizationEnabledForUserAuthenticatedSynchronisers() const = 0;
};

class ICloudSynchronizableDataDistributor {
public:
    virtual ~ICloudSynchronizableDataDistributor() = default;
    /// Hands every held result to its part, oldest first.
    virtual void Deliver() = 0;
};

/// Of passes that aren't refused.
class ISynchronizationEvents {
public:
    virtual ~ISynchronizationEvents() = default;
    virtual Event<>& SynchronizationStarted() = 0;
    virtual Event<>& SynchronizationCompleted() = 0;
};

} // namespace KorvaneModules::CloudSynchronization
