/*
 * Declares a wrapper that adds analytics to a synchronizer, and the small persisted state it needs
 * for that. Callers use the wrapper through the same interface as the synchronizer inside it. The
 * state is loaded when the wrapper is built and saved when the first pass completes.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "runtime/preferences/LocalStorageObject.h"
#include "services/sync/ICloudSynchronizer.h"

namespace KorvaneModules::CloudSynchronization {

/// Whether a pass has ever run to its end on this installation.
class SynchronizationState {
public:
    struct Storage {
        bool hasEverSynced = false;

        static void Describe(TypeDescription<Storage>& type);
    };

    SynchronizationState();

    bool GetHasEverSynced() const { return stored->hasEverSynced; }
    void SetHasEverSynced();

private:
    // Used to load once and to save, while reads go to the copy in memory.
    const Ref<KorvanePrefs::ILocalStorageObject<Storage>> place;
    // The reference is fixed but the object behind it changes. It must not be null, since both
    // accessors dereference it.
    const Ref<Storage> stored;
};

/// Reports each completed pass of a new session.
class CloudSynchronizerAnalyticsDecorator final : public ICloudSynchronizer {
public:
    CloudSynchronizerAnalyticsDecorator(
        Ref<ICloudSynchronizer> synchronizer, Ref<Analytics::Interfaces::IAnalytics> analytics);

    void RegisterCloudSynchronizable(Ref<ICloudSynchronizable> cloudSynchronizable, int32_t priority) override;
    Fibers::Routine Synchronize(Ref<Fibers::EnumeratorResult<bool>> enumeratorResult, bool isNewSession) override;
    void ToggleSynchronizationForUserAuthenticatedSynchronisers(bool enabled) override;
    bool IsSynchronizationEnabledForUserAuthenticatedSynchronisers() const override;

private:
    const Ref<ICloudSynchronizer> synchronizer;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    SynchronizationState state;
};

} // namespace KorvaneModules::CloudSynchronization
